import type { SlipEntry } from '@/api/types/bets/slip'
import type { BoostSetting } from './boostSteps'

/** The highest step that so many selections reach. */
export function getCurrentAccumulatorBoostSetting(count = 0, settings: readonly BoostSetting[] = []) {
  return settings.filter((setting) => setting.count <= count).pop()
}

export function getNextAccumulatorBoostSetting(count: number, settings: readonly BoostSetting[]) {
  return settings.find((setting) => setting.count > count)
}

/** An entry qualifies when its present odds are at or above the minimum. */
export function getSatisfyingBoostSettingsEventsCount({
  combinedSlipEntries,
  minOdds,
  onlyPrimaryMarkets,
}: {
  combinedSlipEntries: readonly Pick<SlipEntry, 'odds' | 'isPrimaryMarket'>[]
  minOdds: number
  onlyPrimaryMarkets: boolean
}): number {
  return combinedSlipEntries.filter(
    ({ odds, isPrimaryMarket }) => odds >= minOdds && (isPrimaryMarket || !onlyPrimaryMarkets),
  ).length
}
