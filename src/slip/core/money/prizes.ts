import { TransferType } from '@/api/enums/bonuses'
import type { FreeBet } from '@/api/types/bets/slip'
import { decimal, floorDecimal, sumAmounts } from '@/kernel/values/decimals'
import { calcWinBoostValue } from '@/slip/core/boost/calcWinBoostValue'

type FreeBetPayout = Pick<FreeBet, 'transferType' | 'amount'>

interface TaxedWin {
  stake: number
  /** The payout before tax, stake included. */
  winValue: number
  taxPercent?: number | null
}

export function getFreebetMaxPrize({ transferType, amount }: FreeBetPayout, odds: number): number {
  const payout = decimal(odds).times(decimal(amount))
  switch (transferType) {
    case TransferType.WIN:
      return payout.minus(decimal(amount)).toNumber()
    case TransferType.BONUS:
      return amount
    case TransferType.WIN_PLUS_BONUS:
      return payout.toNumber()
    default:
      return 0
  }
}

/** The payout if the bet wins, not rounded. */
export function getMaxPrize({
  totalOdds,
  selectedStakeValue,
  currentFreeBet,
}: {
  totalOdds?: number | null
  selectedStakeValue?: number | null
  currentFreeBet?: FreeBetPayout | null
}): number {
  if (!totalOdds || !selectedStakeValue) return 0
  if (currentFreeBet) return getFreebetMaxPrize(currentFreeBet, totalOdds)
  return decimal(totalOdds).times(decimal(selectedStakeValue)).toNumber()
}

function taxOnProfit({ stake, winValue, taxPercent }: TaxedWin) {
  const profit = decimal(winValue).minus(decimal(stake))
  return profit.times(decimal(taxPercent ?? 0)).div(100)
}

/** Only the profit is taxed. A payout below the stake gives a negative amount. */
export function getTaxAmount(win: TaxedWin): number {
  return taxOnProfit(win).toNumber()
}

export function calcWinningAfterTax(win: TaxedWin): number {
  return decimal(win.winValue).minus(taxOnProfit(win)).toNumber()
}

/** What the books pay for a bet that wins, and the tax on it. They cut each amount to cents, so nothing is rounded up. */
export function getShownWin({
  maxPrize,
  stake,
  boostPercent,
  taxPercent,
}: {
  /** The payout without a boost of the win, not rounded. */
  maxPrize: number
  stake: number
  /** A fraction, as for `calcWinBoostValue`. */
  boostPercent?: number | null
  taxPercent?: number | null
}): { win: number; tax: number } {
  const prize = floorDecimal(maxPrize)
  const winBoost = floorDecimal(calcWinBoostValue({ winValue: prize, stake, boostPercent: boostPercent ?? 0 }))
  const winValue = sumAmounts([prize, winBoost])
  const win = floorDecimal(calcWinningAfterTax({ stake, winValue, taxPercent }))
  return { win, tax: sumAmounts([winValue, -win]) }
}
