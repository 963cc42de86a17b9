/*
 * Sets up the line, a router and the event details stores, so that a test can navigate to an event
 * and look at the stores without drawing a page. Every address of the line is registered with a
 * blank component, and the event details route alone also gets its prefetch. The line comes first
 * because the router is installed on its application.
 */
import { onTestFinished, vi } from 'vitest'
import type { GetBetlineMatchStatisticsResult } from '@/api/types/bet-line/matchStatistics'
import SportEventDetailsPagePrefetch from '@/sportline/event-details/routes/SportEventDetailsPagePrefetch'
import { useSportlineEventStatisticStore } from '@/sportline/event-details/statistics/useSportlineEventStatisticStore'
import { clearDataOnLeavingPage } from '@/sportline/event-details/store/clearDataOnLeavingPage'
import { useSportlineEventDetailsStore } from '@/sportline/event-details/store/useSportlineEventDetailsStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import type { SiteConfigPatch } from '@backend/system/siteConfigPatch'
import { getLineAddresses } from './linePaths'
import { setUpLine } from './setUpLine'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'

export const EVENT_REQUEST = '/api-2/betline/event/all'

/** The event route with its real guard and stores, but no page. Polls run on `tick()`. */
export async function setUpEventPage(sportLine?: SiteConfigPatch['sportLine']) {
  const line = await setUpLine(sportLine)
  vi.stubGlobal('dataLayer', [])
  const prefetch = async () => ({ default: SportEventDetailsPagePrefetch })
  const router = await setUpRouter(line.app, (routes) => {
    for (const { name, path } of getLineAddresses(routes)) {
      // For any other route this is `false`, and spreading `false` adds no properties.
      const guard = name === RouteName.SPORT_EVENT_DETAILS && { prefetch }
      routes.addDefaultRoute({ name, path, component: blankPage, ...guard })
    }
  })
  const store = useSportlineEventDetailsStore()
  // Requests still on their way then end quietly, instead of failing in the next test.
  onTestFinished(clearDataOnLeavingPage)

  // The navigation is awaited first and the store's loaded state after it, so a caller can read
  // the store as soon as this resolves.
  async function open(path: string): Promise<void> {
    await router.push(path)
    await store.awaitStateIsLoaded()
  }

  return { ...line, router, store, statistics: useSportlineEventStatisticStore(), open }
}

/**
 * The id is turned into text, so a numeric event id can be passed as it is. The match date
 * defaults to the current clock, which is the fake one once `setUpEventPage` has run.
 */
export function postMatchRecord(id: number | string, matchDate = Date.now()): GetBetlineMatchStatisticsResult {
  return { id: String(id), matchDate, family: 'Soccer', teams: [{ name: 'Hosts' }, { name: 'Guests' }] }
}
