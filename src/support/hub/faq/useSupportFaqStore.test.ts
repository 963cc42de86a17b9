/*
 * Checks how flat FAQ items are grouped by the names they carry.
 */
import { expect, test } from 'vitest'
import { groupFaqItems } from './useSupportFaqStore'

test('a question stands in each group that it names, and the groups in the order of their first mention', () => {
  // Item 0 names B, an empty name and A; item 1 names only A. The empty name must form no group.
  const items = [['B', '', 'A'], ['A']].map((categories, id) => ({ id, title: '', text: '', categories }))
  expect(groupFaqItems(items)).toEqual([
    { name: 'B', items: [items[0]] },
    { name: 'A', items },
  ])
})
