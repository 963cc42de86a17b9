/*
 * Gives the polls of single pages and lists their update periods, one hook for each timer name.
 * The hooks hold no state: each passes its name on, and the period configured for that name is
 * used, or the line's general one when there is none.
 */
import { UpdateSportlineTimeoutName as Name } from './UpdateSportlineTimeoutName'
import { useSportlineUpdateTimeout } from './sportlineUpdateTimeouts'

export const useZeroMarginSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.ZeroMargin })
/**
 * The top list has a name apart from the full zero-margin list, so the two can be given different
 * periods.
 */
export const useTopZeroMarginSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.TopZeroMargin })
export const useTopLeaguesSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.TopLeagues })
export const useEventSubscriptionSportlineUpdateTimeout = () =>
  useSportlineUpdateTimeout({ name: Name.EventSubscription })
export const useSportsSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.Sports })
/**
 * Configuring Sports does not change this poll, which goes by its own name.
 */
export const useNavigationSportsSportlineUpdateTimeout = () =>
  useSportlineUpdateTimeout({ name: Name.NavigationSports })
export const useCybersportRegionsSportlineUpdateTimeout = () =>
  useSportlineUpdateTimeout({ name: Name.CybersportRegions })
export const useFavoriteMarketsSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.FavoriteMarkets })
export const useRegionEventsSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.RegionEvents })
export const useLeagueEventsSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.LeagueEvents })
export const useLeagueTopMatchesSportlineUpdateTimeout = () =>
  useSportlineUpdateTimeout({ name: Name.LeagueTopMatches })
export const useEventDetailsSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.EventDetails })
/**
 * The timer's name differs from the hook's: a period takes effect here only when set for
 * EventRelatedEvents.
 */
export const useRelatedEventsSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.EventRelatedEvents })
