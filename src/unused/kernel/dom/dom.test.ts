/*
 * Checks the text that translate3dReplace builds and the addresses that openUrl hands to a spied
 * window.open, so no real window opens.
 */
import { expect, test, vi } from 'vitest'
import { openUrl } from './openUrl'
import { translate3dReplace } from './translate3dReplace'

// x and z are not passed, so those offsets must come from the old transform. 'none' holds no
// numbers and comes back unchanged.
test.each([
  { transform: 'translate3d(-10px, 20px, 0px)', y: 0, result: 'translate3d(-10px, 0px, 0px)' },
  { transform: 'translate3d(-10.5px, 20px, 3px)', y: '5%', result: 'translate3d(-10.5px, 5%, 3px)' },
  { transform: 'none', y: 1, result: 'none' },
  { transform: undefined, y: 1, result: '' },
])('$transform with y = $y becomes "$result"', ({ transform, y, result }) => {
  expect(translate3dReplace(transform, undefined, y)).toBe(result)
})

// The first address already has a query, so its parameter is joined with '&', and the second gets
// '?'.
test('openUrl adds encoded parameters to the query that is there', () => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null)
  openUrl('https://a.test/?a=1', undefined, { text: 'x & y' })
  openUrl('https://a.test/', '_system', { b: '2' })
  expect(open.mock.calls).toEqual([
    ['https://a.test/?a=1&text=x+%26+y', '_blank'],
    ['https://a.test/?b=2', '_system'],
  ])
})
