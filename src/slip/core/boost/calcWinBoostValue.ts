import { decimal } from '@/kernel/values/decimals'

/** The extra win. `boostPercent` is a fraction, 0.05 for 5 %. */
export function calcWinBoostValue({
  winValue,
  stake,
  boostPercent,
}: {
  winValue: number
  stake: number
  boostPercent: number
}): number {
  return decimal(winValue).minus(decimal(stake)).times(decimal(boostPercent)).toNumber()
}
