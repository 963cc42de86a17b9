/*
 * Checks three things about bet builders: when a runner gets the badge, when the store of suitable
 * selections keeps its sets, and how slip items are gathered into groups. The badge cases go
 * through the real store, which turns the list it is given into sets of ids that the badge then
 * searches. A fresh Pinia before each test keeps one test's list out of the next.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test } from 'vitest'
import { groupBetBuilderItems } from './groupBetBuilderItems'
import { useBetBuilderBadge } from './useBetBuilderBadge'
import { useSuitableBetBuilderStore } from './useSuitableBetBuilderStore'

const selections = (runners: number[]) => runners.map((selectionId) => ({ eventId: 1, marketId: 10, selectionId }))
/**
 * Runners 1 and 2 are the suitable ones in each case, so the cases differ only in what is
 * selected.
 */
const infoOf = (selected: number[]) => [
  { selectedSelections: selections(selected), suitableSelections: selections([1, 2]) },
]

beforeEach(() => void setActivePinia(createPinia()))

// Runner 1 alone in the slip is suitable but has no partner, so no badge. With 1 and 2 both
// selected the set has size 2 and runner 1 gets it. Runner 3 is in no suitable set.
test.each([
  { selected: [1], runner: 1, allowed: true, shown: false },
  { selected: [1], runner: 2, allowed: true, shown: true },
  { selected: [1], runner: 2, allowed: false, shown: false },
  { selected: [1, 2], runner: 1, allowed: true, shown: true },
  { selected: [1, 2], runner: 3, allowed: true, shown: false },
])('with $selected in the slip, runner $runner (allowed: $allowed) has the badge: $shown', (row) => {
  useSuitableBetBuilderStore().setSuitableBetBuilderInfo(infoOf(row.selected))
  const slipInfo = { event: 1, market: 10, runner: row.runner }
  const { doShowBetBuilderBadge } = useBetBuilderBadge({ canShowBetBuilderBadge: row.allowed, slipInfo })
  expect(doShowBetBuilderBadge.value).toBe(row.shown)
})

test('an unchanged answer leaves the sets that the runners follow alone', () => {
  const store = useSuitableBetBuilderStore()
  store.setSuitableBetBuilderInfo(infoOf([1]))
  const sets = store.betBuilderInfoSet
  store.setSuitableBetBuilderInfo(infoOf([1]))
  // Identity is compared, not content: an equal list is not assigned, so the computed sets are not
  // rebuilt.
  expect(store.betBuilderInfoSet).toBe(sets)
})

test('a bet builder gathers at its first item: by its id, or else by its event', () => {
  const plain = { eventId: 1, betBuilder: false }
  const of = (betBuilderId?: number) => ({ eventId: 1, betBuilder: true, betBuilderId })
  // The three items with id 7 meet at index 0, the two without an id at index 2, and the single
  // item with id 8 stays plain.
  expect(groupBetBuilderItems([of(7), plain, of(), of(8), of(7), of(), of(7)])).toEqual([
    { eventId: 1, items: [of(7), of(7), of(7)] },
    plain,
    { eventId: 1, items: [of(), of()] },
    of(8),
  ])
})
