/*
 * Tells the data layer which match a customer has opened, from either the event page or the
 * statistics page. Two builders bring their different sources to one VisitPayload or to null, and
 * sendVisit passes on what is not null unless the page is being prerendered. visitSportEvent then
 * flattens the payload into the feed's keys and takes the odds from the primary market.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { GetBetlineMatchStatisticsResult } from '@/api/types/bet-line/matchStatistics'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import type { Market } from '@/sportline/data/model/market'
import { MatchPhase, type SportEventDetails } from '@/sportline/data/model/sportEvent'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

interface VisitPayload {
  eventId: string
  home: string
  homeLogo?: string | null
  away: string
  awayLogo?: string | null
  scheduled: string
  status: MatchPhase
  tournamentName: string
  sport: string
  markets: readonly Market[]
  language: string
}

export type MatchSummary = Pick<GetBetlineMatchStatisticsResult, 'id' | 'teams' | 'matchDate' | 'family'>

/**
 * Maps an event of the line to the payload. Missing competitors give empty names, so the visit is
 * still reported.
 */
export function getVisitPagePayload({
  sportlineEvent,
  language,
}: {
  sportlineEvent: SportEventDetails
  language: string
}): VisitPayload | null {
  // An outright has no home and away side to report, so its visit is not sent.
  if (sportlineEvent.isOutright) return null
  const [home, away] = sportlineEvent.competitors
  return {
    eventId: sportlineEvent.id,
    home: home?.name ?? '',
    homeLogo: home?.logo,
    away: away?.name ?? '',
    awayLogo: away?.logo,
    scheduled: new Date(sportlineEvent.kickoff).toISOString(),
    status: sportlineEvent.matchPhase,
    tournamentName: sportlineEvent.league.name,
    sport: sportlineEvent.sport.representation.family,
    markets: sportlineEvent.markets,
    language,
  }
}

/**
 * Builds the payload from match statistics, which carry no markets or tournament name: those stay
 * empty, and the phase is set to PostGame.
 */
export function getVisitStatisticsPagePayload({
  statistics,
  language,
}: {
  statistics?: MatchSummary | false | null
  language?: string
}): VisitPayload | null {
  if (!statistics || !language) return null
  const { id, teams, matchDate, family } = statistics
  const [home, away] = teams ?? []
  // Stricter than the event's builder: without an id, both names, a date and a family there is no
  // payload at all. Missing teams end here too, as the empty list above leaves both sides
  // undefined.
  if (!id || !home?.name || !away?.name || !matchDate || !family) return null
  return {
    eventId: id,
    home: home.name,
    homeLogo: home.logo,
    away: away.name,
    awayLogo: away.logo,
    scheduled: new Date(matchDate).toISOString(),
    status: MatchPhase.PostGame,
    tournamentName: '',
    sport: family,
    markets: [],
    language,
  }
}

export function visitSportEvent(payload: VisitPayload): void {
  // Without a primary market the list is empty, and all three odds are sent as empty strings.
  const odds = payload.markets.find(({ isPrimary }) => isPrimary)?.runners.map(({ value }) => value) ?? []
  // Three or more runners are read as home, draw, away. With two, the second is the away side: 1.8
  // and 2.0 become home 1.8, no draw, away 2.0.
  const [home, draw, away] = odds.length > 2 ? odds : [odds[0], undefined, odds[1]]

  // The feed expects every key, also those that the line has nothing for.
  useAnalyticsService().pushDL(CommonEvent.SPORT_EVENT, {
    sportEvent: {
      match_id: payload.eventId,
      sr_match_id: '',
      team_home_name: payload.home,
      team_home_name_short: '',
      team_home_logo: payload.homeLogo ?? '',
      team_away_name: payload.away,
      team_away_name_short: '',
      team_away_logo: payload.awayLogo ?? '',
      scheduled: payload.scheduled,
      status: payload.status,
      tournament_name: payload.tournamentName,
      sport: payload.sport,
      odds_home: home ?? '',
      odds_draw: draw ?? '',
      odds_away: away ?? '',
      language: payload.language,
    },
  })
}

/**
 * The one gate for both pages: a prerendered page has no visitor, so it must not count as a visit.
 */
function sendVisit(payload?: VisitPayload | null): void {
  if (payload && !isPrerendering()) visitSportEvent(payload)
}

export function useSportlineEventDetailsAnalytics() {
  // The store is taken at set-up, but its language is read at each send, so a later change of
  // language is reported.
  const i18n = useI18nStore()
  return {
    sendVisitPageAnalytics: (sportlineEvent?: SportEventDetails | null) =>
      sendVisit(sportlineEvent && getVisitPagePayload({ sportlineEvent, language: i18n.lang })),
    sendVisitStatisticsPageAnalytics: (statistics?: MatchSummary | false | null) =>
      sendVisit(getVisitStatisticsPagePayload({ statistics, language: i18n.lang })),
  }
}
