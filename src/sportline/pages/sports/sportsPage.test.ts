/*
 * Drives the sports page through its routes and its store, with a test backend that can hold or
 * fail chosen requests. Most of the tests open an address, then compare the path reached, the
 * requests sent or the flags in the store. Those about races share one order: hold a tree request,
 * wait until the backend has it, act meanwhile, release it, then look at the outcome. Without the
 * wait, the second step could run before the first request exists, and nothing would be overtaken.
 */
import { describe, expect, test, vi } from 'vitest'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { localStorageCustomerDateTimeFilterKey } from '@/sportline/data/date-filter/filterValues'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import { SportlineFilterKickoffPeriod as Period } from '@/sportline/data/model/dateTimeFilter'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'
import { useSportlineNavigationStore } from '@/sportline/data/navigation/useSportlineNavigationStore'
import { useRootNavigationStore } from '@/stores/navigation/useRootNavigationStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpLinePages } from '@testing/line/setUpLinePages'
import { useSportlineSportsStore } from './store/useSportlineSportsStore'

/**
 * The full tree and the narrowed ones are asked for under this same path and differ in their query
 * alone, so a fault here hits whichever comes first.
 */
const TREE = '/api-2/betline/sports'
const failure = { errorCode: 'TECHNICAL_ERROR' }

/**
 * Reads the storage itself and not the store, so it tells what would outlive the page; null means
 * that nothing was saved.
 */
const savedFilter = () => useLocalStorageManager().getItem(localStorageCustomerDateTimeFilterKey)
/**
 * Names come from the list under the date filter, and the result is undefined as long as there is
 * no list.
 */
const listedSports = () => useSportlineSportsStore().actualSportsList?.map(({ sport }) => sport.name)

describe('the guard', () => {
  // Each pair is an address and the path where the guest must end. Letter case is put right
  // (`TENNIS` to `tennis`), an entry that cannot be shown falls back to `/bets`, and favourites
  // count among those because `customFilters` offers them after a login only. The highest odds
  // also leave `/today` for `/bets`.
  test.each([
    { from: '/today/MARGIN-0', to: '/bets/best-odds' },
    { from: '/bets/favorite', to: '/bets' },
    { from: '/bets/no-such-sport', to: '/bets' },
    { from: '/bets/golf', to: '/bets' },
    { from: '/today/TENNIS', to: '/today/tennis' },
    { from: '/bets/virtualsoccer', to: '/bets/virtualsoccer' },
  ])('leads a guest from $from to $to', async ({ from, to }) => {
    const { open } = await setUpLinePages()
    expect(await open(from)).toBe(to)
  })

  test('a sport that only the date filter hides is not loaded as a missing one', async () => {
    const { open, sent } = await setUpLinePages()
    await open('/today/rugbyleague')
    // Null comes from the search in today's list; the sport is still in the full tree, so no
    // request for a single sport may go out.
    expect(useSportlineSportsStore().actualSportElement).toBeNull()
    expect(sent('/sport/')).toEqual([])
  })

  test.each([
    { from: '/today/SOCCER', to: '/today/soccer' },
    { from: '/today/rugbyleague', to: '/today/rugbyleague' },
  ])('a start on $from waits for a full tree that comes after the narrowed one', async ({ from, to }) => {
    const { open, sent } = await setUpLinePages()
    const api = useSportlineApiService()
    // Taken before the spy replaces it. Read inside the mock, it would be the mock itself, which
    // would then call itself without end.
    const { loadFullSportsTree } = api
    vi.spyOn(api, 'loadFullSportsTree').mockImplementation(async (input) => {
      const store = useSportlineSportsStore()
      // By now the narrowed list and the highest-odds part are ready, so the full tree alone keeps
      // `isLoaded` false. A guard that looked at the narrowed list only would judge the address
      // too early.
      await eventually(() => expect(store.isActualSportsListLoaded && store.isZeroMarginLoaded).toBe(true))
      return loadFullSportsTree.call(api, input)
    })
    expect([await open(from), sent('/sport/')]).toEqual([to, []])
  })

  test('the today route wins over a carried filter, and uses it up', async () => {
    const { open } = await setUpLinePages()
    await open('/bets')
    const navigation = useSportlineNavigationStore()
    // Stands for a filter brought along from another page. Opening `/today` must replace ONEHOUR
    // with TODAY and also clear the carried value, or it would turn up again on a later visit.
    navigation.setSportlineNavigationBetweenPagesFilter({ activeKickoffPeriod: Period.ONEHOUR })
    await open('/today')
    expect(useSportlineSportsStore().sportsListFilter).toEqual({ activeKickoffPeriod: Period.TODAY })
    expect(navigation.sportlineNavigationBetweenPagesFilter).toBeNull()
  })

  test('a visitor who has gone elsewhere during the first load is not fetched back, nor polled for', async () => {
    const { backend, router, open, tick, sent } = await setUpLinePages()
    backend.addFault({ path: TREE, hold: true, times: 1 })
    // Not awaited on purpose: this navigation hangs on the held tree while the next one goes
    // elsewhere.
    const overtaken = open('/bets/TENNIS')
    await eventually(() => expect(backend.heldCount()).toBe(1))
    await open('/404')
    backend.release()
    await overtaken
    // The loading mark ends only after the overtaken load has run out, so the path is compared
    // after that point, when a late redirect would already have shown.
    await eventually(() =>
      expect(useRootNavigationStore().isRouteContentLoading[RouteName.SPORTLINE_PREMATCH_EVENTS]).toBe(false),
    )
    expect(router.currentRoute.value.path).toBe('/404')

    tick()
    await useSportlineSportsStore().loadMissingSport('tennis')
    // One tree request in total, the held one: neither the tick nor the search for tennis may
    // bring another while the visitor is on a different page.
    expect(sent('/sports')).toHaveLength(1)
  })

  test('a tree that takes too long does not hold the navigation up', async () => {
    const { backend, open } = await setUpLinePages()
    backend.addFault({ path: TREE, hold: true, times: 1 })
    // The wait fails at once instead of after a real delay. The tree is still held when `open`
    // resolves, which proves that the navigation went on without it; the sport appears after the
    // release.
    vi.spyOn(useSportlineSportsStore(), 'awaitStateIsLoaded').mockRejectedValue(new Error('Timeout'))
    expect(await open('/bets/tennis')).toBe('/bets/tennis')
    backend.release()
    await eventually(() => expect(useSportlineSportsStore().actualSportElement?.sport.name).toBe('Tennis'))
  })

  test('a failed first load still ends the loading mark, and is passed on', async () => {
    const { open } = await setUpLinePages()
    const failures = collectUnhandledFailures()
    const store = useSportlineSportsStore()
    const load = store.initialRequests
    // The real load runs to its end first, so the store is filled, and only then does the promise
    // reject. That separates a failing promise from a missing tree.
    vi.spyOn(store, 'initialRequests').mockImplementation(() =>
      load().then(() => Promise.reject(new Error('No streams'))),
    )

    await open('/bets')
    await eventually(() => expect(failures).toHaveLength(1))
    expect(useRootNavigationStore().isRouteContentLoading[RouteName.SPORTLINE_PREMATCH_EVENTS]).toBe(false)
  })

  test('the highest odds load as soon as they are selected, and not before', async () => {
    const { open, sent } = await setUpLinePages()
    await open('/bets')
    // With a sport selected only the counters are asked for, so no request for events may have
    // gone out yet.
    expect(sent('/events')).toEqual([])
    await open('/bets/BEST-ODDS')
    await eventually(() => expect(useSportlineSportsStore().zeroMarginEventsList).not.toEqual([]))
  })

  test('highest odds that fail to load can be tried again', async () => {
    const { backend, open } = await setUpLinePages()
    collectUnhandledFailures()
    backend.addFault({ path: '/api-2/betline/events', error: failure })
    await open('/bets/best-odds')
    const store = useSportlineSportsStore()
    // The flag needs both a recorded failure and no earlier answer. The retry clears the failure
    // and forces a new run, whose answer then makes the list count as loaded.
    await eventually(() => expect(store.hasZeroMarginListFailed).toBe(true))
    backend.clearFaults()
    await store.retryZeroMarginEvents()
    expect(store).toMatchObject({ hasZeroMarginListFailed: false, isZeroMarginListLoaded: true })
  })
})

describe('the date filter', () => {
  test('the answer for an earlier filter is dropped, and does not end the waiting for the next', async () => {
    const { backend, open } = await setUpLinePages()
    await open('/bets')
    const store = useSportlineSportsStore()
    backend.addFault({ path: TREE, hold: true, times: 1 })
    // The range 1 to 2 is held, the live filter is answered in the meantime, and the old answer
    // arrives last. Its sports must not replace the live ones.
    const earlier = store.reloadListForFilter({ from: 1, to: 2 })
    await eventually(() => expect(backend.heldCount()).toBe(1))
    await store.reloadListForFilter(SportlineType.Live)
    backend.release()
    await earlier

    expect(listedSports()).toContain('Handball')
    expect(store.showLoadingIndicator).toBe(false)
  })

  test('the list of another filter shows only under the loader, and not at all after a failure', async () => {
    // Late in the evening nothing is left to begin today.
    vi.useFakeTimers({ toFake: ['Date'], now: new Date().setHours(12) })
    const { backend, open } = await setUpLinePages()
    await open('/bets')
    const store = useSportlineSportsStore()
    // Leaves a live tree behind, so that `/today` starts with the list of another filter in hand;
    // clearing the filter goes back to the full tree.
    await store.reloadListForFilter(SportlineType.Live)
    await store.reloadListForFilter(null)

    backend.addFault({ path: TREE, hold: true, times: 1 })
    await open('/today')
    // Loaded and loading together: the page has a list to show, but it belongs to the earlier
    // filter and stays under the loader.
    expect(store).toMatchObject({ isLoaded: true, showLoadingIndicator: true })
    backend.release()
    await eventually(() => expect(store.showLoadingIndicator).toBe(false))
    expect(store.actualSportsList?.some(({ counters }) => counters.prematch > 0)).toBe(true)

    backend.addFault({ path: TREE, error: failure })
    // The rejection reaches the caller, the chosen period stays selected, and the list becomes
    // empty, so sports of the earlier filter cannot pass for those of ONEHOUR.
    await expect(store.reloadListForFilter(Period.ONEHOUR)).rejects.toThrow()
    expect(store).toMatchObject({
      showLoadingIndicator: false,
      hasFilterFailed: true,
      actualSportsList: [],
      sportsListFilter: { activeKickoffPeriod: Period.ONEHOUR },
    })
    backend.clearFaults()
    await store.reloadListForFilter(Period.ONEHOUR)
    expect(store.hasFilterFailed).toBe(false)
  })

  test('a relative range is sent from 0, and only the live tab names its line', async () => {
    const { open, sent } = await setUpLinePages({ doUseRelativeTimeForSportline: true })
    await open('/bets')
    const store = useSportlineSportsStore()
    await store.reloadListForFilter(Period.THREEHOURS)
    await store.reloadListForFilter(SportlineType.Live)
    await store.reloadListForFilter(null)

    // Four steps give three requests: the first load without bounds, three hours as 0 to 180, and
    // the live line without a range. Clearing the filter asks for nothing, since the full tree is
    // at hand. `toEqual` ignores undefined fields, hence the bare `{}`.
    expect(sent('/sports').map(({ from, to, betlines }) => ({ from, to, betlines }))).toEqual([
      {},
      { from: '0', to: '180' },
      { betlines: 'inplay' },
    ])
  })

  test("only a customer's filter is saved, and it yields to a period chosen since", async () => {
    const { open } = await setUpLinePages()
    await open('/bets')
    const store = useSportlineSportsStore()
    await store.reloadListForFilter(Period.ONEHOUR)
    expect(savedFilter()).toBeNull()

    await logIn()
    await store.reloadListForFilter(Period.TODAY)
    for (const [current, expected] of [
      [Period.ALL, Period.TODAY],
      [Period.TWELVEHOURS, Period.TWELVEHOURS],
    ]) {
      // Setting the filter does not save it, so TODAY is still the stored period in both rounds.
      // ALL gives way to it, while TWELVEHOURS is a choice of its own and stays.
      store.setSportsListFilter(current)
      await store.initialRequests()
      expect(store.sportsListFilter.activeKickoffPeriod).toBe(expected)
    }
  })
})
