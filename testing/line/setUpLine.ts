import { vi } from 'vitest'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { MINUTE_MS, SECOND_MS } from '@/kernel/time/durations'
import { useForceSyncStateAll } from '@/stores/sync/useModulesSyncStore'
import type { SiteConfigPatch } from '@backend/system/siteConfigPatch'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'

// So long that no timer fires during a test.
const PERIOD = 5 * MINUTE_MS

/**
 * An application on the back end's own line, whose polls run only when the test says so. The whole live list is due
 * after three periods, everything else after one.
 */
export async function setUpLine(sportLine: SiteConfigPatch['sportLine'] = {}) {
  const app = await setUpApp()
  const { backend } = app
  backend.patchSiteConfig({
    sportLine,
    sportEvents: {
      sportLineUpdateInterval: PERIOD / SECOND_MS,
      sportLineLiveUpdateInterval: 3 * PERIOD,
      activatedSportUpdateInterval: PERIOD,
      sportLinePrematchUpdateInterval: PERIOD,
    },
  })
  await feedBootAnswers()
  useEventsBus().initialize()
  vi.useFakeTimers({ toFake: ['Date', 'performance'], shouldAdvanceTime: true })

  const passPeriods = (count = 1) => vi.advanceTimersByTime(count * PERIOD + SECOND_MS)

  return {
    ...app,
    passPeriods,
    /** Lets time pass and starts every poll. */
    tick(periods = 1): void {
      passPeriods(periods)
      useForceSyncStateAll()()
    },
    /** The queries of the line's requests so far whose path, below "/betline", begins like this. */
    sent: (path: string) =>
      backend
        .requests()
        .filter((request) => request.path.startsWith(`/api-2/betline${path}`))
        .map(({ query }) => query),
  }
}
