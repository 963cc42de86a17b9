import {
  actionButtonSportlineMetricEvent,
  addToFavoriteMarketSportlineMetricEvent,
} from '@/vocabulary/analytics/sportlineMetricEvents'
import {
  type EventData,
  getFavoriteStatus,
  type GTMRecord,
  type LeagueData,
  withEventFields,
  withLeagueFields,
} from './gtmFields'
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
} from './gtmTexts'
import { pushBuiltRecord, pushRecord } from './pushRecord'

// What happens on the page of an event or a league.

export function createAddMarketToFavoriteGTMEvent(data: EventData, marketName: string, isFavorite: boolean) {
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
  pushBuiltRecord('AddToFavoriteMarketGTMEvent', record, { data, marketName, isFavorite })
}

export function createEventStatisticsActionButtonEventGTMEvent(data: EventData) {
  return withEventFields(data, {
    event: actionButtonSportlineMetricEvent,
    event_action: eventStatisticsActionButtonGTMEventAction,
  })
}

export function sendEventStatisticsClick(data: EventData): void {
  const record = createEventStatisticsActionButtonEventGTMEvent(data)
  pushBuiltRecord('EventStatisticsActionButtonEventGTMEvent', record, { data })
}

export function createEventStatisticsExpandActionButtonEventGTMEvent(data: EventData, clickText: string) {
  return withEventFields(data, {
    event: actionButtonSportlineMetricEvent,
    event_action: eventStatisticExpandActionButtonGTMEventAction,
    click_text: clickText,
  })
}

export function sendEventStatisticsExpandClick(data: EventData, payload: { clickText: string }): void {
  const record = createEventStatisticsExpandActionButtonEventGTMEvent(data, payload.clickText)
  pushBuiltRecord('EventStatisticExpandActionButtonEventGTMEvent', record, { data, payload })
}

export function createLeagueStatisticsExpandActionButtonEventGTMEvent(data: LeagueData, clickText: string) {
  return withLeagueFields(data, {
    event: actionButtonSportlineMetricEvent,
    event_action: leagueStatisticExpandActionButtonGTMEventAction,
    click_text: clickText,
    // The data layer would otherwise keep these from the last entry about an event.
    team_home_name: undefined,
    team_away_name: undefined,
    event_id: undefined,
    tournament_game: undefined,
  })
}

export function sendLeagueStatisticsExpandClick(data: LeagueData, payload: { clickText: string }): void {
  const record = createLeagueStatisticsExpandActionButtonEventGTMEvent(data, payload.clickText)
  pushBuiltRecord('LeagueStatisticExpandActionButtonEventGTMEvent', record, { data, payload })
}

export function createLeagueSwitcherActionButtonEventGTMEvent(data: LeagueData, clickText: string) {
  return withLeagueFields(data, {
    event: actionButtonSportlineMetricEvent,
    event_action: leagueSwitcherActionButtonGTMEventAction,
    click_text: clickText,
  })
}

export function sendLeagueSwitcherClick(data: LeagueData, payload: { clickText: string }): void {
  const record = createLeagueSwitcherActionButtonEventGTMEvent(data, payload.clickText)
  pushBuiltRecord('LeagueSwitcherActionButtonEventGTMEvent', record, { data, payload })
}

export function createEventToolbarActionButtonEventGTMEvent(data: EventData) {
  return withEventFields(data, {
    event: actionButtonSportlineMetricEvent,
    event_action: eventToolbarActionButtonGTMEventAction,
  })
}

export function sendEventToolbarClick(data: EventData): void {
  const record = createEventToolbarActionButtonEventGTMEvent(data)
  pushBuiltRecord('EventToolbarActionButtonEventGTMEvent', record, { data })
}

export function createMarketTabsActionButtonEventGTMEvent(data: EventData, clickText: string) {
  return withEventFields(data, {
    event: actionButtonSportlineMetricEvent,
    event_action: marketTabsActionButtonGTMEventAction,
    click_text: clickText,
  })
}

export function sendMarketTabsClick(data: EventData, payload: { clickText: string }): void {
  const record = createMarketTabsActionButtonEventGTMEvent(data, payload.clickText)
  pushBuiltRecord('MarketTabsActionButtonEventGTMEvent', record, { data, payload })
}

interface StreamAction {
  label: string
  tournamentSportline?: string
  tournamentRegion?: string
  tournamentLeague?: string
  tournamentGame?: string
}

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
