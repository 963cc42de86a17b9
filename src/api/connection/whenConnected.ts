import { isBrowserOnline, isOffline, waitForOnline } from '@/api/http/offline'
import { sleep } from '@/kernel/async/sleep'
import { SECOND_MS } from '@/kernel/time/durations'
import { requireRestClient } from './apiClients'
import { isAnswering } from './originProbes'

const PROBE_PAUSE = 5 * SECOND_MS

let wait: Promise<void> | undefined

async function waitForAnswer(): Promise<void> {
  const client = requireRestClient()
  let hasSearched = false
  while (!(await isAnswering(client.getOrigin()))) {
    // Once in each network: a search walks over all backup domains, and in the end offers the customer another package.
    if (!hasSearched && !isOffline()) {
      hasSearched = true
      if (await client.doAttemptConnectionRecovery()) return
    }
    if (isBrowserOnline()) await sleep(PROBE_PAUSE)
    else {
      await waitForOnline()
      hasSearched = false
    }
  }
}

/**
 * Resolves when the API answers. Meanwhile it looks for another origin, which silent requests never do: a page that only
 * polls would otherwise stay with a dead one.
 */
export function whenConnected(): Promise<void> {
  return (wait ??= waitForAnswer().finally(() => (wait = undefined)))
}
