/*
 * Mounts event rows and checks what they draw and report: the main market, the names, the clicks,
 * the redraws and the measuring. Every test awaits `setUpLists` before it mounts anything. Rows
 * shown through `showRow` sit under `setUpBlock`, which provides the selected column and the click
 * analytics that they inject, and they find their columns by the key 'block'. The last test
 * provides the set of extended events instead.
 */
import { flushPromises } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { h, nextTick, shallowRef } from 'vue'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'
import {
  useProvideEventDetailsLinkClickAnalytics,
  useProvideSendMoreRunnersClickAnalytics,
} from '@/sportline/presentation/analytics/listHooks'
import * as reports from '@/sportline/presentation/analytics/listEvents'
import { useProvideSelectedColumn } from '@/sportline/presentation/market-columns/selectedColumn'
import { useProvideExtendedEvents } from '@/unused/sportline/views/useProvideExtendedEvents'
import { sampleMarket, sampleMarketType, sampleRunner } from '@testing/line/lineRecords'
import { expectPage } from '@testing/routing/sampleRoutes'
import { sampleListItem, setUpLists, showOnPage } from '@testing/line/setUpLists'
import { useInjectExtendedEventTrigger } from './extendedEvents'
import KSportlineEventCard from './KSportlineEventCard.vue'

const EVENT_PAGE = '/bets/soccer/region-1/league-1/1-event-1'
/**
 * No test selects a column, so the expectations rest on the first one, 'Result'.
 */
const marketsColumns = [
  { id: '0', name: 'Result', marketsPriority: ['1'] },
  { id: '1', name: 'Total', marketsPriority: ['2'] },
]
/**
 * Belongs to the second column, so under 'Result' it can only stand in for a missing market. Its
 * runners are numbered from 201, those of the default market from 101, which tells the two apart
 * in the text.
 */
const total = sampleMarket(20, { type: sampleMarketType(2, 2) })

function setUpBlock() {
  useProvideSelectedColumn({ sportlineElements: [{ key: 'block', marketsColumns }] })
  useProvideEventDetailsLinkClickAnalytics('List')
  useProvideSendMoreRunnersClickAnalytics()
}

/**
 * `props` is spread last, so that a test can also replace the defaults, for instance with `sport:
 * undefined`.
 */
function showRow(fields: Partial<SportEvent>, props: object = {}) {
  const { sport, sportEventElement } = sampleListItem(1, fields)
  return showOnPage(() => h(KSportlineEventCard, { sport, sportEventElement, basisKey: 'block', ...props }), setUpBlock)
}

// Restores the clock even when the test that faked it fails, so that later tests do not hang on
// timers that stand still.
afterEach(() => void vi.useRealTimers())

test.each<{ name: string; fields: Partial<SportEvent>; runners: number; text: RegExp; countsRunners?: boolean }>([
  { name: 'the chosen market', fields: { markets: [total, sampleMarket()] }, runners: 3, text: /^Runner 101/ },
  { name: 'a stand-in, by name', fields: { markets: [total] }, runners: 2, text: /^TotalRunner 201/ },
  { name: 'zero margin', fields: { markets: [sampleMarket(10, { hasZeroMargin: true })] }, runners: 3, text: /odds$/ },
  { name: 'further markets', fields: { markets: [], moreCount: { markets: 12 } }, runners: 0, text: /^All \+12$/ },
  {
    name: 'further runners',
    fields: { markets: [], moreCount: { markets: 12, runners: 3 } },
    countsRunners: true,
    runners: 0,
    text: /^All \+3$/,
  },
  {
    name: "an outright's own market, which is in no column",
    fields: { isOutright: true, markets: [sampleMarket(30, { type: sampleMarketType(9, 2) })] },
    runners: 2,
    text: /^Runner 301/,
  },
  {
    name: 'nothing for an outright without a market',
    fields: { markets: [], isOutright: true, moreCount: { markets: 12 } },
    runners: 0,
    text: /^$/,
  },
])('the main market shows $name', async ({ fields, runners, text, countsRunners = false }) => {
  await setUpLists({ runnersCountDisplayEnabled: countsRunners })
  const { page, all } = showRow(fields)
  expect(all('sportline-runner')).toHaveLength(runners)
  expect(page.get('.main-market').text()).toMatch(text)
  // The lock stays away even from the outright that shows nothing; the next test has the event
  // that gets it.
  expect(page.find('.no-market--locked').exists()).toBe(false)
})

test('an event with one competitor, no markets and no sport still draws, with a lock and its name as text', async () => {
  await setUpLists()
  // The tags show whether the name is escaped: drawn as markup, its text would be 'Alone' without
  // them. The missing second competitor must still leave an empty line.
  const competitors = [{ id: '1', name: '<b>Alone</b>', names: [] }]
  const { page, get } = showRow({ competitors, markets: [], moreCount: {} }, { sport: undefined })
  const lines = get('sportline-event-competitors').findAll('span')
  expect(lines.map((line) => line.text())).toEqual(['<b>Alone</b>', ''])
  expect(page.find('.no-market--locked').exists()).toBe(true)
})

test('a price never loses its handicap to its name', async () => {
  await setUpLists()
  // The first name already contains the handicap and the second does not, so the expected labels
  // are the whole name 'Over 2.5' for one and the bare '2.5' for the other.
  const runners = [
    sampleRunner(1, { name: 'Over 2.5', handicap: '2.5' }),
    sampleRunner(2, { name: 'Under', handicap: '2.5', column: 1 }),
  ]
  const { texts } = showRow({ markets: [{ ...total, runners }] })
  expect(texts('sportline-runner-handicap')).toEqual(['Over 2.5', '2.5'])
})

test('a live outright names its championship and is marked as live', async () => {
  await setUpLists()
  const { page, get } = showRow({
    isOutright: true,
    type: SportlineType.Live,
    championshipName: 'Cup',
    outrightName: 'Winner',
  })
  expect(get('sportline-event-championship').text()).toBe('CupWinner')
  expect(page.get('a').text()).toContain('Live')
})

test('the names open the event, while a price and a modified tap do not; every tap on them is reported', async () => {
  const { router } = await setUpLists()
  const report = vi.spyOn(reports, 'sendClickEventDetailsLink').mockImplementation(() => {})
  const onClick = vi.fn()
  const { page, get } = showRow({}, { onClick, activeEventId: '1' })
  // The row of the event whose page is open has no `href`, so the navigation checked below has to
  // come from the click handler and not from the link itself.
  expect(page.get('a').attributes('href')).toBeUndefined()

  // The two taps that must not emit come first, so that the single `click` counted later can only
  // belong to the plain tap.
  await get('sportline-runner').trigger('click')
  await page.get('a').trigger('click', { ctrlKey: true })
  expect(onClick).not.toHaveBeenCalled()

  await page.get('a').trigger('click')
  await expectPage(router, EVENT_PAGE)
  expect(onClick).toHaveBeenCalledOnce()
  // The modified tap and the plain one are both reported, and the tap on the price is not: two out
  // of three.
  expect(report).toHaveBeenCalledTimes(2)
})

test('the more link opens the event even with a modifier key', async () => {
  const { router } = await setUpLists()
  const report = vi.spyOn(reports, 'sendMoreRunnersClick').mockImplementation(() => {})
  const onClick = vi.fn()
  const { page } = showRow({ markets: [], moreCount: { markets: 2 } }, { onClick })

  // `onMoreClick` does not look at the mouse event, so a modifier key cannot hold back the report
  // or the `click`, unlike on the names.
  await page.get('.no-market').trigger('click', { ctrlKey: true })
  await expectPage(router, EVENT_PAGE)
  expect(report).toHaveBeenCalledExactlyOnceWith('1')
  expect(onClick).toHaveBeenCalledOnce()
})

test('rows share one timer, and a moved price redraws only its own row', async () => {
  await setUpLists()
  const market = sampleMarket()
  // The four rows share one market object, and a shallow ref reacts only to a new array, so the
  // replacement below decides exactly which row gets new data.
  const items = shallowRef([1, 2, 3, 4].map((id) => sampleListItem(id, { markets: [market] })))
  // Faked after the setup and before the mount, so that the count below covers the timers that the
  // rows start, and not those of the setup.
  vi.useFakeTimers()
  const { redrawn, texts } = showOnPage(
    () =>
      items.value.map(({ sport, sportEventElement }) =>
        h(KSportlineEventCard, { sport, sportEventElement, basisKey: 'block' }),
      ),
    setUpBlock,
  )
  await nextTick()
  expect(vi.getTimerCount()).toBe(1)

  const moved = { ...market, runners: [sampleRunner(101, { price: 2.5 }), ...market.runners.slice(1)] }
  // Items 2 to 4 are passed on as the same objects. Fresh copies would give every row changed
  // props and spoil the count of redraws.
  items.value = [sampleListItem(1, { markets: [moved] }), ...items.value.slice(1)]
  await nextTick()
  // A row has three runners, so the first four prices are the whole first row and the start of the
  // second, which must still read 2.00.
  expect(texts('sportline-runner-price').slice(0, 4)).toEqual(['2.50', '2.00', '2.00', '2.00'])
  expect(redrawn.filter((id) => id === 'SportlineEventCardDefault')).toHaveLength(1)
  // Three is one row's worth of runners; redrawing all four rows would give twelve.
  expect(redrawn.filter((id) => id === 'InListRunner').length).toBeLessThanOrEqual(3)
})

test('a row is measured only while its event is open in place', async () => {
  await setUpLists()
  // A callback is in this set from `observe` until `disconnect`, so the size of the set tells how
  // many observers are at work.
  const observed = new Set<() => void>()
  vi.stubGlobal(
    'ResizeObserver',
    class {
      constructor(private readonly report: () => void) {}
      observe = () => observed.add(this.report)
      disconnect = () => observed.delete(this.report)
    },
  )
  const onResize = vi.fn()
  const { sportEventElement } = sampleListItem()
  let trigger: ReturnType<typeof useInjectExtendedEventTrigger> | undefined
  // Injection works only inside a component below the provider, so this one, which draws nothing,
  // hands its trigger out to the test.
  const Opener = { setup: () => ((trigger = useInjectExtendedEventTrigger('1')), () => null) }
  showOnPage(
    () => [h(Opener), h(KSportlineEventCard, { sportEventElement, scrollTargetId: 7, onResize })],
    useProvideExtendedEvents,
  )
  expect(observed.size).toBe(0)

  trigger?.open()
  await flushPromises()
  // The fake observer does not call back by itself, so the test plays the change of size. The
  // reported id is the 7 from `scrollTargetId`, not the event's own.
  for (const report of observed) report()
  expect(onResize).toHaveBeenCalledExactlyOnceWith({ height: 0, width: 0, sportlineEventId: 7 })

  trigger?.close()
  await flushPromises()
  expect(observed.size).toBe(0)
})
