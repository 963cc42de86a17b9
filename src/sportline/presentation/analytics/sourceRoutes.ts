/*
 * Decides under which screen a bet is reported, judging by the current route and the name of the
 * previous one. The functions are pure: the stores hold the state, call them on each change of
 * route and keep what they return. One line of logic follows the path from the home page through a
 * league list into an event page. The other works out the label of the event page that is open.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { BetAddLabel } from '@/slip/core/analytics/addSource'
import { CustomFilter } from '@/sportline/data/model/CustomFilter'
import { RouteName } from '@/vocabulary/routes/routeNames'

export type SourceRoute = Pick<RouteLocationNormalized, 'name' | 'params' | 'meta'> | null | undefined

/**
 * Typed as unknown so that includes accepts any route name, also undefined or a symbol.
 */
const LEAGUE_LIST_ROUTES: readonly unknown[] = [
  RouteName.SPORTLINE_PREMATCH_EVENTS,
  RouteName.SPORTLINE_TOP_LEAGUE,
  RouteName.SPORT_REGION,
  RouteName.SPORT_LEAGUE,
]

export function isLeagueListRoute(routeName: unknown): boolean {
  return LEAGUE_LIST_ROUTES.includes(routeName)
}

/** The sports page while it lists the favourites or the highest odds. */
export function isSportsCustomFilterRoute(route: SourceRoute): boolean {
  if (route?.name !== RouteName.SPORTLINE_PREMATCH_EVENTS) return false
  // The param may be a string, an array or undefined. Wrapping and flattening covers all three:
  // 'a' gives 'a', ['a', 'b'] gives 'a', and undefined stays undefined and matches no filter.
  const family = [route.params.family].flat()[0]?.toLowerCase()
  return [CustomFilter.Favorites, CustomFilter.ZeroMargin].some((filter) => filter.toLowerCase() === family)
}

export function getBetEventLabelRelatedToPreviousRoute(label: BetAddLabel, previousRouteName?: string): BetAddLabel {
  if (isLeagueListRoute(previousRouteName)) return BetAddLabel.LEAGUE_LIST
  if (previousRouteName === RouteName.SPORTLINE_LIVE_EVENTS) return BetAddLabel.LIVE_PAGE
  // The given label survives only when the previous route is none of the known screens, or when
  // there was none.
  return previousRouteName === RouteName.HOME ? BetAddLabel.HOME_PAGE : label
}

/** Holds from a league link of the home page, through that league's list, into one event page. */
export function isFromHomePageLeagueNavigation(
  wasFromHome: boolean,
  currentRoute: SourceRoute,
  previousRouteName?: string,
): boolean {
  // Coming from the home page decides the flag afresh, whatever it was. Home to SPORT_LEAGUE gives
  // true; home straight to an event page gives false.
  if (previousRouteName === RouteName.HOME) {
    return isLeagueListRoute(currentRoute?.name) && !isSportsCustomFilterRoute(currentRoute)
  }
  // Keeps the flag for one step only, from the list into an event page. The next change has the
  // event page as its previous route, so the flag falls back to false, as it does when moving from
  // one list to another.
  return wasFromHome && isLeagueListRoute(previousRouteName) && currentRoute?.name === RouteName.SPORT_EVENT_DETAILS
}

export function resolveBetAddLabel(label: BetAddLabel, isFromHomePageLeague: boolean): BetAddLabel {
  // Only LEAGUE_LIST is replaced; other labels pass unchanged even while the flag is set.
  return isFromHomePageLeague && label === BetAddLabel.LEAGUE_LIST ? BetAddLabel.TOP_LEAGUE_FROM_HOME : label
}

export interface EventDetailsSource {
  /** The event whose page is open. */
  eventId?: string
  betAddLabel: BetAddLabel
}

export function getNextEventDetailsSource(
  current: EventDetailsSource,
  route: SourceRoute,
  previousRouteName?: string,
  pendingLabel?: BetAddLabel,
): EventDetailsSource {
  if (route?.name !== RouteName.SPORT_EVENT_DETAILS) {
    // A modal page lies over the event page, and closing it leads back there.
    return route?.meta.hasTopBar ? current : { ...current, eventId: undefined }
  }
  // Turned into a string so that the comparison with the stored id is between texts.
  const eventId = String(route.params.id)
  // A pending label wins even when the same event is still open, so this check must stay ahead of
  // the id comparison.
  if (pendingLabel) return { eventId, betAddLabel: pendingLabel }
  // A change of route within the same event keeps its label; otherwise the previous route, now the
  // event page itself, would reset it to EVENT_DETAILS.
  if (eventId === current.eventId) return current
  return { eventId, betAddLabel: getBetEventLabelRelatedToPreviousRoute(BetAddLabel.EVENT_DETAILS, previousRouteName) }
}
