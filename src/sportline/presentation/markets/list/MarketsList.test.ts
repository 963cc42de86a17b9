/*
 * Mounts the whole markets list in an app with a test backend and checks what a customer sees:
 * tabs, groups, statistics, badges and the slip. Each test first calls load, which boots the app
 * and passes an event through the details store, and then usually show, which mounts the list and
 * returns helpers that read the page. The helpers query the DOM on every call, so they follow
 * later changes of props.
 */
import { enableAutoUnmount, flushPromises, mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { type ComponentPublicInstance, h, KeepAlive, nextTick, ref } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { SportsbookUIVersion } from '@/api/enums/settings'
import { logger } from '@/kernel/logging/logger'
import { useSlipSelectedEntriesStore } from '@/slip/core/entries/useSlipSelectedEntriesStore'
import { useSportlineEventDetailsDataStore } from '@/sportline/data/event-details/useSportlineEventDetailsDataStore'
import { useFavoriteMarketsStore } from '@/sportline/data/favorites/markets/useFavoriteMarketsStore'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import type { SportEventDetails } from '@/sportline/data/model/sportEvent'
import type { CoreSportEventResponse } from '@/sportline/data/wire/eventResponse'
import { EVENTS } from '@backend/line/fixtures'
import type { SiteConfigPatch } from '@backend/system/siteConfigPatch'
import { logIn } from '@testing/customerApp'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { wireMarket } from '@testing/line/lineResponses'
import { setUpApp } from '@testing/setUpApp'
import MarketsList from './MarketsList.vue'
import type { MarketsListProps } from './marketsListProps'

/**
 * Closed groups are stored per sport, and this is the entry for the sport of the live event.
 */
const STORAGE_KEY = 'sport-event-group-state-soccer'
const WITHOUT_TABS = { sportLine: { marketGroupsTabsEnabled: false } }
const V1_LAYOUT = {
  sportsbook: { sportsbookUIVersion: { sportsbookUIEventDetailsPageVersion: SportsbookUIVersion.V1 } },
}

enableAutoUnmount(afterEach)
// A faked date or a spy left behind would reach into the next test.
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

/**
 * Boots the app and returns the event in two forms: the raw answer, from which a test can build
 * further polls, and the parsed event that the list takes. The site config is patched before the
 * boot answers are fed, so that the app starts with it.
 */
async function load(eventId = EVENTS.live.id, siteConfig: SiteConfigPatch = {}) {
  const { backend } = await setUpApp()
  backend.patchSiteConfig(siteConfig)
  await feedBootAnswers()
  // No page provides the analytics of the tabs here, of which every tap would warn.
  vi.spyOn(logger, 'warn').mockReturnValue()
  // Without an observer the list renders at once.
  vi.stubGlobal('IntersectionObserver', undefined)

  const store = useSportlineEventDetailsDataStore()
  store.setPageIdentifier({ sportFamily: '', sportEventId: String(eventId) })
  function receive(answer: CoreSportEventResponse): SportEventDetails {
    // The clone gives the store objects of its own, as a new network answer would. Without it, a
    // test that edits its markets in place would also change what the store was given earlier.
    store.setRawSportEventDetails(structuredClone(answer))
    if (!store.sportEventDetails) throw new Error('The event was not taken')
    return store.sportEventDetails
  }
  const answer = await useSportlineApiService().getEventDetails({ id: eventId })
  if (!answer) throw new Error('The event is missing')
  return { backend, answer, receive, event: receive(answer) }
}

/**
 * Props given by the test come last and win, so a test can pass a null sport although the event
 * has one.
 */
function show(event: SportEventDetails, props: MarketsListProps = {}) {
  const redrawn: ComponentPublicInstance[] = []
  const list = mount(MarketsList, {
    props: { sportEvent: event, sport: event.sport, isLoaded: true, ...props },
    slots: {
      statistic: () => h('p', 'The table'),
      'statistic-widget': ({ isDisplayed }) => h('output', String(isDisplayed)),
    },
    global: {
      mixins: [
        {
          // Runs after a component is drawn again, not on its first mount, so the array holds only
          // redraws.
          updated(this: ComponentPublicInstance) {
            redrawn.push(this)
          },
        },
      ],
    },
    attachTo: document.body,
  })
  // The favourites tab has an empty name and is known only by its label.
  const nameOf = (tab: Element) => tab.getAttribute('aria-label') ?? tab.textContent
  // The state is a further attribute selector, such as the one for the selected tab.
  const tabs = (state = '') => list.findAll(`[role=tab]${state}`).map(({ element }) => nameOf(element))
  return {
    list,
    redrawn,
    tabs,
    activeTab: () => tabs('[aria-selected=true]')[0],
    // A name that is not among the tabs clicks nothing and raises no error.
    choose: (name: string) => list.findAll('[role=tab]')[tabs().indexOf(name)]?.trigger('click'),
    // The state goes inside the brackets: "=false" finds the titles of closed groups only.
    titles: (state = '') => list.findAll(`button[aria-expanded${state}]`).map((title) => title.text()),
    group: (title: string) => list.get(`[role=group][aria-label="${title}"]`),
  }
}

test.each([
  { layout: 'default', siteConfig: {} },
  { layout: 'V1', siteConfig: V1_LAYOUT },
])(
  'in the $layout layout a poll of 300 markets redraws only the market that changed',
  async ({ siteConfig }) => {
    // The raw answer is kept as a template: each poll replaces its markets and its time of update.
    const { answer, receive } = await load(EVENTS.live.id, siteConfig)
    if (!answer) throw new Error('The event is missing')
    // Three lines to a group, and the last ten groups under one subtype title.
    const markets = Array.from({ length: 300 }, (_, index) =>
      wireMarket(1000 + index, {
        marketTypeId: 7000 + Math.floor(index / 3),
        groupName: index < 270 ? undefined : 'Players',
      }),
    )
    // Indexes 0 to 299 give types 7000 to 7099 with three markets each. From index 270 on, types
    // 7090 to 7099 fall under the title Players.
    const { list, redrawn } = show(receive({ ...answer, markets }))
    await flushPromises()
    // Three runners for each of 300 markets. This also proves that everything is drawn before
    // redraws are counted.
    expect(list.findAll('[data-sportline-runner]')).toHaveLength(900)

    async function poll(lastUpdated: number) {
      // Emptied in place, because the mixin keeps pushing to this same array.
      redrawn.length = 0
      await list.setProps({ sportEvent: receive({ ...answer, markets, lastUpdated }) })
      // Collects one id per redrawn component and drops those that have none, so only groups,
      // markets and rows count.
      const valuesOf = (
        read: (props: Record<string, { id?: string; market?: { id: string } }>) => string | undefined,
      ) => new Set(redrawn.flatMap(({ $props }) => read($props) ?? []))
      return {
        groups: valuesOf(({ group }) => group?.id),
        markets: valuesOf(({ market, row }) => market?.id ?? row?.market?.id),
      }
    }

    // Every object is new in this poll, but only the time of update differs, so no group or market
    // may be redrawn.
    expect(await poll(1)).toEqual({ groups: new Set(), markets: new Set() })
    // Index 4 is market 1004 of type 7001, and index 280 is market 1280 of type 7093, which lies
    // inside the subtype group.
    for (const index of [4, 280]) Object.assign(markets[index]?.runners[0] ?? {}, { price: 77, priceStr: '77.00' })
    // A change inside a subtype group redraws the cell and the group around it. The id of that
    // group carries its first market, 1270, and the id of the cell ends in a slash because it has
    // no item name.
    expect(await poll(2)).toEqual({
      groups: new Set(['7001', '7093/Players/', 'subtype - 1270 - Players']),
      markets: new Set(['1004', '1280']),
    })
    expect(list.text().match(/77\.00/g)).toHaveLength(2)
  },
  60_000,
)

test('an event opens on its first group, and falls back to all markets when the chosen tab goes', async () => {
  const { event } = await load()
  const { list, tabs, activeTab, choose, titles } = show(event)
  // The tab All comes first, yet the event opens on Main, the first group.
  expect([tabs(), activeTab()]).toEqual([['All', 'Main', 'Totals', 'Handicaps', 'Halves'], 'Main'])

  await choose('Handicaps')
  expect(titles()).toEqual(['Goal handicap', '2nd half: Goal handicap'])
  // With no handicap left, the chosen tab loses its last market and disappears.
  const markets = event.markets.filter(({ name }) => !name.includes('handicap'))
  await list.setProps({ sportEvent: { ...event, markets } })
  expect([activeTab(), titles()[0]]).toEqual(['All', 'Match result'])
})

test('closed groups are read again when the sport arrives, so a toggle keeps those that were stored', async () => {
  const { event } = await load()
  const earlier = show(event)
  await earlier.group('Match result').get('button').trigger('click')
  earlier.list.unmount()

  // Without a sport it is not known which stored entry to read, so the closed groups come in only
  // with the next change of props.
  const { list, group, titles } = show(event, { sport: null })
  await list.setProps({ sport: event.sport })
  await group('Total goals').get('button').trigger('click')
  expect(titles('=false')).toEqual(['Match result', 'Total goals'])
  // Had the toggle written only what this list knew before the sport came, the group closed
  // earlier would be lost and one key would remain.
  expect(JSON.parse(localStorage.getItem(STORAGE_KEY) ?? '')).toHaveLength(2)
  await group('Total goals').get('button').trigger('click')
  // Opening a group removes its own key and leaves the other.
  expect(JSON.parse(localStorage.getItem(STORAGE_KEY) ?? '')).toHaveLength(1)
})

// The first value is not JSON at all. The others parse, but to an object, a bare text and a list
// holding a number instead of a list of texts.
test.each(['{', '{"a":1}', '"type:1"', '[1]'])('the stored value %s closes nothing and is replaced', async (text) => {
  const { event } = await load()
  localStorage.setItem(STORAGE_KEY, text)
  const { group, titles } = show(event)
  await group('Next goal').get('button').trigger('click')
  expect(titles('=false')).toEqual(['Next goal'])
  expect(JSON.parse(localStorage.getItem(STORAGE_KEY) ?? '')).toEqual([expect.any(String)])
})

test.each([
  { siteConfig: {}, isOffered: true },
  { siteConfig: WITHOUT_TABS, isOffered: false },
])('the tab of favourites is offered only where it can list them: $isOffered', async ({ siteConfig, isOffered }) => {
  const { event } = await load(EVENTS.live.id, siteConfig)
  // The favourite is set in both cases, so only the site config decides whether the tab appears.
  await useFavoriteMarketsStore().toggleState({ marketTypeId: event.markets[0]?.marketTypeId ?? '', state: true })
  expect(show(event).tabs().includes('Favourite markets')).toBe(isOffered)
})

test('the statistics replace the markets, and the time spent on them is reported in whole seconds', async () => {
  const { event } = await load()
  const push = vi.spyOn(useAnalyticsService(), 'push')
  // Only the date is faked, so promises and timers still run. The date stands still until a test
  // sets it, which makes the measured time exact.
  vi.useFakeTimers({ toFake: ['Date'] })
  const { list, tabs, activeTab, choose, titles } = show(event, { hasStatistic: true, hasStatisticWidget: true })
  expect(tabs().slice(0, 3)).toEqual(['Match centre', 'Statistics', 'All'])

  await choose('Statistics')
  expect([activeTab(), titles(), list.get('p').text()]).toEqual(['Statistics', [], 'The table'])
  // 1.2 seconds are reported as 2, because a started second counts as whole.
  vi.setSystemTime(Date.now() + 1200)
  await choose('Main')
  expect(list.find('p').exists()).toBe(false)
  await choose('Statistics')
  vi.setSystemTime(Date.now() + 3000)
  // Leaving the page ends a visit just as choosing another tab does; these 3 seconds are reported
  // on unmount.
  list.unmount()

  // Comparing all calls also proves that each visit is reported once and nothing else is sent.
  expect(push.mock.calls).toEqual(
    [2, 3].map((seconds) => ['zStatisticsButton', { statisticsButtonScores24: { timeOnStatisticsSection: seconds } }]),
  )
})

test('the time for which the page is parked does not count as spent on the statistics', async () => {
  const { event } = await load(EVENTS.withoutMarkets.id)
  const push = vi.spyOn(useAnalyticsService(), 'push')
  vi.useFakeTimers({ toFake: ['Date'] })
  const isParked = ref(false)
  const props = { sportEvent: event, isLoaded: true, hasStatistic: true }
  // KeepAlive deactivates the list instead of unmounting it. No tab is chosen here: without
  // markets the statistics are on display from the start.
  mount(() => h(KeepAlive, isParked.value ? h('p') : h(MarketsList, props)))

  // The list is shown for 2 seconds, parked for 600 and shown again for 3. Each turn moves the
  // clock first and then switches, so the time belongs to the state before the switch.
  for (const seconds of [2, 600, 3]) {
    vi.setSystemTime(Date.now() + seconds * 1000)
    isParked.value = !isParked.value
    await nextTick()
  }

  expect(push.mock.calls.map(([, payload]) => payload)).toEqual(
    [2, 3].map((seconds) => ({ statisticsButtonScores24: { timeOnStatisticsSection: seconds } })),
  )
})

test('an event without markets has no tabs and shows its statistic widget', async () => {
  const { event } = await load(EVENTS.withoutMarkets.id)
  const { list, tabs } = show(event, { hasStatisticWidget: true, isStatisticWidgetAvailable: true })
  // The slot is told that it is displayed, and the element must also really be visible.
  expect([tabs(), list.get('output').text(), list.get('output').isVisible()]).toEqual([[], 'true', true])
})

test('in a row of events the groups are limited until "Show more"', async () => {
  const { event } = await load()
  const { list, titles } = show(event, { isListItem: true, defaultMarketsLimit: 3 })
  // Looked up again on each call, since the button is gone once all groups are shown.
  const findMore = () => list.findAll('button').find((button) => button.text() === 'Show more')
  expect(titles()).toHaveLength(3)
  await findMore()?.trigger('click')
  expect([titles().length > 3, findMore()]).toEqual([true, undefined])
})

test('a wide screen deals the groups into two columns and has no tab for the statistics', async () => {
  const { event } = await load()
  // The test DOM does no layout, so widths are supplied: 1300 for the page and 600 for a column.
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockImplementation(function (this: HTMLElement) {
    return this.matches('.markets-list__column') ? 600 : 1300
  })
  vi.stubGlobal('matchMedia', (query: string) => ({ matches: query.includes('landscape') }))
  const { list, tabs } = show(event, { hasStatistic: true })
  await flushPromises()

  // The first two groups head different columns, so groups are dealt across and not filled column
  // by column.
  const firstTitles = list.findAll('.markets-list__column').map((column) => column.get('button').text())
  expect([firstTitles, tabs()[0]]).toEqual([['Match result', 'Total goals'], 'All'])
})

test('a customer to whom early payout is refused does not see its badge', async () => {
  const { backend, event } = await load(EVENTS.featured.id)
  const { list } = show(event)
  expect(list.text()).toContain('Early payout')
  // Until the login there is no customer who could be refused, so the badge shows. The same
  // mounted list has to drop it afterwards.
  backend.patchCustomerData({ isEarlyPayoutAvailable: false })
  await logIn()
  expect(list.text()).not.toContain('Early payout')
})

test('in the V1 layout an outright enters the slip as one, with its start', async () => {
  const { event } = await load(EVENTS.outright.id, V1_LAYOUT)
  show(event).list.get<HTMLElement>('[data-sportline-runner]').element.click()
  const item = useSlipSelectedEntriesStore().runnersToAddToSlip[0]?.item
  // Only the values are compared, so the names of the fields and any further fields do not matter.
  expect(Object.values(item ?? {})).toEqual(expect.arrayContaining(['OUTRIGHT', event.kickoff]))
})
