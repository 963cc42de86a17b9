/*
 * Supplies the false answers that interceptRequest gives in place of the server's. Some return a
 * well-formed GraphQL response with errors, others throw what fetch itself would throw. The
 * message is stamped when the answer is given, not when it is set up, so each use gets its own
 * time.
 */
import { sleep } from '@/kernel/async/sleep'
import { addDevToolsTimestamp } from './addDevToolsTimestamp'
import type { Interception } from './interceptRequest'

type Failure = Interception['answer']

const ABORT_DELAY = 10

/** The server's error for every call of the batch. */
function refuse(text: string, extensions: Record<string, unknown>): Failure {
  return async ({ callIds }) => {
    const message = addDevToolsTimestamp(text)
    const item = {
      data: null,
      errors: [
        {
          message,
          path: ['queries', 'test', 'testField'],
          locations: [{ line: 1, column: 1 }],
          extensions: { ...extensions, message },
        },
      ],
    }
    // The status stays 200, so the failure is in the body alone. Calls "a" and "b" get { a: item,
    // b: item }, so none of the batch is left without an answer.
    return Response.json(Object.fromEntries(callIds.map((id) => [id, item])), { statusText: 'OK' })
  }
}

export const refuseAsInvalid = (classification: string) =>
  refuse(`GraphQL Specification Error: ${classification}`, { classification })

/** A service behind the server has answered with this HTTP status. */
export const refuseWithStatus = (code: number) =>
  refuse(`Invalid Code Error: ${code}`, { errorCode: 'INVALID_CODE', code })

export const refuseSession = refuse('Session Expired', { errorCode: 'ACCESS_DENIED' })

export const loseConnection: Failure = async () => {
  // fetch rejects with a TypeError when the network fails.
  throw new TypeError(addDevToolsTimestamp('Failed to fetch'))
}

export const abortRequest: Failure = async ({ signal }) => {
  // A request that is already aborted fails at once; any other fails after a short wait, as if
  // aborted on its way.
  if (!signal?.aborted) await sleep(ABORT_DELAY)
  throw new DOMException(addDevToolsTimestamp('The operation was aborted'), 'AbortError')
}
