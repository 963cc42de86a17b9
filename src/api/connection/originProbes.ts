import { HttpError } from '@/api/errors/HttpError'
import { ApiServiceUnavailableError, ApiTechnicalError } from '@/api/errors/transportErrors'
import { resolveApi1Url, resolveApi2Url } from '@/api/http/apiUrls'
import { fetchWithTimeout } from '@/api/http/fetchWithTimeout'
import { getBaseHeaders, mergeHeaders } from '@/api/http/headers'
import { isUnavailableStatus } from '@/api/http/httpResponse'
import { isObject } from '@/kernel/guards/guards'

// The page's very first requests. The start waits for these modules before it sends anything, so they do without the
// API clients, which load meanwhile.

const PROBE_TIMEOUT = 5000
const PROBE_ID = 'probe'
/** The operation `getTimestamp`, in the very layout by which the server knows it. */
const QUERY = 'query getTimestamp { queries { time { timestamp { ts data { timestamp loremIpsum } } } }\n}'

const read = (record: unknown, ...path: (string | number)[]) =>
  path.reduce((value, field) => (isObject(value) ? value[field] : undefined), record)

/** Resolves when the REST side of an origin answers. A failing status rejects with an `HttpError`. */
export async function getTimestamp(origin: string): Promise<void> {
  const url = `${origin}${resolveApi2Url()}/time`
  const abortController = new AbortController()
  const timer = setTimeout(() => abortController.abort(), PROBE_TIMEOUT)
  try {
    const { ok, status, statusText } = await fetch(url, { signal: abortController.signal, cache: 'no-store' })
    if (!ok) throw new HttpError({ message: statusText, status, url })
  } finally {
    clearTimeout(timer)
  }
}

export const isAnswering = (origin: string) =>
  getTimestamp(origin).then(
    () => true,
    () => false,
  )

/** Resolves when the batched query endpoint of an origin answers. */
export async function postTimestamp(origin: string): Promise<void> {
  const entry = { id: PROBE_ID, query: QUERY, operationName: 'getTimestamp', variables: { options: { ts: 0 } } }
  const response = await fetchWithTimeout(
    `${origin}${resolveApi1Url()}?ops=getTimestamp`,
    {
      method: 'POST',
      headers: mergeHeaders({ 'content-type': 'application/json' }, getBaseHeaders()),
      credentials: 'include',
      priority: 'high',
      body: JSON.stringify([entry]),
    },
    { timeout: PROBE_TIMEOUT },
  )
  if (isUnavailableStatus(response.status)) throw new ApiServiceUnavailableError()

  const item = read(await response.json(), PROBE_ID)
  if (read(item, 'data', 'queries', 'time', 'timestamp', 'data')) return
  // The endpoint stands, and a service behind it is down.
  const isDown = isUnavailableStatus(read(item, 'errors', 0, 'extensions', 'code'))
  throw isDown ? new ApiServiceUnavailableError() : new ApiTechnicalError()
}
