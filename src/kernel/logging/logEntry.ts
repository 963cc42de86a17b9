import { AbstractError } from '@/kernel/errors/AbstractError'
import { Json } from '@/kernel/json/Json'

/** An entry that its sender has already put together. */
export interface LogRecord {
  message: string
  stacktrace: string
  payload?: string
}

export type LogMessage = string | Error | LogRecord

export interface LogEntry {
  text: string
  stack: string
  /** JSON text for the remote log. */
  payload: string
  /** The live value for the console, where a developer can unfold it. */
  consoleDetail: unknown
}

/** JSON for a log line: a cycle is cut, and a value that cannot be written gives "". */
export function toLogJson(value: unknown): string {
  try {
    return JSON.stringify(value) ?? ''
  } catch {
    return Json.stringify(value, { circular: true, circularPlaceholder: '[Circular]' }) ?? ''
  }
}

const describe = (error: Error) => `${error.name}: ${error.message}`

function isLogRecord(value: unknown): value is LogRecord {
  if (typeof value !== 'object' || value === null) return false
  return (
    'message' in value &&
    typeof value.message === 'string' &&
    'stacktrace' in value &&
    typeof value.stacktrace === 'string'
  )
}

function fromText(text: string, detail: unknown, error: unknown): LogEntry {
  const entry: LogEntry = { text, stack: '', payload: '', consoleDetail: detail }
  if (detail instanceof Error) entry.stack = detail.stack ?? ''
  if (detail instanceof Error && !(detail instanceof AbstractError)) entry.text += `\n${describe(detail)}`
  else entry.payload = toLogJson(detail)

  if (error != null) {
    entry.stack = error instanceof Error ? (error.stack ?? '') : ''
    entry.text += `\n${error instanceof Error || typeof error === 'string' ? String(error) : toLogJson(error)}`
  }
  return entry
}

function fromAbstractError(error: AbstractError, detail: unknown): LogEntry {
  const serializable = error.getSerializable()
  return {
    text: error.message,
    stack: error.stack ?? '',
    payload: toLogJson({ ...serializable, stack: undefined, message: undefined }),
    consoleDetail: detail ?? serializable,
  }
}

/** Turns the three arguments of a log call into the texts of one entry. */
export function createLogEntry(message: unknown, detail: unknown, error: unknown): LogEntry {
  if (typeof message === 'string') return fromText(message, detail, error)
  if (message instanceof AbstractError) return fromAbstractError(message, detail)
  if (message instanceof Error) {
    const payload = toLogJson(detail ?? message)
    return { text: describe(message), stack: message.stack ?? '', payload, consoleDetail: detail }
  }
  if (isLogRecord(message)) {
    const { stacktrace, payload } = message
    return { text: message.message, stack: stacktrace, payload: payload ?? '', consoleDetail: detail ?? payload }
  }
  return { text: '', stack: '', payload: '', consoleDetail: detail }
}
