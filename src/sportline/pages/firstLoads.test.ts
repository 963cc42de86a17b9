/*
 * Checks that the live, sports and league pages, and the top events, still get their first data
 * when the first origin drops the requests. The fault is set before a page opens or a store loads,
 * so the first load itself meets it.
 */
import { expect, test } from 'vitest'
import { useSportlineTopStore } from '@/sportline/data/top/useSportlineTopStore'
import { useLeaguePageStore } from '@/sportline/pages/league/useLeaguePageStore'
import { useSportlineLiveStore } from '@/sportline/pages/live/useSportlineLiveStore'
import { useSportlineSportsStore } from '@/sportline/pages/sports/store/useSportlineSportsStore'
import { leaguePathOf, LEAGUES } from '@backend/line/fixtures'
import { eventually } from '@testing/eventually'
import { setUpLinePages } from '@testing/line/setUpLinePages'

async function setUpDeadOrigin() {
  const { backend, open } = await setUpLinePages()
  backend.addFault({ origin: 'first', path: '/api-2', drop: 'before' })
  return open
}

// The flags are functions because this table is built before a test has run its set-up, and a
// store can be asked for only after that.
test.each([
  { path: '/live', isLoaded: () => useSportlineLiveStore().isReady },
  { path: '/bets', isLoaded: () => useSportlineSportsStore().isLoaded },
  { path: leaguePathOf(LEAGUES.premier), isLoaded: () => useLeaguePageStore().isReady },
])('$path opens on another origin when its own has died', async ({ path, isLoaded }) => {
  const open = await setUpDeadOrigin()
  await open(path)
  await eventually(() => expect(isLoaded()).toBe(true))
})

test('the top events of the home pages come from another origin, too', async () => {
  await setUpDeadOrigin()
  // The store is loaded directly here, with no page opened.
  await useSportlineTopStore().initialRequests()
  expect(useSportlineTopStore().isReady).toBe(true)
})
