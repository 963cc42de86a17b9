import { HttpError } from '@/api/errors/HttpError'
import { GqlBatchedClient } from '@/api/graphql/GqlBatchedClient'
import { resolveApi2Url } from '@/api/http/apiUrls'
import { getTimestamp as queryTimestamp } from '@/api/operations/system/system'

const PROBE_TIMEOUT = 5000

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

/** Resolves when the batched query endpoint of an origin answers. */
export function postTimestamp(origin: string) {
  const client = new GqlBatchedClient({ origin })
  const answer = queryTimestamp(client, {}, { timeout: PROBE_TIMEOUT, retry: 0, silent: false })
  // Nothing else will join this client's batch.
  void client.flush()
  return answer
}
