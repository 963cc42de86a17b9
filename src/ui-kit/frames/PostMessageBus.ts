import { normalizeError } from '@/kernel/errors/normalizeError'
import { Json } from '@/kernel/json/Json'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { getUrl } from '@/kernel/values/getUrl'
import {
  currentClientId,
  isPostMessageData,
  isRegularPostMessageData,
  isWindowProxy,
  makeMessage,
} from './postMessageData'
import type { PostMessageEvent } from './postMessageEvents'

export interface PostMessageBusOptions {
  /** The peer window. */
  target: Window | null | undefined
  /** The origin that messages are sent to and taken from, or "*" for any. */
  targetOrigin: string
  /** The name of this bus, written into every message. */
  initiator: string
  /** An address. When given, every window of its host is heard, and no other. */
  allowMessagesFromDomain?: string
  /** Also hears messages that this very page sent. */
  isP2P?: boolean
}

// Written as a method so that callbacks of different payloads fit in one table.
type Listener<Payload = unknown> = { hear(payload: Payload): void }['hear']

const debug = /* @__PURE__ */ getDebugLogger('post-message-bus')

/** Scheme and port play no part. An origin that is no address, such as "null", matches nothing. */
function isSameHost(origin: string, address: string): boolean {
  const hostname = getUrl(origin)?.hostname
  return hostname !== undefined && hostname === getUrl(address)?.hostname
}

function describeFailure(text: string, failure: unknown): Error {
  const { message, stack } = normalizeError(failure)
  return Object.assign(new Error(`${text} ${message}`), { stack })
}

/** Named events between this page and one other window. Payloads are not checked: guard what a stranger sends. */
export class PostMessageBus {
  private readonly listeners = new Map<string, readonly Listener[]>()
  private readonly role = window.parent === window ? 'parent' : 'child'

  constructor(private readonly options: PostMessageBusOptions) {
    window.addEventListener('message', this.receive)
    this.log(`new post message bus created by ${options.initiator} initiator`)
  }

  on<Payload>({ key }: PostMessageEvent<Payload>, callback: Listener<Payload>): void {
    this.listeners.set(key, [...(this.listeners.get(key) ?? []), callback])
    this.log(`on ${key} at ${new Date().toISOString()}`)
  }

  /** Removes one registration, and answers whether there was one. */
  off<Payload>({ key }: PostMessageEvent<Payload>, callback: Listener<Payload>): boolean {
    const listeners = this.listeners.get(key) ?? []
    const position = listeners.indexOf(callback)
    this.listeners.set(
      key,
      listeners.filter((_, index) => index !== position),
    )
    return position >= 0
  }

  /** Answers whether the message was posted. */
  emit<Payload>({ key }: PostMessageEvent<Payload>, payload?: NoInfer<Payload>): boolean {
    const { target, targetOrigin, initiator } = this.options
    if (!isWindowProxy(target)) return false
    if (debug.enabled) this.log(`emit ${key} with ${Json.stringify(payload) ?? 'none'} at ${new Date().toISOString()}`)

    try {
      target.postMessage(makeMessage(key, payload, initiator), targetOrigin)
      return true
    } catch (error) {
      console.error(describeFailure(`Error while emitting postMessage. eventName: ${key}`, error))
      return false
    }
  }

  /** Stops hearing; `emit` still posts. */
  dispose(): void {
    window.removeEventListener('message', this.receive)
    this.log(`post message bus for ${this.options.initiator} initiator disposed`)
  }

  private isFromPeer({ origin, source }: MessageEvent): boolean {
    const { target, targetOrigin, allowMessagesFromDomain } = this.options
    if (allowMessagesFromDomain) return isSameHost(origin, allowMessagesFromDomain)
    // A window that has closed sends with no source, which a bus without a target must not take for its peer.
    return !!source && source === target && (targetOrigin === '*' || isSameHost(origin, targetOrigin))
  }

  private readonly receive = (event: MessageEvent<unknown>): void => {
    const { data } = event
    if (!isPostMessageData(data) || !data.isSendWithPostMessageBus || !this.isFromPeer(event)) return
    const isRegular = isRegularPostMessageData(data)
    if (isRegular && data.clientId === currentClientId && !this.options.isP2P) return

    for (const listener of this.listeners.get(isRegular ? data.eventName : data.type) ?? []) {
      try {
        listener(data.payload)
      } catch (error) {
        console.warn(describeFailure('Error happened inside originEventCallback.', error))
      }
    }
  }

  private log(text: string): void {
    debug('%s', `[${this.role} in target origin: ${this.options.targetOrigin}] ${text}`)
  }
}
