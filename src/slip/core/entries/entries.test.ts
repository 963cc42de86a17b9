/*
 * Checks the slip's entry helpers and the store that carries selections between the line and the
 * slip. The first tests call pure functions with fixed values, the middle group builds an item
 * from one sample runner and market, and the last group runs the real store under Vue's scheduler.
 * Those last tests depend on the order of microtasks, so the place of each nextTick call matters.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { nextTick, shallowRef, watch, watchEffect } from 'vue'
import { MarketStatus, PriceChangePolicy } from '@/api/enums/bets'
import { MarketTypeTag } from '@/api/enums/sportline'
import { type Market, MarketTypeSign, type Runner, SelectionTag } from '@/sportline/data/model/market'
import { SportlineStatus, SportlineType } from '@/sportline/data/model/sportlineEnums'
import { createSlipInfoRef, createSlipListItem, selectionTagsToRunnerTags } from './createSlipInfoRef'
import { isEntryAvailableForBetting } from './entryRules'
import { getSlipEventCountLabel } from './getSlipEventCountLabel'
import { convertSlipEntryIdToObject, getSlipEntryId } from './slipEntryId'
import { useSlipSelectedEntriesStore } from './useSlipSelectedEntriesStore'

test('an entry id holds its three numbers', () => {
  const key = { event: 12, market: 345, runner: 6789 }
  expect(getSlipEntryId(key)).toBe('12**345**6789')
  expect(convertSlipEntryIdToObject('12**345**6789')).toEqual(key)
})

// Both reasons for refusal are covered. With odds going from 2 to 1.9, ALLOW_INCREASE refuses
// because 1.9 < 2, while 2.1 passes. PRICE_DOWN alone does not block an entry, but SUSPENDED does,
// even when the policy accepts changes.
test.each([
  { policy: PriceChangePolicy.ALLOW_CHANGES, odds: 1.9, available: true },
  { policy: PriceChangePolicy.ALLOW_INCREASE, odds: 1.9, available: false },
  { policy: PriceChangePolicy.ALLOW_INCREASE, odds: 2.1, available: true },
  { policy: PriceChangePolicy.DENY_CHANGES, odds: 2.1, available: false },
  { policy: PriceChangePolicy.DENY_CHANGES, odds: 2, status: MarketStatus.PRICE_DOWN, available: true },
  { policy: PriceChangePolicy.ALLOW_CHANGES, odds: 2, status: MarketStatus.SUSPENDED, available: false },
])('$policy, odds from 2 to $odds, status $status: can be placed is $available', (row) => {
  const entry = { originalOdds: 2, currentOdds: row.odds, priceChangePolicy: row.policy, marketStatus: row.status }
  expect(isEntryAvailableForBetting(entry)).toBe(row.available)
})

test('the count badge hides a zero on request and stops at 99', () => {
  // The limit is exclusive: 99 is still printed as it is, and 100 is the first count to become
  // '99+'.
  expect([0, 99, 100].map((count) => getSlipEventCountLabel(count))).toEqual(['0', '99', '99+'])
  expect(getSlipEventCountLabel(0, true)).toBe('')
})

describe('the item of a runner', () => {
  const common = { eventId: '1', status: SportlineStatus.Open }
  const place = { marketId: '10', column: 0, row: 0 }
  const runner: Runner = { ...common, ...place, id: '101', name: 'Over', value: '1.85', price: 1.85, tags: [] }
  const market: Market = {
    ...common,
    id: '10',
    name: 'Total',
    type: { id: '7', name: 'Total', columns: 2, sign: MarketTypeSign.UnderOver },
    marketTypeId: '7',
    typeTag: MarketTypeTag.TOTAL,
    isPrimary: true,
    isMain: false,
    runners: [runner],
    columns: 2,
    hasZeroMargin: false,
    specifiers: [{ id: 'total', value: 2.5 }],
  }
  const slipCaption = { competitors: ['Lions', 'Tigers'] }
  // A complete source apart from the optional fields; the tests below spread it and replace one
  // field at a time.
  const source = { runner, market, slipCaption, sportEventId: '1', sportlineType: SportlineType.Live }

  test('is in the terms of the betting API and follows the price', () => {
    const current = shallowRef(runner)
    // Only the runner is a ref here; the other inputs are plain values, which the function accepts
    // as well.
    const item = createSlipInfoRef({ ...source, runner: current })
    expect(item.value).toMatchObject({ event: 1, market: 10, runner: 101, odds: 1.85, betline: 'LIVE', eventName: '' })
    expect(item.value).toMatchObject({ marketTypeIdentifier: 7, currentSpecifiers: { total: '2.5' } })

    // A shallowRef reports only the replacement of its value, so the price change needs a new
    // object; writing to the old one would leave the cached item in place.
    current.value = { ...runner, price: 1.9, value: '1.90' }
    expect(item.value).toMatchObject({ odds: 1.9, oddsStr: '1.90' })
  })

  test.each(['runner', 'market', 'sportEventId', 'sportlineType'])('does not exist without %s', (name) => {
    expect(createSlipListItem({ ...source, [name]: null })).toBeNull()
  })

  test('keeps every tag of the line and skips an unknown one', () => {
    // Taking the tags from the enum means that a SelectionTag added later without a matching
    // RunnerTag makes this test fail.
    const tags = Object.values(SelectionTag)
    expect(selectionTagsToRunnerTags(['NEW', ...tags])).toEqual(tags)
  })
})

describe('the selection', () => {
  // A new Pinia for each test keeps selected ids and waiting hand-overs from leaking into the next
  // one.
  beforeEach(() => void setActivePinia(createPinia()))

  test('wakes only the runner whose state changes', async () => {
    const store = useSlipSelectedEntriesStore()
    const seen: boolean[] = []
    // The effect runs at once, which records the first false. It then depends on 'a' alone, so
    // adding 'b' or 'c' does not run it again.
    watchEffect(() => seen.push(store.selectedEntriesIdsSet.has('a')))
    for (const ids of [['b'], ['b', 'a'], ['a', 'c'], []]) {
      store.setSelectedEntriesIds(ids)
      // Without this wait the four updates would merge into one run of the effect, and the steps
      // between would not be seen.
      await nextTick()
    }
    // The steps give false at the start, true when 'a' joins and false when the list empties.
    // Replacing 'b' by 'c' adds nothing, because 'a' stays in the set throughout.
    expect(seen).toEqual([false, true, false])
  })

  test('shows a hand-over once to each watcher, and only the last one of a tick', async () => {
    const store = useSlipSelectedEntriesStore()
    const onHandOver = vi.fn<(elements: readonly { id: string }[]) => void>()
    watch(() => store.runnersToRemoveFromSlip, onHandOver)
    watch(() => store.runnersToRemoveFromSlip, onHandOver)

    store.removeRunnerFromSlip('a')
    store.removeRunnerFromSlip('b')
    // The watchers have run by now, and so have both clean-ups: the first finds that 'b' has
    // replaced its list and leaves it, the second empties the queue.
    await nextTick()
    expect(store.runnersToRemoveFromSlip).toEqual([])
    // Gives the watchers another chance to run, so a call caused by the emptying would show up in
    // the count.
    await nextTick()
    expect(onHandOver.mock.calls.map(([elements]) => elements)).toEqual([[{ id: 'b' }], [{ id: 'b' }]])
  })

  test('does not lose a hand-over that comes just before the previous one is cleaned away', async () => {
    const store = useSlipSelectedEntriesStore()
    const seen: string[] = []
    watch(
      () => store.runnersToRemoveFromSlip,
      (elements) => seen.push(...elements.map(({ id }) => id)),
    )
    // This first call schedules the flush, so the callback registered next runs after the watchers
    // but before the clean-up of 'a'.
    store.removeRunnerFromSlip('replaced')
    const next = nextTick(() => store.removeRunnerFromSlip('b'))
    store.removeRunnerFromSlip('a')
    await next
    await nextTick()
    // When the clean-up of 'a' runs, the queue already holds 'b'. The comparison by identity
    // spares it, and the next flush shows it to the watcher.
    expect(seen).toEqual(['a', 'b'])
  })
})
