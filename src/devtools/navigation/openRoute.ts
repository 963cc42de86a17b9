import { isNavigationFailure, type NavigationFailure, NavigationFailureType, type RouteLocationRaw } from 'vue-router'
import { isError } from '@/kernel/guards/guards'
import { Json } from '@/kernel/json/Json'
import type { AppRouter } from '@/routing/AppRouter'

/** The router's error type for a target that no registered route matches. It exports no name for it. */
const ROUTER_ERROR_MATCHER_NOT_FOUND = 1

export function formatNavigationFailure({ type, message, to }: NavigationFailure): string {
  return `Navigation failed (${NavigationFailureType[type] ?? type})\n${message}\nto: ${to.fullPath}`
}

interface RouterError extends Error {
  type?: unknown
  location?: unknown
  currentLocation?: unknown
}

/** The router's own errors carry no message in a release build. */
export function formatCaughtRouterError(failure: unknown): string {
  if (!isError(failure)) return String(failure)
  const { type, location, currentLocation, message }: RouterError = failure
  if (type === ROUTER_ERROR_MATCHER_NOT_FOUND && location) {
    const paragraphs = [
      'Route not found: no registered route matches this navigation target.',
      `Attempted location:\n${Json.stringifyCircular(location)}`,
    ]
    if (currentLocation) paragraphs.push(`Current location:\n${Json.stringifyCircular(currentLocation)}`)
    return paragraphs.join('\n\n')
  }
  if (message) return message
  return isNavigationFailure(failure) ? `Router error (type ${failure.type})` : '(empty error message)'
}

/** Never rejects. Gives what the router has against the target, and an empty text once it is reached. */
export async function openRoute(router: AppRouter, target: RouteLocationRaw): Promise<string> {
  try {
    const failure = await router.push(target)
    return failure ? formatNavigationFailure(failure) : ''
  } catch (error) {
    return formatCaughtRouterError(error)
  }
}
