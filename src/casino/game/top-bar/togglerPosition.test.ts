/*
 * Covers what is accepted from storage and where a released toggle comes to rest.
 */
import { expect, test } from 'vitest'
import { setUpApp } from '@testing/setUpApp'
import { moveToggler, readTogglerPosition, restToggler, START_POSITION } from './togglerPosition'

const SIZE = { offsetWidth: 44, offsetHeight: 44 }

// A wrong side, a number stored as text and broken JSON are each refused as a whole.
test.each([
  { stored: '{"side":1,"top":100,"left":20}', isTaken: true },
  { stored: '{"side":2,"top":100,"left":20}', isTaken: false },
  { stored: '{"side":1,"top":"100","left":20}', isTaken: false },
  { stored: '{"side"', isTaken: false },
])('a stored $stored is taken: $isTaken', async ({ stored, isTaken }) => {
  await setUpApp()
  localStorage.setItem('gamesTogglePosition-7', stored)
  expect(readTogglerPosition('7')).toEqual(isTaken ? JSON.parse(stored) : undefined)
})

test('a toggle rests at the nearer edge, on the screen', () => {
  // Here the toggle is exactly centred, which still counts as left; one pixel more sends it right.
  const middle = (window.innerWidth - 44) / 2
  const release = (dx: number, dy: number) => restToggler(moveToggler(START_POSITION, dx, dy, SIZE), SIZE)
  expect(release(middle, -30)).toEqual({ side: 0, top: 0, left: 0 })
  // The 96 is the reserve of 52 plus the toggle's height of 44.
  expect(release(middle + 1, 9999)).toEqual({ side: 1, top: window.innerHeight - 96, left: window.innerWidth - 44 })
})
