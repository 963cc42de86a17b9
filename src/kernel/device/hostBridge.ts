import { isBoolean, isObject } from '@/kernel/guards/guards'
import { findHostBridge, findIosMessageHandler } from '@/platform/hostGlobals'

export const READY_PROFILE = 'profile'
export const READY_PAYMENTS = 'payments'
export const READY_SIGN_UP = 'signUp'

export type ReadyKey = typeof READY_PROFILE | typeof READY_PAYMENTS | typeof READY_SIGN_UP

/** Whether the page runs inside another Android app's web view. */
export function hasNativeAppBridge(): boolean {
  return isObject(findHostBridge())
}

export function getNativeAppBridgeMethod(name: string): ((...args: string[]) => unknown) | undefined {
  const bridge = findHostBridge()
  const member = isObject(bridge) ? bridge[name] : undefined
  return typeof member === 'function' ? (...args) => member.call(bridge, ...args) : undefined
}

/** Nothing when the host lacks the method; throws when it answers with the wrong type. */
export function callNativeAppBridge<Result>(
  name: string,
  guard: (value: unknown) => value is Result,
  typeName: string,
): Result | undefined {
  const method = getNativeAppBridgeMethod(name)
  if (!method) return undefined
  const result = method()
  if (guard(result)) return result
  throw new TypeError(`NativeApp_Bridge.${name} returned ${typeof result}, expected ${typeName}`)
}

export function isNativeAppBridgeWebView(): boolean | undefined {
  return callNativeAppBridge('isWebView', isBoolean, 'boolean')
}

export function isNativeAppBridgeAndroid(): boolean | undefined {
  return callNativeAppBridge('isAndroid', isBoolean, 'boolean')
}

/** Answers whether an iOS host took the message. */
export function postToIosMessageHandler(name: string, message: unknown): boolean {
  try {
    const handler = findIosMessageHandler(name)
    if (typeof handler?.postMessage !== 'function') return false
    handler.postMessage(message)
    return true
  } catch (error) {
    console.warn(`Failed to post ${name} to the iOS app`, error)
    return false
  }
}

/** Tells an iOS host that a screen has finished loading. */
export function notifyReady(key: ReadyKey): boolean {
  return postToIosMessageHandler(`${key}Loaded`, true)
}
