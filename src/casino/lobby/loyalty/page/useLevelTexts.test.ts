/*
 * Checks which reward rows a level yields and in what order. Each case gives only some fields of a
 * level, and the expected names tell whether a row has a button or a badge.
 */
import { expect, test } from 'vitest'
import { setUpCasino } from '@testing/casino/setUpCasino'
import { useLevelTexts } from './useLevelTexts'

/**
 * Available spins bring no button until a game's id is added.
 */
const SPINS = { freespinCount: 5, freespinAvailable: true }

test.each([
  { level: { multiplier: 0, bonusAmount: null }, rows: [] },
  { level: { bonusPointsCount: 5, bonusAmount: 2, multiplier: 2 }, rows: ['multiplier', 'bonus', 'points'] },
  { level: SPINS, rows: ['freespins'] },
  { level: { ...SPINS, freespinGameId: '1' }, rows: ['freespins button'] },
  { level: { freespinCount: 5, freespinSpent: true }, rows: ['freespins badge'] },
])('the rewards $level have the rows $rows', async ({ level, rows }) => {
  await setUpCasino()
  const shown = useLevelTexts().getRewardRows(level)
  expect(shown.map(({ type, button, badge }) => type + (button ? ' button' : '') + (badge ? ' badge' : ''))).toEqual(
    rows,
  )
})
