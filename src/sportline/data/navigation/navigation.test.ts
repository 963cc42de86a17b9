/*
 * Tests what is carried from one page of the line to another: the remembered locations, the date
 * filter and the callbacks around a navigation. The first test crosses the reset setting with the
 * layout version, since the two together decide whether a league visit saves, forgets or changes
 * nothing. Each test sets up an app of its own, so stores start fresh.
 */
import { expect, test, vi } from 'vitest'
import { SportsbookUIVersion } from '@/api/enums/settings'
import { SportlineFilterKickoffPeriod as Period } from '@/sportline/data/model/dateTimeFilter'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { setUpApp } from '@testing/setUpApp'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { setUpScriptedLine } from '@testing/line/setUpScriptedLine'
import { navigateToLocationsWithCallbacks } from './navigateToLocationsWithCallbacks'
import { useSportlineNavigationStore } from './useSportlineNavigationStore'
import { useSportlinePersistLocation } from './useSportlinePersistFilterStore'
import { useResetPersistLocation } from './useResetPersistLocation'

const { DEFAULT, V1 } = SportsbookUIVersion
const league = { sportFamily: 'soccer', leagueId: '101' }

test.each([
  { isReset: false, version: DEFAULT, remembered: { sports: 'tennis', live: 'soccer' } },
  { isReset: false, version: V1, remembered: { sports: league, live: 'soccer' } },
  { isReset: true, version: DEFAULT, remembered: { sports: 'tennis' } },
  { isReset: true, version: V1, remembered: {} },
])('visits with the reset $isReset and layout $version leave $remembered', async ({ isReset, version, remembered }) => {
  const { configure } = await setUpScriptedLine()
  const { persistLocation, setPersistLocation } = useSportlinePersistLocation()
  // Both locations are stored before configure, because with the reset on a visit would forget
  // them instead of saving.
  setPersistLocation('sports', 'tennis')
  setPersistLocation('live', 'soccer')

  configure({
    sportLine: { familyFilterResetEnabled: isReset },
    sportsbook: { sportsbookUIVersion: { sportsbookUINavigationVersion: version } },
  })
  // The league rule gives no answer in the default layout, so 'tennis' stays there even with the
  // reset on. In V1 the league replaces it, or with the reset on 'sports' is forgotten.
  setPersistLocation('sports', league, 'league')
  // Forgets 'live' only in the rows where the reset is on.
  useResetPersistLocation().handlePersistLocationReset('live')
  expect(persistLocation.value).toEqual(remembered)
})

test('the carried filter keeps its period and bounds, and loses the live type', async () => {
  await setUpApp()
  const store = useSportlineNavigationStore()
  const range = { activeKickoffPeriod: Period.CUSTOM, customDateFrom: 1000, customDateTo: 2000 }
  store.setSportlineNavigationBetweenPagesFilter({ ...range, sportlineType: SportlineType.Live })
  // The bounds pass through text and back, 1000 to '1000' to 1000, so this also proves that they
  // stay numbers.
  expect(store.sportlineNavigationBetweenPagesFilter).toEqual(range)
  store.setSportlineNavigationBetweenPagesFilter()
  expect(store.sportlineNavigationBetweenPagesFilter).toBeNull()
})

test('a navigation is prepared before it starts, and one to the current page is aborted', async () => {
  const router = await setUpRouter((await setUpApp()).app)
  // The callback returns the route that is current when it runs, which shows later whether the
  // router had already moved.
  const callbacks = { beforeNavigation: vi.fn(() => router.currentRoute.value.name), onAbort: vi.fn() }
  const go = () => navigateToLocationsWithCallbacks(router, { name: RouteName.ERROR_NOT_FOUND_404 }, callbacks)
  await go()
  await go()
  // HOME as the value proves that the callback ran before the push, and the single entry proves
  // that the second, aborted call skipped it.
  expect(callbacks.beforeNavigation.mock.results).toEqual([{ type: 'return', value: RouteName.HOME }])
  expect(callbacks.onAbort).toHaveBeenCalledOnce()
})
