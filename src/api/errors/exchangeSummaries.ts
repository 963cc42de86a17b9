// Errors end up in the remote log and in crash reports, while requests and answers hold passwords, tokens and card
// numbers. So an error keeps only these summaries: never a body, a query value or a header.
import { removeQueryParameters } from '@/kernel/url/urlPaths'

export interface RequestSummary {
  method: string
  /** Without its query. */
  url: string
  /** In characters; absent when the body is no text. */
  bodySize?: number
}

export interface ResponseSummary {
  /** Without its query. */
  url: string
  status: number
  statusText: string
}

export interface SubRequestSummary {
  id: string
  operationName?: string
  mutation: boolean
}

export interface BatchSummary {
  id: number
  size: number
}

export function summarizeRequest(url: string, { method = 'GET', body }: RequestInit): RequestSummary {
  return { method, url: removeQueryParameters(url), bodySize: typeof body === 'string' ? body.length : undefined }
}

export function summarizeResponse({ url, status, statusText }: ResponseSummary): ResponseSummary {
  return { url: removeQueryParameters(url), status, statusText }
}
