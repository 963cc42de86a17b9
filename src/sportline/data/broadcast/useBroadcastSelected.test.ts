/*
 * Plays polls through the real cache and listens on the bus for what the slip would be told. The
 * first poll of a test fills the cache in silence, as there is no earlier runner to compare with;
 * news can come from the second one on.
 */
import { expect, test } from 'vitest'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { getSportlineEventTreeFragmentFromCache } from '@/sportline/data/cache/cacheReaders'
import type { CoreMarketRunnerResponse } from '@/sportline/data/wire/marketResponses'
import { wireEvent, wireList, wireMarket, wireRunner } from '@testing/line/lineResponses'
import { setUpScriptedLine } from '@testing/line/setUpScriptedLine'
import { useBroadcastSelected } from './useBroadcastSelected'
import { useGlobalSportlineEvents } from './useSportlineGlobalEventsStore'

const key = { event: 1, market: 10, runner: 101 }

/** The slip holds the runners 101 and 102, and not 103, whose price moves with every poll. */
async function setUp() {
  await setUpScriptedLine()
  const bus = useEventsBus()
  // Listening has to start before the selection is emitted, since the selected keys are taken from
  // that event.
  useGlobalSportlineEvents().onInit()
  bus.emit(BusEvent.SLIP_SELECTION_CHANGE, { selected: [key, { ...key, runner: 102 }] })

  const heard: unknown[] = []
  bus.on([BusEvent.SPORT_EVENTS_RUNNERS_CHANGED, BusEvent.SPORT_EVENTS_STATUS_CHANGED], (news) => heard.push(news))
  const broadcast = useBroadcastSelected()
  let polls = 0
  function poll(fields: Partial<CoreMarketRunnerResponse>) {
    // Runner 103 costs 2, then 3, and so on. Any news of it would show up in `heard` and fail the
    // test.
    const runners = [wireRunner(101, fields), wireRunner(102), wireRunner(103, { price: 2 + polls++ })]
    const response = wireList([wireEvent(1, { markets: [wireMarket(10, { runners })] })])
    broadcast.updateDataInStorageByResponse({ response })
  }
  return { heard, poll, broadcast }
}

const price = { odds: 1.9, oddsStr: '-111' }

// A new `priceStr` alone is no news, because the number decides. With the id 999 runner 101 is
// gone, which is not announced either. When both status and price change, the status comes first.
test.each([
  { before: {}, after: {}, news: [] },
  { before: {}, after: { priceStr: '+100' }, news: [] },
  { before: {}, after: { id: 999 }, news: [] },
  { before: {}, after: { price: 1.9, priceStr: '-111' }, news: [price] },
  { before: { open: false }, after: {}, news: [{ marketStatus: null }] },
  { before: {}, after: { open: false, price: 1.9, priceStr: '-111' }, news: [{ marketStatus: 'SUSPENDED' }, price] },
])('a selected runner that goes from $before to $after is announced as $news', async ({ before, after, news }) => {
  const { heard, poll } = await setUp()

  poll(before)
  poll(after)

  expect(heard).toEqual(news.map((change) => ({ events: [{ ...key, ...change }], source: 'line' })))
})

test('a removed event leaves the cache at once, without a word to the slip', async () => {
  const { heard, poll, broadcast } = await setUp()
  poll({})

  broadcast.removeEventsDataInStorage(['1'])
  // Invalidated entries go in the same call, without waiting for the next poll.
  expect(getSportlineEventTreeFragmentFromCache('1')).toBeNull()

  // The price differs from the first poll, but the removal took away the runner to compare it
  // with.
  poll({ price: 5 })
  expect(heard).toEqual([])
})
