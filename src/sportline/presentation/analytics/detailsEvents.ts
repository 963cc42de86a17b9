/*
 * Builds and sends the analytics records for what a user does on the page of an event or a league.
 * Reports come in pairs, a `create` function that makes the record and a `send` function that
 * pushes it. Most pairs are made by the factories for action buttons, with a lookup that fills in
 * the event or the league. Where that lookup can fail, the record may be undefined, and the sender
 * hands it on with a name and its input for the log.
 */
import { actionButtonSportlineMetricEvent } from '@/vocabulary/analytics/sportlineMetricEvents'
import { addToFavoriteMarketSportlineMetricEvent } from '@/vocabulary/analytics/sportlinePageMetricEvents'
import { defineActionRecord, defineTapSender, defineTextTapSender } from './actionButtons'
import { type EventData, getFavoriteStatus, type GTMRecord, withEventFields, withLeagueFields } from './gtmFields'
import {
  addToFavoriteMarketGTMEventAction,
  eventStatisticExpandActionButtonGTMEventAction,
  eventStatisticsActionButtonGTMEventAction,
  eventToolbarActionButtonGTMEventAction,
  leagueStatisticExpandActionButtonGTMEventAction,
  leagueSwitcherActionButtonGTMEventAction,
  listAddToFavoriteMarketGTMEventLabel,
  marketTabsActionButtonGTMEventAction,
  streamFullscreenActionButtonGTMEventAction,
} from './pageGtmTexts'
import { pushBuiltRecord, pushRecord } from './pushRecord'

// What happens on the page of an event or a league.

export function createAddMarketToFavoriteGTMEvent(data: EventData, marketName: string, isFavorite: boolean) {
  // This one has its own event name instead of the shared action button event, so it is built by
  // hand and not by `defineActionRecord`.
  return withEventFields(data, {
    event: addToFavoriteMarketSportlineMetricEvent,
    event_action: addToFavoriteMarketGTMEventAction,
    event_label: listAddToFavoriteMarketGTMEventLabel,
    tournament_market_name: marketName,
    status: getFavoriteStatus(isFavorite),
  })
}

export function sendChangeFavoriteMarketState(data: EventData, marketName: string, isFavorite: boolean): void {
  const record = createAddMarketToFavoriteGTMEvent(data, marketName, isFavorite)
  // The arguments go along so that a log entry about a missing record shows which call it came
  // from.
  pushBuiltRecord('AddToFavoriteMarketGTMEvent', record, { data, marketName, isFavorite })
}

/**
 * The plain tap sender passes no text to this builder, and the record then has no `click_text`
 * key.
 */
export const createEventStatisticsActionButtonEventGTMEvent = defineActionRecord(
  withEventFields,
  eventStatisticsActionButtonGTMEventAction,
)
/**
 * The name serves the log, not the record, so it should stay distinct for each report.
 */
export const sendEventStatisticsClick = defineTapSender(
  'EventStatisticsActionButtonEventGTMEvent',
  createEventStatisticsActionButtonEventGTMEvent,
)

export const createEventStatisticsExpandActionButtonEventGTMEvent = defineActionRecord(
  withEventFields,
  eventStatisticExpandActionButtonGTMEventAction,
)
/**
 * The text sender takes the text in an object: `{ clickText: 'Table' }` becomes `click_text:
 * 'Table'`. An empty text is still reported, because the builder leaves out undefined only.
 */
export const sendEventStatisticsExpandClick = defineTextTapSender(
  'EventStatisticExpandActionButtonEventGTMEvent',
  createEventStatisticsExpandActionButtonEventGTMEvent,
)

/**
 * The keys must be present with undefined as their value, since a key that is left out overwrites
 * nothing in the data layer.
 */
export const createLeagueStatisticsExpandActionButtonEventGTMEvent = defineActionRecord(
  withLeagueFields,
  leagueStatisticExpandActionButtonGTMEventAction,
  // The data layer would otherwise keep these from the last entry about an event.
  { team_home_name: undefined, team_away_name: undefined, event_id: undefined, tournament_game: undefined },
)
export const sendLeagueStatisticsExpandClick = defineTextTapSender(
  'LeagueStatisticExpandActionButtonEventGTMEvent',
  createLeagueStatisticsExpandActionButtonEventGTMEvent,
)

/**
 * The data given to this builder identifies a league, so an event's id must not be passed here.
 */
export const createLeagueSwitcherActionButtonEventGTMEvent = defineActionRecord(
  withLeagueFields,
  leagueSwitcherActionButtonGTMEventAction,
)
export const sendLeagueSwitcherClick = defineTextTapSender(
  'LeagueSwitcherActionButtonEventGTMEvent',
  createLeagueSwitcherActionButtonEventGTMEvent,
)

export const createEventToolbarActionButtonEventGTMEvent = defineActionRecord(
  withEventFields,
  eventToolbarActionButtonGTMEventAction,
)
export const sendEventToolbarClick = defineTapSender(
  'EventToolbarActionButtonEventGTMEvent',
  createEventToolbarActionButtonEventGTMEvent,
)

export const createMarketTabsActionButtonEventGTMEvent = defineActionRecord(
  withEventFields,
  marketTabsActionButtonGTMEventAction,
)
/**
 * A call with '1' and 'Goals' looks up event 1 and reports the tab's text as `click_text`.
 */
export const sendMarketTabsClick = defineTextTapSender(
  'MarketTabsActionButtonEventGTMEvent',
  createMarketTabsActionButtonEventGTMEvent,
)

/**
 * The caller supplies the tournament's names itself, and those it does not know may be left out.
 */
interface StreamAction {
  label: string
  tournamentSportline?: string
  tournamentRegion?: string
  tournamentLeague?: string
  tournamentGame?: string
}

/**
 * Nothing is looked up, so a record always results. Names that the caller left out stay in it as
 * keys with the value undefined.
 */
export function createStreamActionButtonGTMEvent(action: StreamAction): GTMRecord {
  return {
    event: actionButtonSportlineMetricEvent,
    event_action: streamFullscreenActionButtonGTMEventAction,
    event_label: action.label,
    tournament_sportline: action.tournamentSportline,
    tournament_region: action.tournamentRegion,
    tournament_league: action.tournamentLeague,
    tournament_game: action.tournamentGame,
  }
}

export function sendStreamActionButton(action: StreamAction): void {
  pushRecord(createStreamActionButtonGTMEvent(action))
}
