/*
 * Decides whether a captured event is worth sending. isSentryLoggableError combines the general
 * error rules with checks on the message, the stack files and the page address, and one hit is
 * enough to drop the event. The functions keep no state; the caller passes in the ignore list and
 * the event.
 */
import type { ErrorEvent } from '@sentry/vue'
import { isLoggableError } from '@/analytics/errors/isLoggableError'
import { IgnoredErrorType } from '@/api/enums/settings'
import { isAbstractError } from '@/kernel/errors/AbstractError'
import { isString } from '@/kernel/guards/guards'

export interface IgnoredError {
  error?: string
  type?: IgnoredErrorType
}

/** Scripts of outside widgets and browser extensions. */
const IGNORED_FILE_MARKERS = ['intercomcdn.com', 'instant-web/extension/instantweb', 'slotsense-widget']

export function mergeIgnoredErrors(...lists: (readonly IgnoredError[] | undefined)[]): IgnoredError[] {
  const entries = lists.flatMap((list) => list ?? [])
  // The key is type plus text, so the same text may stand once as TEXT and once as REGEXP. Of
  // equal entries the last is kept, at the place of the first.
  return [...new Map(entries.map((entry) => [`${entry.type}:${entry.error}`, entry])).values()]
}

function matches(text: string, { error, type }: IgnoredError): boolean {
  // An empty entry would match, and so drop, every report.
  if (!error) return false
  // An entry with neither known type falls through to the comparison below and matches nothing.
  if (type === IgnoredErrorType.TEXT) return text.includes(error)
  try {
    // The RegExp constructor throws on an invalid pattern; the catch turns that into no match, so
    // one bad entry cannot stop the others.
    return type === IgnoredErrorType.REGEXP && new RegExp(error).test(text)
  } catch {
    return false
  }
}

export function isIgnoredErrorMessage(exception: unknown, ignoredErrors: readonly IgnoredError[]): boolean {
  // The stack is searched too, so an entry can name a function or a file.
  const text = exception instanceof Error ? `${exception.message} ${exception.stack ?? ''}` : exception
  return isString(text) && text !== '' && ignoredErrors.some((entry) => matches(text, entry))
}

export function isIgnoredStacktrace({ exception }: ErrorEvent): boolean {
  // An event can carry several linked exceptions, and one marked frame in one of them is enough.
  const frames = exception?.values?.flatMap(({ stacktrace }) => stacktrace?.frames ?? []) ?? []
  return frames.some(({ filename }) => IGNORED_FILE_MARKERS.some((marker) => filename?.includes(marker)))
}

export function isIgnoredUrl({ request }: ErrorEvent): boolean {
  return request?.url === 'about:srcdoc'
}

export function isSentryLoggableError(exception: unknown, ignoredErrors: readonly IgnoredError[], event: ErrorEvent) {
  if (isAbstractError(exception) && exception.code.equals('INVALID_CODE')) return false
  return (
    isLoggableError(exception) &&
    !isIgnoredErrorMessage(exception, ignoredErrors) &&
    !isIgnoredStacktrace(event) &&
    !isIgnoredUrl(event)
  )
}
