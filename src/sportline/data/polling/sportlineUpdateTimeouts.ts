import { computed } from 'vue'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import { useModuleTimeout } from '@/stores/sync/useModuleTimeout'
import { UpdateSportlineTimeoutName as Name } from './UpdateSportlineTimeoutName'

/** The line's general period, in milliseconds. */
export function useDefaultSportlineUpdateTimeout() {
  const settings = useSportlineSettingsStore()
  return computed(() => settings.sportLineUpdateInterval)
}

/** The period that the site configuration sets for the timer, else the line's general one. */
export function useSportlineUpdateTimeout({ name }: { name: Name }) {
  return useModuleTimeout(name, useDefaultSportlineUpdateTimeout())
}

export const useCountSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.Count })
export const useZeroMarginSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.ZeroMargin })
export const useTopSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.Top })
export const useTopZeroMarginSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.TopZeroMargin })
export const useTopLeaguesSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.TopLeagues })
export const useEventSubscriptionSportlineUpdateTimeout = () =>
  useSportlineUpdateTimeout({ name: Name.EventSubscription })
export const useStreamEventsIdsSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.StreamEventsIds })
export const useSportsSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.Sports })
export const useNavigationSportsSportlineUpdateTimeout = () =>
  useSportlineUpdateTimeout({ name: Name.NavigationSports })
export const useCybersportRegionsSportlineUpdateTimeout = () =>
  useSportlineUpdateTimeout({ name: Name.CybersportRegions })
export const useFavoriteLeaguesSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.FavoriteLeagues })
export const useFavoriteEventsSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.FavoriteEvents })
export const useFavoriteMarketsSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.FavoriteMarkets })
export const useRegionEventsSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.RegionEvents })
export const useLeagueEventsSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.LeagueEvents })
export const useLeagueTopMatchesSportlineUpdateTimeout = () =>
  useSportlineUpdateTimeout({ name: Name.LeagueTopMatches })
export const useEventDetailsSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.EventDetails })
export const useRelatedEventsSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.EventRelatedEvents })
