// @vitest-environment node
import { cloneDeep } from 'lodash-es'
import { expect, test } from 'vitest'
import { reuseUnchanged } from './reuseUnchanged'

// The unset member is the subtle case: both records have one member and `b` reads as undefined on
// both sides, so only asking whether the key exists tells them apart.
test.each<[string, unknown, unknown]>([
  ['a member added', { a: 1 }, { a: 1, b: 2 }],
  ['a member removed', { a: 1, b: 2 }, { a: 1 }],
  ['a member swapped for an unset one', { a: 1 }, { b: undefined }],
  ['a number turned text', { a: [1] }, { a: ['1'] }],
  ['a list turned record', { a: [] }, { a: {} }],
  ['a record turned null', { a: {} }, { a: null }],
  ['a list cut short', [{ id: 1 }, { id: 2 }], [{ id: 1 }]],
  ['a list reordered', [{ id: 1 }, { id: 2 }], [{ id: 2 }, { id: 1 }]],
])('%s is a change, and the result has the fresh content', (_, held, fresh) => {
  // Copied before the call, to show that neither argument was written to.
  const before = cloneDeep([held, fresh])
  const result = reuseUnchanged(held, fresh)
  expect(result).not.toBe(held)
  expect(result).toStrictEqual(fresh)
  expect([held, fresh]).toStrictEqual(before)
})

test('items are found again by id after others came and went', () => {
  // Event 2 moves from index 1 to index 2 and its members change order. Neither counts as a
  // change.
  const held = [
    { id: 1, tags: ['a'] },
    { id: 2, tags: ['b'] },
  ]
  expect(
    reuseUnchanged(held, [
      { id: 3, tags: ['a'] },
      { id: 4, tags: [] },
      { tags: ['b'], id: 2 },
    ])[2],
  ).toBe(held[1])
})
