// @vitest-environment node
import { expect, test } from 'vitest'
import { TransferType } from '@/api/enums/bonuses'
import { floorDecimal, sumAmounts } from '@/kernel/values/decimals'
import { calcWinningAfterTax, getMaxPrize, getShownWin, getTaxAmount } from './prizes'

// Rounding goes towards minus infinity, so -1.151 becomes -1.16. In binary, 4.35 times 100 falls
// just below 435, and a plain floor would give 4.34.
test.each([
  [1.15, 1.15],
  [4.35, 4.35],
  [1.159, 1.15],
  [-1.151, -1.16],
])('%d rounds down to %d', (value, floored) => {
  expect(floorDecimal(value)).toBe(floored)
})

// Plain addition gives 0.30000000000000004.
test('a sum of stakes has no binary residue', () => {
  expect(sumAmounts([0.1, 0.2])).toBe(0.3)
})

test.each([
  { odds: 1.15, stake: 100, prize: 115 },
  { odds: 1.333, stake: 2.5, prize: 3.3325 },
  { odds: 2.5, stake: 0, prize: 0 },
  { odds: 2.5, stake: 10, transferType: TransferType.WIN, prize: 15 },
  { odds: 2.5, stake: 10, transferType: TransferType.BONUS, prize: 10 },
  { odds: 2.5, stake: 10, transferType: TransferType.WIN_PLUS_BONUS, prize: 25 },
])('$stake at $odds with freebet $transferType pays $prize', ({ odds, stake, transferType, prize }) => {
  // Rows without a transfer type leave this undefined, so the prize is simply odds times stake.
  const currentFreeBet = transferType && { transferType, amount: stake }
  expect(getMaxPrize({ totalOdds: odds, selectedStakeValue: stake, currentFreeBet })).toBe(prize)
})

// In the third row the profit is 5 - 10 = -5, so 20 % of it is -1 and the rest rises to 6.
test.each([
  { stake: 10, winValue: 30, taxPercent: 20, tax: 4, rest: 26 },
  { stake: 1, winValue: 4.3, taxPercent: 10, tax: 0.33, rest: 3.97 },
  { stake: 10, winValue: 5, taxPercent: 20, tax: -1, rest: 6 },
  { stake: 10, winValue: 30, taxPercent: null, tax: 0, rest: 30 },
])('$taxPercent % on a win of $winValue from $stake takes $tax', ({ tax, rest, ...win }) => {
  expect([getTaxAmount(win), calcWinningAfterTax(win)]).toEqual([tax, rest])
})

// In the last row 12.345 is cut to 12.34. The tax on 2.34 is 0.234, the remaining 12.106 is cut to
// 12.10, and the tax shown is the difference, 0.24.
test.each([
  { maxPrize: 61.4375, stake: 25, win: 61.43, tax: 0 },
  { maxPrize: 10.109, stake: 5, boostPercent: 0.1, win: 10.61, tax: 0 },
  { maxPrize: 12.345, stake: 10, taxPercent: 10, win: 12.1, tax: 0.24 },
])('of $maxPrize with a boost of $boostPercent and $taxPercent % tax, $win is shown', ({ win, tax, ...bet }) => {
  expect(getShownWin(bet)).toEqual({ win, tax })
})
