import { decimal, floorToPlaces } from '@/kernel/values/decimals'

export interface Boost {
  /** A multiplier of the odds or, for a win boost, a share of the net win. */
  value: number
  isWinBoost: boolean
  /** It is a daily combo's own. */
  isCustom: boolean
}

/** A win boost leaves the odds as they are. */
export function boostOdds(odds: number, boost?: Pick<Boost, 'value' | 'isWinBoost'>): number {
  return boost && !boost.isWinBoost ? floorToPlaces(decimal(odds).times(boost.value), 2) : odds
}
