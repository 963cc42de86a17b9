import type { SlipEntry } from '@/api/types/bets/slip'
import { decimal, floorToPlaces, sumAmounts } from '@/kernel/values/decimals'
import type { CombinedSlipEntry } from '@/slip/core/list/combinedSlipEntry'
import { getMaxPrize, getShownWin } from '@/slip/core/money/prizes'
import { getSafeStakeValue } from '@/slip/core/stake/stakeValue'

/** The singles that would be placed, and how they are staked. */
export interface StakedSingles {
  singles: readonly CombinedSlipEntry[]
  /** The one stake for all; null when each has its own. */
  commonStake: number | null
  taxPercent?: number | null
}

/** With one of these, every other outcome of its line has lost. */
const SOLE_WINNERS: readonly string[] = ['HOME', 'DRAW', 'AWAY', 'OVER', 'UNDER', 'ODD', 'EVEN', 'YES', 'NO']

/** The bets that can win together, and pay most. */
export function getJointWinners<Bet extends { entry?: SlipEntry; win: number }>(bets: readonly Bet[]): Bet[] {
  const winners = new Map<unknown, Bet>()
  for (const bet of bets) {
    const { event, market, currentSpecifiers, runnerTags } = bet.entry ?? {}
    const line = SOLE_WINNERS.includes(runnerTags?.join() ?? '')
      ? JSON.stringify([event, market, currentSpecifiers])
      : bet
    if (bet.win >= (winners.get(line)?.win ?? 0)) winners.set(line, bet)
  }
  return [...winners.values()]
}

function getBets({ singles, commonStake, taxPercent }: StakedSingles) {
  return singles.map((entry) => {
    const { odds, metaInfo } = entry
    const stake = commonStake ?? getSafeStakeValue(metaInfo?.stakeValue)
    const maxPrize = getMaxPrize({ totalOdds: odds, selectedStakeValue: stake })
    return { entry, stake, ...getShownWin({ maxPrize, stake, taxPercent }) }
  })
}

export function getMultiSinglesTotalPrice(staked: StakedSingles): number {
  return sumAmounts(getBets(staked).map(({ stake }) => stake))
}

/** The most that can be paid out, after tax. */
export function getMultiSinglesTotalWin(staked: StakedSingles): number {
  return sumAmounts(getJointWinners(getBets(staked)).map(({ win }) => win))
}

export function getMultiSinglesTotalTax(staked: StakedSingles): number {
  return sumAmounts(getJointWinners(getBets(staked)).map(({ tax }) => tax))
}

export function getMultiSinglesCommonMinStake(singles: readonly CombinedSlipEntry[]): number | null {
  const limits = singles.flatMap(({ metaInfo }) => metaInfo?.minStake || [])
  return limits.length > 0 ? Math.max(...limits) : null
}

export function getMultiSinglesCommonMaxStake(singles: readonly CombinedSlipEntry[]): number | null {
  const limits = singles.flatMap(({ metaInfo }) => metaInfo?.maxStake || [])
  return limits.length > 0 ? Math.min(...limits) : null
}

/** The amount of the "max" chip: the highest stake that is allowed and can be paid for every bet. 0 when unknown. */
export function getMaxAvailableFastBetValue({
  maxStake,
  balance,
  betCount,
}: {
  maxStake: number | null
  /** Null for a guest. */
  balance: number | null
  /** How many bets the stake is paid for. */
  betCount: number
}): number {
  if (balance === null) return maxStake ?? 0
  const affordable = Math.max(0, floorToPlaces(decimal(balance).div(Math.max(1, betCount)), 2))
  return maxStake ? Math.min(maxStake, affordable) : affordable
}
