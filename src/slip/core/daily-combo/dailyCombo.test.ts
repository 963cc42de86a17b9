// @vitest-environment node
import { expect, test } from 'vitest'
import { dailyComboToSlipAddGtmData, dailyComboToSlipEntries } from './dailyComboEntries'
import { useDailyComboAccumulatorBoost } from './useDailyComboAccumulatorBoost'

/**
 * Has none of the optional fields, so the first test can also show what fills their places.
 */
const entry = { event: 1, market: 10, runner: 101, odds: 1.5 }

test('the feed’s entries become items in the terms of the betting API', () => {
  const competitorsWithLogo = ['Lions', 'Tigers'].map((name, id) => ({ id, name }))
  const full = { ...entry, competitors: ['a', 'b', 'c'], competitorsWithLogo, betline: 'LIVE' }
  const total = { marketTypeIdentifier: '7', currentSpecifiers: { total: 2.5 } }
  // Three competitors do not make a pair, so the names come from the list with logos. The
  // identifier '7' turns into a number and the specifier 2.5 into a string.
  expect(dailyComboToSlipEntries({ entries: [{ ...full, ...total }, entry] })).toMatchObject([
    { competitors: ['Lions', 'Tigers'], betline: 'LIVE', marketTypeIdentifier: 7, currentSpecifiers: { total: '2.5' } },
    { ...entry, competitors: undefined, originalOdds: 1.5, originalOddsStr: '', banker: false, marketStatus: null },
  ])
})

test.each([
  [true, 'ombo filter modal'],
  [false, 'ombo popup modal'],
])('added from the modal: %s, the label is a Cyrillic Es and "%s"', (isFromModal, rest) => {
  expect(dailyComboToSlipAddGtmData({ entries: [entry] }, isFromModal)).toEqual([
    { gtmAddSourceLabel: `\u0421${rest}` },
  ])
})

// The multiplier 1.209 must read 20 and not 21, while the share 0.125 rounds up to 13. In floating
// point 0.285 * 100 falls just below 28.5, so plain rounding would give 28 instead of 29.
test.each([
  { value: 1.15, isWinBoost: false, boost: '+15%' },
  { value: 1.209, isWinBoost: false, boost: '+20%' },
  { value: 0.125, isWinBoost: true, boost: '+13%' },
  { value: 0.285, isWinBoost: true, boost: '+29%' },
  { value: null, isWinBoost: true, boost: '+0%' },
])('a boost of $value (win boost: $isWinBoost) reads $boost', ({ value, isWinBoost, boost }) => {
  expect(useDailyComboAccumulatorBoost(value, isWinBoost).formattedBoostValue.value).toEqual({ boost })
})
