/*
 * Turns the parsed answer to a batch into a result or an error for each sub-request. readItem
 * looks for a complete error record first, then runs the sub-request's resolver on the data, and
 * falls back on a bare error message if that data is missing or unusable. createItemError picks
 * the error class from the code the server gave. Two cases concern the whole batch: isBatchRefusal
 * recognises a refusal, and createParseError builds the error for text that could not be parsed.
 * Nothing here keeps state between calls.
 */
import type { ApiError } from '@/api/errors/ApiError'
import { GqlApiBatchError, type GqlApiErrorOptions, GqlApiResolverError } from '@/api/errors/batchErrors'
import { type RequestSummary, summarizeResponse } from '@/api/errors/exchangeSummaries'
import { GqlApiExecutionError, type GqlErrorPath, isKnownClassification } from '@/api/errors/GqlApiExecutionError'
import { getErrorConstructorForCode } from '@/api/errors/subRequestErrors'
import { ApiResponseSyntaxError, ApiServiceUnavailableError, ApiTechnicalError } from '@/api/errors/transportErrors'
import { type HttpResponse, isUnavailableStatus } from '@/api/http/httpResponse'
import { getBootstrapTranslations } from '@/kernel/bootstrap-texts/getBootstrapTranslations'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { isRecord } from '@/kernel/guards/guards'
import { formatRecordLines } from '@/kernel/text/diagnostics'
import type { GqlBatch } from './GqlBatch'
import type { GqlSubRequest } from './GqlSubRequest'

/** The server's refusal of a whole batch. */
export interface BatchRefusal {
  errorCode: string
  message: string
  requestId?: unknown
  maxSize?: unknown
}

interface ErrorRecord {
  message: string
  path?: GqlErrorPath
  extensions: { message: string; [member: string]: unknown }
}

/**
 * Checks the two required strings only. requestId and maxSize stay unknown, so whoever uses them
 * has to test their types first.
 */
export function isBatchRefusal(answer: unknown): answer is BatchRefusal {
  return isRecord(answer) && typeof answer.errorCode === 'string' && typeof answer.message === 'string'
}

/**
 * Absent means undefined: null fails, while an empty list passes.
 */
function isAbsentOrListOf(value: unknown, isItem: (item: unknown) => boolean): boolean {
  return value === undefined || (Array.isArray(value) && value.every(isItem))
}

/**
 * Accepts the complete form only. A record with a null path, for instance, is turned down here and
 * can then serve merely as a reason through findReason.
 */
function isErrorRecord(record: unknown): record is ErrorRecord {
  if (!isRecord(record) || !isRecord(record.extensions)) return false
  const { errorCode, classification, code, message } = record.extensions
  return (
    typeof record.message === 'string' &&
    typeof message === 'string' &&
    (typeof errorCode === 'string' || typeof classification === 'string') &&
    (code === undefined || typeof code === 'number') &&
    isAbsentOrListOf(record.path, (step) => typeof step === 'string' || typeof step === 'number') &&
    isAbsentOrListOf(
      record.locations,
      (at) => isRecord(at) && typeof at.line === 'number' && typeof at.column === 'number',
    )
  )
}

/**
 * One malformed entry disqualifies the whole list. An empty list passes the check but yields
 * undefined, so it counts as no error.
 */
function findErrorRecord(errors: unknown): ErrorRecord | undefined {
  return Array.isArray(errors) && errors.every(isErrorRecord) ? errors[0] : undefined
}

/** Why an item holds no result, from a server that sends the usual form of an error: perhaps no more than a message. */
function findReason(errors: unknown): ErrorRecord | undefined {
  const record: unknown = Array.isArray(errors) ? errors[0] : undefined
  if (!isRecord(record) || typeof record.message !== 'string') return undefined
  const { message, extensions } = record
  // The message comes last, so the outer one replaces any message inside extensions. The path is
  // dropped.
  return { message, extensions: { ...(isRecord(extensions) && extensions), message } }
}

function createItemError(record: ErrorRecord, context: GqlApiErrorOptions): ApiError {
  const { extensions, path } = record
  const { classification } = extensions
  const serverCode = typeof extensions.errorCode === 'string' ? extensions.errorCode : ''
  const message = extensions.message || record.message || getBootstrapTranslations().TOVU_TECHNICAL_ERROR

  // A classification counts only without a server code: with errorCode 'X' and a known
  // classification, 'X' decides the class.
  if (!serverCode && isKnownClassification(classification)) {
    return new GqlApiExecutionError({
      ...context,
      extensions: { ...extensions, classification, errorCode: classification, message, path },
    })
  }
  // A service behind the server answered it with an unexpected HTTP status, which `code` holds.
  if (serverCode === 'INVALID_CODE') {
    return isUnavailableStatus(extensions.code) ? new ApiServiceUnavailableError() : new ApiTechnicalError()
  }
  // With no code and an unknown classification, the code becomes TECHNICAL_ERROR. It is also
  // written back into the extensions, so the error carries the code its class was chosen by.
  const errorCode = serverCode || 'TECHNICAL_ERROR'
  const ErrorClass = getErrorConstructorForCode(errorCode)
  return new ErrorClass({ ...context, extensions: { ...extensions, errorCode, message } })
}

/** The result of one sub-request, from the `data` of its item. */
export function readResult(data: unknown, { resolver, operationName }: GqlSubRequest): unknown {
  const envelope = resolver(data)
  if (!isRecord(envelope)) throw new TypeError(`The answer holds no result of ${operationName}`)
  return envelope.data
}

/** The result of one sub-request, from its item of the answer. Throws the item's error. */
export function readItem(item: unknown, subRequest: GqlSubRequest, batch: GqlBatch): unknown {
  const context = { batch: batch.toJSON(), subRequest: subRequest.toJSON() }
  if (!isRecord(item)) throw new GqlApiBatchError(context)

  // A complete record wins even if the item also has data. A mere reason does not: with errors [{
  // message: 'x' }] beside readable data, the result is returned and the message ignored.
  const record = findErrorRecord(item.errors)
  if (record) throw createItemError(record, context)
  const reason = findReason(item.errors)
  // Null data passes this check and is left to the resolver.
  if (item.data === undefined || (item.ts !== undefined && typeof item.ts !== 'number')) {
    throw reason ? createItemError(reason, context) : new GqlApiBatchError(context)
  }

  try {
    return readResult(item.data, subRequest)
  } catch (failure) {
    // What the server said explains more than the resolver's failure, so it takes precedence.
    if (reason) throw createItemError(reason, context)
    // Customers may read the message. The cause, which names the missing field, is for the log.
    const message = getBootstrapTranslations().TOVU_TECHNICAL_ERROR
    throw new GqlApiResolverError({ ...context, message, cause: normalizeError(failure) })
  }
}

/** The error for an answer that is no JSON. */
export function createParseError(
  response: HttpResponse,
  request: RequestSummary,
  failure: unknown,
  silent: boolean,
): ApiError {
  // The status is checked before the text is blamed, so an unavailable service is not reported as
  // a syntax error.
  if (isUnavailableStatus(response.status)) return new ApiServiceUnavailableError({ request })

  const summary = summarizeResponse(response)
  const originalError = normalizeError(failure)
  const error = new ApiResponseSyntaxError({ request, response: summary, originalError, silent, loggable: true })
  error.addLogMetaData('request', formatRecordLines(request))
  error.addLogMetaData('response', formatRecordLines(summary, { prefix: 'response ' }))
  return error
}
