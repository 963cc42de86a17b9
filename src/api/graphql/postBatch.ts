/*
 * Turns one batch into a single HTTP request and reads the answer as JSON. The client supplies
 * address, method, headers and credentials, the entries become the body, and `fetchWithTimeout`
 * applies the time limit. A request that fails in transport rejects with an `ApiConnectionError`,
 * a body that cannot be parsed with the error from `createParseError`. Nothing here repeats a
 * request or looks into the parsed answer.
 */
import { summarizeRequest } from '@/api/errors/exchangeSummaries'
import { ApiConnectionError } from '@/api/errors/transportErrors'
import { trimTrailingSlashes } from '@/api/http/apiUrls'
import type { BaseClient } from '@/api/http/BaseClient'
import { type FetchInit, type FetchPriority, fetchWithTimeout } from '@/api/http/fetchWithTimeout'
import { parseJsonBody } from '@/api/http/httpResponse'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { joinQueryParts } from '@/kernel/url/queryString'
import { createParseError } from './batchAnswer'
import { buildOperationList } from './buildOperationList'
import type { RequestEntry } from './ContentHashState'
import type { GqlBatch } from './GqlBatch'
import { RequestOptionsPriority } from './requestOptions'

interface BatchRequest {
  batch: GqlBatch
  entries: RequestEntry[]
  /** Milliseconds. */
  timeout: number
  abortController: AbortController
}

/**
 * A batch has one hint for all its calls, so a mixed batch, like one of normal calls, gets
 * `undefined` and the browser's default.
 */
function getPriorityHint(batch: GqlBatch): FetchPriority | undefined {
  if (batch.hasUniformPriority(RequestOptionsPriority.LOW)) return 'low'
  return batch.hasUniformPriority(RequestOptionsPriority.HIGH) ? 'high' : undefined
}

/** Sends a batch to the client's endpoint and resolves with the parsed answer, whatever its HTTP status. */
export async function postBatch(
  client: BaseClient,
  { batch, entries, timeout, abortController }: BatchRequest,
): Promise<unknown> {
  // Unnamed entries drop out. When no entry has a name the list is empty, and `ops` is not passed
  // at all.
  const ops = buildOperationList(entries.map((entry) => entry.operationName))
  const url = trimTrailingSlashes(client.getOrigin() + client.getBaseUrl()) + joinQueryParts(ops ? { ops } : {})
  const silent = batch.areAllSilent()
  const init: FetchInit = {
    method: client.getDefaultMethod(),
    headers: client.getHeaders(batch.getHeaders()),
    credentials: client.getCredentials(),
    priority: getPriorityHint(batch),
    body: JSON.stringify(entries),
  }

  const response = await fetchWithTimeout(url, init, {
    // The transport knows a mutation by its text, and a hashed one has none: it would pass for idempotent.
    isOfflineProcessingEnabled: client.isOfflineProcessingEnabled && !batch.hasMutation(),
    timeout,
    abortController,
    makeError: (originalError, request) => new ApiConnectionError({ originalError, request, silent }),
  }).catch((failure: unknown) => {
    if (isPrerendering()) console.error('[GRAPHQL] Request error', failure)
    throw failure
  })

  // Stays outside the `try`: a body that breaks off or comes too late rejects with the transport's
  // own error, not as a parse error.
  const text = await response.text()
  try {
    return parseJsonBody(text, response.status)
  } catch (failure) {
    if (isPrerendering()) console.error(`[GRAPHQL] Parse response error - status: ${response.status}`, failure)
    throw createParseError(response, summarizeRequest(url, init), failure, silent)
  }
}
