import { setTimeout } from 'node:timers/promises'
import { vi } from 'vitest'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { traffic } from './installCookieJar'

/**
 * Waits until the application is at rest: each request has its answer, each lazy file is there, and what follows from
 * them is done. Only then can a test tell that something does not happen. A held answer has to be released before.
 */
export async function settled(): Promise<void> {
  let endedBefore: number
  do {
    endedBefore = traffic.ended
    await vi.dynamicImportSettled()
    await Promise.allSettled([useGraphqlClient()?.flush(), ...traffic.pending])
    await setTimeout(1)
  } while (traffic.pending.size > 0 || traffic.ended > endedBefore)
}
