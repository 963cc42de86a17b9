import { AbstractErrorCode } from '@/kernel/errors/AbstractErrorCode'
import { isNumber, isObject, isString } from '@/kernel/guards/guards'

/** Anything else on an error can hold a request's inputs, headers or body, and stays on the device. */
const REPORTED_MEMBERS = ['name', 'message', 'stack', 'code', 'status', 'operationName']
const MAX_CAUSES = 5

/** What may be said about a thrown value in a log or a report. Never fails. */
export function describeError(error: unknown, causesLeft = MAX_CAUSES): Record<string, unknown> {
  if (!isObject(error)) return { __notAnObject: true }
  const description: Record<string, unknown> = {}
  try {
    for (const member of REPORTED_MEMBERS) {
      const value = error[member]
      if (isString(value) || isNumber(value)) description[member] = value
      else if (value instanceof AbstractErrorCode) description[member] = value.toString()
    }
    if (isObject(error.response) && isNumber(error.response.status)) description.status ??= error.response.status
    if (isObject(error.cause) && causesLeft > 0) description.cause = describeError(error.cause, causesLeft - 1)
  } catch (failure) {
    Object.assign(description, { __extractionFailed: true, __error: String(failure) })
  }
  return description
}
