/*
 * Defines the record behind one row of a daily combo and the two conversions around it: from the
 * wire entry to the record, and from the record to analytics fields. The first fills the gaps of
 * the wire entry, so that a row can read its texts without null checks. The second refuses a
 * record that lacks what a report needs.
 */
import { ServerDate } from '@/kernel/time/ServerDate'
import type {
  DailyComboCompetitorResponse,
  DailyComboSlipEntryResponse,
} from '@/sportline/data/wire/dailyComboResponse'
import type { SportlineEventFields } from '@/sportline/presentation/analytics/gtmFields'

/** One selection of a daily combo, as its row shows it. */
export interface SelectionEntryData {
  event: number
  eventName: string
  sportName: string
  regionName: string
  leagueName: string
  marketName: string
  runnerName: string
  urlName: string
  regionUrlName: string
  leagueUrlName: string
  family: string
  betline?: string
  odds: number
  oddsStr: string
  /**
   * It is 0 when no kickoff was sent, so 0 must be read as unknown and not as a time.
   */
  kickoff: number
  zeroMargin?: boolean
  teamLogos?: readonly DailyComboCompetitorResponse[]
  /** All selections of the combo are of one event. */
  isSingleEvent: boolean
  /** As of the moment when the record was made. */
  isLive: boolean
}

export interface HeaderTeam {
  name: string
  logoUrl?: string
  score: string
}

/**
 * Missing texts become empty strings, but a missing betline becomes undefined. The live flag tests
 * that there is a kickoff before it compares: a null or 0 would otherwise count as long past and
 * make the entry live.
 */
export function mapSlipEntryToSelectionEntry(
  entry: DailyComboSlipEntryResponse,
  isSingleEvent: boolean,
): SelectionEntryData {
  return {
    event: entry.event,
    eventName: entry.eventName ?? '',
    sportName: entry.sportName ?? '',
    regionName: entry.regionName ?? '',
    leagueName: entry.leagueName ?? '',
    marketName: entry.marketName ?? '',
    runnerName: entry.runnerName ?? '',
    urlName: entry.urlName ?? '',
    regionUrlName: entry.regionUrlName ?? '',
    leagueUrlName: entry.leagueUrlName ?? '',
    family: entry.family ?? '',
    betline: entry.betline ?? undefined,
    odds: entry.odds,
    oddsStr: entry.oddsStr ?? '',
    kickoff: entry.kickoff ?? 0,
    zeroMargin: entry.zeroMargin,
    teamLogos: entry.competitorsWithLogo,
    isSingleEvent,
    isLive: !!entry.kickoff && entry.kickoff <= ServerDate.now(),
  }
}

/** A combo's events need not be in the line's cache, so their reports carry ready fields. */
export function createGTMEventSportlineEventFieldsFromSelectionEntry(
  entry?: SelectionEntryData | null,
): SportlineEventFields | undefined {
  // Without a betline or an event name there is no report. Below, the teams are told apart by
  // position alone: the first competitor is home and the second away, and a shorter list leaves
  // the name undefined.
  if (!entry?.betline || !entry.eventName) return undefined
  return {
    event_id: String(entry.event),
    bet_line: entry.betline,
    team_home_name: entry.teamLogos?.[0]?.name,
    team_away_name: entry.teamLogos?.[1]?.name,
    tournament_sportline: entry.sportName,
    tournament_region: entry.regionName,
    tournament_league: entry.leagueName,
    tournament_league_id: undefined,
    tournament_game: entry.eventName,
  }
}
