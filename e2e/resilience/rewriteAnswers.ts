import type { RecordedRequest } from '@backend/core/journal'
import type { Backend } from '@backend/startBackend'

export const LINE_REQUESTS = /^\/api-2\/(betline\/|matches-of-the-day)/
export const QUERY_REQUESTS = /^\/api-1\b/

/** Gets the back end's own answer, parsed, and gives what the page receives in its place. */
export type Rewrite = (answer: unknown, request: RecordedRequest) => unknown

/**
 * Rewrites the successful JSON answers to the requests whose path matches, until the returned function is called.
 * It happens in the back end: a route of the page would switch the browser's caches off.
 */
export function rewriteAnswers(backend: Backend, paths: RegExp, rewrite: Rewrite): () => void {
  let isOn = true
  backend.addFault({
    rewrite: (answer, request) => (isOn && paths.test(request.path) ? rewrite(answer, request) : answer),
  })
  return () => void (isOn = false)
}
