/*
 * Checks the date filter from its values up to the loaded list. The first table turns raw values
 * into filters and keys, the second group splits one league at a frozen time, and the last runs
 * the sports list against a test backend, with answers held back or failing to force an awkward
 * order. Small builders for filters are shared by the first two groups and the failure test.
 */
import { afterEach, describe, expect, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import { Deferred } from '@/kernel/async/Deferred'
import { DAY_MS, HOUR_MS } from '@/kernel/time/durations'
import { SportlineFactory } from '@/sportline/data/factories/SportlineFactory'
import { type SportDateTimeFilter, SportlineFilterKickoffPeriod as Period } from '@/sportline/data/model/dateTimeFilter'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'
import { SPORTS } from '@backend/line/fixtures'
import { eventually } from '@testing/eventually'
import { wireEvent, wireList, wireLiveEvent } from '@testing/line/lineResponses'
import { setUpLine } from '@testing/line/setUpLine'
import { getFilterKey, getSportDateTimeFilterByValue } from './filterValues'
import { splitSportElementLeaguesByDateFilter } from './splitByFilters'
import { useNarrowedSportsTree } from './useNarrowedSportsTree'
import { useSportsListStoreComposable } from './useSportsListStoreComposable'

// The splitting tests freeze the clock, which would otherwise stay frozen for the tests after
// them.
afterEach(() => void vi.useRealTimers())

const live = { activeKickoffPeriod: Period.ALL, sportlineType: SportlineType.Live }
const during = (activeKickoffPeriod: Period) => ({ activeKickoffPeriod })
const custom = (customDateFrom?: number, customDateTo?: number) => ({
  activeKickoffPeriod: Period.CUSTOM,
  customDateFrom,
  customDateTo,
})

// In the fifth row the live type beats the period: TODAY is replaced by ALL, so the key is "LIVE"
// and not "LIVE_TODAY". An unknown text gives null, whose key is empty like that of ALL.
test.each([
  { value: SportlineType.Live, filter: live, key: 'LIVE' },
  { value: Period.ALL, filter: during(Period.ALL), key: '' },
  { value: Period.TODAY, filter: during(Period.TODAY), key: 'TODAY' },
  { value: { from: 5, to: 9 }, filter: custom(5, 9), key: 'FROM_5_TO_9' },
  { value: { ...live, activeKickoffPeriod: Period.TODAY }, filter: live, key: 'LIVE' },
  { value: 'yesterday', filter: null, key: '' },
])('the value $value makes the filter with the key "$key"', ({ value, filter, key }) => {
  expect(getSportDateTimeFilterByValue(value)).toEqual(filter)
  expect(getFilterKey(filter)).toBe(key)
})

describe('splitting a league', () => {
  // Noon leaves room on both sides: an hour later is still the same day, and 24 hours later is the
  // next.
  const now = new Date(2030, 0, 10, 12).getTime()
  // Events 2 and 3 are one millisecond apart, on the end of the one-hour range and just past it.
  const events = [
    wireLiveEvent(1, { kickoff: now - HOUR_MS }),
    wireEvent(2, { kickoff: now + HOUR_MS }),
    wireEvent(3, { kickoff: now + HOUR_MS + 1 }),
    wireEvent(4, { kickoff: now + DAY_MS }),
  ]

  // The expected record maps the key of each part to its event ids. The lone bound in the third
  // case is discarded together with its missing partner, so no range is left to compare with.
  test.each<[string, SportDateTimeFilter[], Record<string, string>]>([
    [
      'an event goes to the first filter that it fits',
      [live, during(Period.TODAY), during(Period.TOMORROW)],
      { '1_1_LIVE': '1', '1_1_TODAY': '2,3', '1_1_TOMORROW': '4', '1_1': '' },
    ],
    ['the end of a range is inside it', [during(Period.ONEHOUR)], { '1_1_ONEHOUR': '2', '1_1': '1,3,4' }],
    ['a range with one bound fits nothing', [custom(now)], { '1_1': '1,2,3,4' }],
    ['"all" takes the rest in its own place', [during(Period.ALL), live], { '1_1': '2,3,4', '1_1_LIVE': '1' }],
  ])('%s', (_name, filters, expected) => {
    // The split reads the clock to build its ranges, so the time must be frozen before it runs.
    vi.useFakeTimers({ now })
    const sport = splitSportElementLeaguesByDateFilter(new SportlineFactory(wireList(events)).build()[0], filters)
    const parts = sport?.regions[0]?.leagues.map(({ key, sportEvents }) => [
      key,
      sportEvents.map(({ sportEvent }) => sportEvent.id).join(),
    ])
    // Comparing entries checks the order of the parts too, since keys such as "1_1" keep the order
    // in which they were written.
    expect(parts).toEqual(Object.entries(expected))
    // The same in every case: splitting moves events about but neither loses nor repeats one.
    expect(sport?.counters).toMatchObject({ live: 1, prematch: 3, total: 4 })
  })
})

describe('the filtered sports list', () => {
  const createList = () => useSportsListStoreComposable({ updateInterval: HOUR_MS })
  const hasRugby = (list: ReturnType<typeof createList>) =>
    list.actualSportsList.value?.some(({ sport }) => sport.name === SPORTS.rugby.name)

  test('is the full tree until a filter is active, and a relative range starts at 0', async () => {
    const { sent } = await setUpLine({ doUseRelativeTimeForSportline: true })
    const list = createList()
    await list.reloadAllSportsLists()
    // With one bound missing the filter does not count as active, so no second request goes out
    // and rugby is still listed.
    await list.setSportsListFilter({ from: Date.now(), to: undefined })
    expect([sent('/sports').length, hasRugby(list)]).toEqual([1, true])

    await list.setSportsListFilter(Period.THREEHOURS)
    // Three hours are 180 minutes. The 0 must reach the server although it is falsy.
    expect(sent('/sports')[1]).toMatchObject({ from: '0', to: '180' })
    expect(hasRugby(list)).toBe(false)
  })

  test('an absolute window moves with the clock', async () => {
    const { sent, passPeriods } = await setUpLine()
    const list = createList()
    await list.setSportsListFilter(Period.ONEHOUR)
    passPeriods()
    await list.reloadAllSportsLists()
    // Requests without an end are skipped. The defaults of 0 make the comparison fail if either
    // request is missing.
    const [first = 0, second = 0] = sent('/sports').flatMap(({ to }) => (to ? Number(to) : []))
    expect(second).toBeGreaterThan(first)
  })

  test('the slower answer of an earlier filter is dropped', async () => {
    const { backend } = await setUpLine()
    const list = createList()
    backend.addFault({ path: '/api-2/betline/sports', hold: true, times: 1 })
    const slow = list.setSportsListFilter(Period.TOMORROW)
    // The next filter is chosen only once the first request is held; otherwise the single hold
    // could catch the wrong one.
    await eventually(() => expect(backend.heldCount()).toBe(1))
    await list.setSportsListFilter(SportlineType.Live)
    const shown = list.actualSportsList.value

    backend.release()
    await slow
    // Compares identity: the late answer may not even replace the list with an equal one.
    expect(list.actualSportsList.value).toBe(shown)
    // Also fails for a missing or empty list, whose set would have no 0 in it.
    expect(new Set(shown?.map(({ counters }) => counters.prematch))).toEqual(new Set([0]))
  })

  test('the late failure of an earlier filter does not hide that of the chosen one', async () => {
    await setUpLine()
    const filter = shallowRef<SportDateTimeFilter>(during(Period.TOMORROW))
    const tree = useNarrowedSportsTree(filter)
    const earlier = new Deferred<never>()
    const loads = [tree.load(() => earlier.promise)]
    filter.value = live
    loads.push(tree.load(() => Promise.reject(new Error('No answer'))))
    // The second load has already been rejected, so its failure is handled first and this one
    // arrives late.
    earlier.reject(new Error('No answer'))
    // `load` throws its error again, so both promises reject, and `Promise.all` would end the test
    // here.
    await Promise.allSettled(loads)
    expect([tree.hasFailed.value, tree.isAwaited.value]).toEqual([true, false])
  })
})
