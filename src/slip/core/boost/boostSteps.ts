import { logger } from '@/kernel/logging/logger'
import { getAccumulatorBoostPercentage } from './boostPercentages'

/** One step of the accumulator boost. */
export interface BoostSetting {
  /** How many qualifying selections earn it. */
  count: number
  /** A multiplier of the odds (1.05) or, for a win boost, a share of the net win (0.05). */
  boost: number
}

/** Sorts the list itself, by ascending count. The functions below expect that order. */
export function getSortedBoostSettings(settings: BoostSetting[]): BoostSetting[] {
  return settings.sort((first, second) => {
    if (first.count === second.count)
      logger.error('Accumulator boost settings are incorrect, duplicate items with same count')
    return first.count - second.count
  })
}

/** A boost as the slip shows it: a win boost stays a fraction, a multiplier becomes whole per cent. */
export function getShownBoost(boost: number, isWinBoost: boolean): number {
  return isWinBoost ? boost : getAccumulatorBoostPercentage(boost)
}

export function getAccumulatorBoostValues({
  sortedSettings,
  isWinBoost,
}: {
  sortedSettings: readonly BoostSetting[]
  isWinBoost: boolean
}) {
  const [first, last] = [sortedSettings.at(0), sortedSettings.at(-1)]
  return {
    minCount: first?.count ?? 0,
    maxCount: last?.count ?? 0,
    minBoost: getShownBoost(first?.boost ?? 0, isWinBoost),
    maxBoost: getShownBoost(last?.boost ?? 0, isWinBoost),
  }
}
