import { isError, isObject } from '@/kernel/guards/guards'

function describeObject(value: object): string {
  const typeTag = Object.prototype.toString.call(value)
  try {
    return `${typeTag}: ${JSON.stringify(value)}`
  } catch {
    return `${typeTag}: [unserializable object]`
  }
}

/** Turns whatever was thrown into an error object. An error is returned as it is. */
export function normalizeError(value: unknown, message = 'Unexpected state'): Error {
  if (isError(value)) return value
  const error = new Error(
    value == null ? message : `${message}: ${isObject(value) ? describeObject(value) : String(value)}`,
  )
  Error.captureStackTrace?.(error, normalizeError)
  return error
}
