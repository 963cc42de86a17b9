/*
 * Checks which notifications are left when stacks are reduced to one member each, with two stacks
 * and two entries that belong to none.
 */
import { expect, test } from 'vitest'
import { getLatestInStacks } from './getLatestInStacks'

test('each stack keeps its newest, on a tie the first, and those without a stack all stay', () => {
  // In stack a, timestamp 3 beats 1, and the later entry with 3 does not replace the earlier one.
  // Comparing the ids as a list also proves that the order stays.
  const list = [
    { id: 'old', stackId: 'a', timestamp: 1 },
    { id: 'alone', timestamp: 0 },
    { id: 'newest', stackId: 'a', timestamp: 3 },
    { id: 'tie', stackId: 'a', timestamp: 3 },
    { id: 'other', stackId: 'b', timestamp: 2 },
    { id: 'alone too', timestamp: 0 },
  ]
  expect(getLatestInStacks(list).map(({ id }) => id)).toEqual(['alone', 'newest', 'other', 'alone too'])
})
