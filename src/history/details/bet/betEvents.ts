/*
 * Derives two things from a bet of the history: the location of its event's page, and the event's
 * fields for analytics. Either is undefined when the bet lacks the data for it.
 */
import { BetLine } from '@/api/enums/sportline'
import type { HistoryBetItem, HistoryDetails } from '@/api/types/finance/history'
import { isRouteRegistered } from '@/routing/useAppRouter'
import type { SportlineEventFields } from '@/sportline/presentation/analytics/gtmFields'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** A virtual match has no page, and the router cannot build an address that lacks a part. */
export function getEventLocation({ betLine, eventUrl }: Pick<HistoryBetItem, 'betLine' | 'eventUrl'>) {
  const { eventId, league, region, sport, event } = eventUrl ?? {}
  if (betLine === BetLine.VSPORTS || !eventId || !league || !region || !sport || !event) return undefined
  const name = RouteName.SPORT_EVENT_DETAILS
  const params = {
    id: String(eventId),
    leagueUrlName: league,
    regionUrlName: region,
    sportFamily: sport,
    urlName: event,
  }
  // A route name that is not registered cannot be resolved, so without that page there is no
  // location.
  return isRouteRegistered(name) ? { name, params } : undefined
}

export function createGTMEventSportlineEventFieldsFromBetHistoryItem(
  bet?: HistoryDetails | null,
): SportlineEventFields | undefined {
  if (!bet?.betEventId || !bet.betLine) return undefined
  // Only a pair can be read as home and away. With any other number of parts both names are
  // undefined and `tournament_game` is empty.
  const teams = bet.betEventParts?.length === 2 ? bet.betEventParts : []
  // `Football - Spain - Cup` gives `Football`, `Spain` and `Cup`; a part that is missing becomes
  // empty text.
  const [sport = '', region = '', league = ''] = (bet.betLeague ?? '').split('-').map((part) => part.trim())
  return {
    event_id: String(bet.betEventId),
    bet_line: bet.betLine,
    team_home_name: teams[0],
    team_away_name: teams[1],
    tournament_sportline: sport,
    tournament_region: region,
    tournament_league: league,
    tournament_game: teams.join(' - '),
  }
}
