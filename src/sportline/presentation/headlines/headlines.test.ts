/*
 * Mounts the league headline, the sport headline and the markets drop-down on a test page and
 * checks the text they show, the events they emit and the analytics they push. Each test starts
 * from fresh lists and an empty dataLayer, so the entries it finds are its own. The last test
 * drives the drop-down closer alone, without a visible component.
 */
import { flushPromises } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { h, shallowRef } from 'vue'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { type SportDateTimeFilter, SportlineFilterKickoffPeriod as Period } from '@/sportline/data/model/dateTimeFilter'
import { MarketTypeSign } from '@/sportline/data/model/market'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'
import { useProvideToggleFavoriteLeagueAnalytics } from '@/sportline/presentation/analytics/listHooks'
import { useProvideSelectedColumn } from '@/sportline/presentation/market-columns/selectedColumn'
import { eventually } from '@testing/eventually'
import { sampleMarketType } from '@testing/line/lineRecords'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { sampleListItem, setUpLists, showOnPage } from '@testing/line/setUpLists'
import { addToFavoriteLeagueSportlineMetricEvent } from '@/vocabulary/analytics/sportlineMetricEvents'
import { marketSortingAppliedMetricEvent } from '@/vocabulary/analytics/sportlinePageMetricEvents'
import LeagueHeadline from './LeagueHeadline.vue'
import MarketsDropDown from './MarketsDropDown.vue'
import SportHeadline from './SportHeadline.vue'
import { useCloseDropdownOnDeactivate } from './useCloseDropdownOnDeactivate'

const marketsColumns = [
  { id: '0', name: 'Result', marketsPriority: ['1'] },
  { id: '1', name: 'Total', marketsPriority: ['2'] },
]
/**
 * The key "block" must equal the basisKey given to the components below, which find their columns
 * by it.
 */
const provideColumns = () => useProvideSelectedColumn({ sportlineElements: [{ key: 'block', marketsColumns }] })

/**
 * Props go to the headline itself, while element overrides fields of the league element, such as
 * marketTypes or usedFilter. The favorite analytics are provided around it, so a tap on the star
 * has a handler to report to.
 */
function showLeague(props: object, element: object = {}) {
  const { sport, region, league } = sampleListItem()
  const leagueElement = { league, marketTypes: [sampleMarketType()], ...element }
  return showOnPage(
    () => h(LeagueHeadline, { sport, region, leagueElement, ...props }),
    useProvideToggleFavoriteLeagueAnalytics,
  )
}

beforeEach(async () => {
  vi.stubGlobal('dataLayer', [])
  await setUpLists()
})

// A sign with fixed titles ignores the column count. Default looks the titles up by count: 2 gives
// "1" and "2", while 4 has no entry and gives none.
test.each([
  { sign: MarketTypeSign.HomeDrawAway, columns: 3, titles: ['1', 'X', '2'] },
  { sign: MarketTypeSign.UnderOver, columns: 2, titles: ['Over', 'Under'] },
  { sign: MarketTypeSign.OddEven, columns: 2, titles: ['Even', 'Odd'] },
  { sign: MarketTypeSign.Default, columns: 2, titles: ['1', '2'] },
  { sign: MarketTypeSign.Default, columns: 4, titles: [] },
])('$sign in $columns columns is titled $titles', ({ sign, columns, titles }) => {
  const { texts } = showLeague({}, { marketTypes: [{ ...sampleMarketType(1, columns), sign }] })
  expect(texts('league-headline-market-label')).toEqual(titles)
})

// Live wins over any period, so ALL with Live still reads "Live now". AFTERTOMORROW has no title
// of its own and takes the general one. CUSTOM comes without dates, so both ends fall back to the
// same moment, and \1 checks that the two texts are equal.
test.each<{ usedFilter?: SportDateTimeFilter; title: string | RegExp }>([
  { usedFilter: { activeKickoffPeriod: Period.ALL, sportlineType: SportlineType.Live }, title: 'Live now' },
  { usedFilter: { activeKickoffPeriod: Period.THREEHOURS }, title: 'Within 3 hours' },
  { usedFilter: { activeKickoffPeriod: Period.AFTERTOMORROW }, title: 'Other events' },
  { usedFilter: { activeKickoffPeriod: Period.CUSTOM }, title: /^(\d.+) – \1$/ },
  { title: 'Coming up' },
])('a filtered league is titled $title', async ({ usedFilter, title }) => {
  const { get, all } = showLeague({ isFilterActive: true }, { usedFilter })
  await eventually(() => expect(get('league-headline-name').text()).toMatch(title))
  // The region is left out whenever the title names the filter.
  expect(all('league-headline-region')).toEqual([])
})

// With a key and no isExpanded the league is folded, so the count 14 closes the text and the
// column titles are absent.
test('a folded league counts its events and opens on a tap, but not on one on its star', async () => {
  const onToggleExpandState = vi.fn()
  const { page, get, all } = showLeague({
    expandKey: 'a',
    countEvents: 14,
    isShowAddLeagueToFavorite: true,
    onToggleExpandState,
  })
  expect(page.text()).toMatch(/14$/)
  expect(all('league-headline-market-label')).toEqual([])

  await get('favorite-league-toggle').trigger('click')
  await flushPromises()
  // The star sits within the headline, so its click must not reach the handler that unfolds the
  // league.
  expect(onToggleExpandState).not.toHaveBeenCalled()
  expect(dataLayerEntries(addToFavoriteLeagueSportlineMetricEvent)).toMatchObject([
    { tournament_region: 'Region 1', tournament_league_id: '1', status: 'Checked' },
  ])

  await get('league-headline-name').trigger('click')
  // The emitted value is the state asked for, true for a folded block. Being the only call, it
  // also shows that the star added none.
  expect(onToggleExpandState).toHaveBeenCalledExactlyOnceWith({ value: true })
})

// The texts of neighbouring elements run together, so "Sport 15 events" is "Sport 1" followed by
// "5 events". A folded block shows its count in place of the drop-down; an open or fixed one shows
// the drop-down, here with "Result". A count of 0 is not shown, and a coming block shows its count
// even without a key.
test.each([
  { props: { expandKey: 'a', isExpanded: true, isMarketTypesSelectionEnabled: true }, text: 'Sport 1Result' },
  { props: { isMarketTypesSelectionEnabled: true }, text: 'Sport 1Result' },
  { props: { expandKey: 'a', isMarketTypesSelectionEnabled: true }, text: 'Sport 15 events' },
  { props: { expandKey: 'a', countEvents: 0 }, text: 'Sport 1' },
  { props: { isComing: true, countEvents: 1 }, text: 'Coming up1 event' },
  { props: { isComing: true, customTitle: 'Top', hideEventsCounter: true }, text: 'Top' },
])('a sport headline with $props reads $text', async ({ props, text }) => {
  const { sport } = sampleListItem()
  // The count of 5 stands before the spread, so a case can replace it.
  const { page } = showOnPage(
    () => h(SportHeadline, { sport, basisKey: 'block', countEvents: 5, ...props }),
    provideColumns,
  )
  // Waits for dynamic imports to finish, so that a part loaded on demand is in the text before it
  // is compared.
  await vi.dynamicImportSettled()
  await flushPromises()
  expect(page.text()).toBe(text)
})

// The column is selected in both cases. Only the report needs a sport title, so an empty one
// leaves no entry.
test.each([
  { sportTitle: 'Football', reports: [{ tournament_market: 'Total', tournament_sportline: 'Football' }] },
  { sportTitle: '', reports: [] },
])('choosing a column under "$sportTitle" selects it and closes the list', async ({ sportTitle, reports }) => {
  const { get } = showOnPage(() => h(MarketsDropDown, { basisKey: 'block', sportTitle }), provideColumns)
  // Searches the whole document rather than the mounted wrapper, and does so anew on each call,
  // because the items come and go with the list.
  const findItems = () => document.querySelectorAll<HTMLElement>('[data-test-el="markets-dropdown-item"]')
  await get('markets-dropdown-button').trigger('click')
  await flushPromises()
  // Nothing has been chosen yet, so the first column counts as selected.
  expect(Array.from(findItems(), ({ dataset }) => dataset.testAttrSelected)).toEqual(['true', 'false'])

  findItems()[1]?.click()
  await flushPromises()
  expect(get('markets-dropdown-button').text()).toBe('Total')
  expect(findItems()).toHaveLength(0)
  expect(dataLayerEntries(marketSortingAppliedMetricEvent)).toMatchObject(reports)
})

test('a scroll or a resize closes an open drop-down, once', () => {
  const hide = vi.fn()
  const scroll = () =>
    useEventsBus().emit(BusEvent.LAYOUT_CONTENT_SCROLL, { scrollTop: 9, scrollHeight: 99, offsetHeight: 9 })
  const resize = () => window.dispatchEvent(new Event('resize'))
  let show = () => {}
  showOnPage(
    () => null,
    () => (show = useCloseDropdownOnDeactivate(shallowRef({ hide })).onDropdownShow),
  )

  // The first show is ended by the first scroll, after which the second scroll and the resize find
  // no listener. The second show is ended by the resize, and the last scroll does nothing. That
  // makes two calls of hide.
  for (const step of [show, scroll, scroll, resize, show, resize, scroll]) step()
  expect(hide).toHaveBeenCalledTimes(2)
})
