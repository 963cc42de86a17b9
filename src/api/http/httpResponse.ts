import type { RequestSummary } from '@/api/errors/exchangeSummaries'

/** An answer of either transport. */
export interface HttpResponse {
  readonly ok: boolean
  readonly status: number
  readonly statusText: string
  readonly url: string
  readonly headers: { get(name: string): string | null | undefined }
  text(): Promise<string>
  json(): Promise<unknown>
}

/** Turns a transport failure into the error that the caller wants to see. */
export type ErrorMaker = (failure: Error, request?: RequestSummary) => Error

/** The gateway answers so while the back end is down or under maintenance. */
export function isUnavailableStatus(status: unknown): boolean {
  return status === 502 || status === 503
}

/** Throws a syntax error of its own, since the engine's message quotes the text and would carry it into the log. */
export function parseJsonBody(text: string, status: number): unknown {
  try {
    return JSON.parse(text)
  } catch {
    throw new SyntaxError(
      text.trim()
        ? `Response body is not JSON (HTTP ${status}, ${text.length} characters)`
        : `Empty response body (HTTP ${status})`,
    )
  }
}
