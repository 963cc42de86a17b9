/*
 * Reads queries into overrides, without a router, and checks the gift states that the forced days
 * lead to.
 */
import { expect, test } from 'vitest'
import { getAdventMapGiftState } from '@/gamification/games/advent/store/dayStates'
import { readDevOverride } from './useAdventMapDevOverride'

test('the query forces a day, and other values force nothing', () => {
  const { forcedPacks = [] } = readDevOverride({ 'advent-day': '6', 'advent-collected': '1' })
  const states = forcedPacks.slice(0, 7).map(getAdventMapGiftState)
  // Days 1 to 5 are past and follow the pattern of flags, day 6 is today, and day 7 is still to
  // come.
  expect(states.join(' ')).toBe('collected missed missed missed collected collected upcoming')
  // `toEqual` passes over keys that are `undefined`, so only `isGameFast` has to be named.
  expect(readDevOverride({ 'advent-day': '32', 'advent-view': 'loading' })).toEqual({ isGameFast: false })
})
