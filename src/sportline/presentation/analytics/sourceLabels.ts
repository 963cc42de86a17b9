import { computed, provide, toValue } from 'vue'
import { BetAddLabel } from '@/slip/core/analytics/addSource'
import { useSlipGtmStore } from '@/slip/core/analytics/useSlipGtmStore'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { gtmSourceLabelKey } from './betSource'
import { resolveBetAddLabel } from './sourceRoutes'
import { useSportlineEventDetailsSourceStore, useSportlineLeagueFromHomeSourceStore } from './sourceStores'

/** Names the screen for the bets that are added from the runners below. */
export function useProvideGtmSourceLabel(label: OptionalSource<BetAddLabel>): void {
  const fromHome = useSportlineLeagueFromHomeSourceStore()
  const resolvedLabel = computed(() => {
    const ownLabel = toValue(label)
    return ownLabel ? resolveBetAddLabel(ownLabel, fromHome.isFromHomePageLeague) : undefined
  })
  provide(gtmSourceLabelKey, resolvedLabel)
}

/** The event page reports its bets under the screen that led to it. */
export function useProvideDetailPageBetAddLabel(): void {
  const source = useSportlineEventDetailsSourceStore()
  useProvideGtmSourceLabel(() => source.betAddLabel)
}

/** While the custom label is set, the slip reports it in place of a runner's own. */
export function useCustomGtmAddSourceLabel() {
  const { setCustomGtmAddSourceLabel } = useSlipGtmStore()
  return {
    setCustomLabelForLeagueEventsCarousel: () => setCustomGtmAddSourceLabel(BetAddLabel.WIDGET),
    clearCustomLabel: () => setCustomGtmAddSourceLabel(null),
  }
}
