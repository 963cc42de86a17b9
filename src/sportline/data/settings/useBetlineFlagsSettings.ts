/*
 * Puts together the flag lists for requests to the line. The default list follows the site
 * configuration and the odds format in force, while those for search and sports are fixed.
 */
import { computed, toValue } from 'vue'
import { computedByContent } from '@/sportline/data/answers/computedByContent'
import { BetlineFlag } from '@/sportline/data/wire/betline'
import { type SportlineBlockSource } from './settingSources'
import { useIsAmericanOdds } from './useOddsSettings'

type Flags = readonly BetlineFlag[]

/** The flags that the line's requests carry. */
export function useBetlineFlagsSettings({ sportlineBlock }: SportlineBlockSource) {
  const { isAmericanOdds } = useIsAmericanOdds()

  // Compared by content, so a configuration change that leaves the flags alike does not set off
  // whatever depends on them.
  const defaultRestApiFlags = computedByContent((): Flags => {
    const block = toValue(sportlineBlock)
    // The order of the pushes is the order in the request. With no block, these four remain, plus
    // the American flag if those odds are in force.
    const flags = [
      BetlineFlag.RegionFullInfo,
      BetlineFlag.UrlNamesV2,
      BetlineFlag.OutrightNameV2,
      BetlineFlag.CompetitorNameList,
    ]
    if (block?.cmsMainMarketsUsageEnabled) flags.push(BetlineFlag.UseSportMarketTypesForMainMarkets)
    if (block?.runnersCountDisplayEnabled) flags.push(BetlineFlag.UseRunnersCount)
    if (block?.doRemoveDuplicateEvents) flags.push(BetlineFlag.NoDuplicate)
    if (isAmericanOdds.value) flags.push(BetlineFlag.AmericanOddsType)
    if (block?.marketSubgroupsStatusEnabled) flags.push(BetlineFlag.CmsMarketGrouping)
    return flags
  })

  return {
    defaultRestApiFlags,
    searchRestApiFlags: computed((): Flags => [BetlineFlag.RegionFullInfo, BetlineFlag.UrlNamesV2]),
    sportsRestApiFlags: computed((): Flags => [BetlineFlag.UrlNamesV2]),
  }
}
