/*
 * Builds and sends the reports for clicks, favourite toggles and swipes on events and leagues. A
 * create function merges the action with the fields of its event or league, and yields undefined
 * when these cannot be found. The matching send function passes that result to pushBuiltRecord,
 * which either pushes it or logs an error with the inputs. The card actions at the end follow the
 * same split into record and sender, but are put together by shared helpers.
 */
import {
  addToFavoriteEventSportlineMetricEvent,
  addToFavoriteLeagueSportlineMetricEvent,
  clickEventDetailsLinkSportlineMetricEvent,
  clickLeagueDetailsLinkSportlineMetricEvent,
} from '@/vocabulary/analytics/sportlineMetricEvents'
import { defineActionRecord, defineTapSender } from './actionButtons'
import { type EventData, getFavoriteStatus, type LeagueData, withEventFields, withLeagueFields } from './gtmFields'
import {
  addToFavoriteEventGTMEventAction,
  addToFavoriteLeagueGTMEventAction,
  clickEventDetailsLinkGTMEventAction,
  clickLeagueDetailsLinkGTMEventAction,
  listAddToFavoriteEventGTMEventLabel,
  listAddToFavoriteLeagueGTMEventLabel,
  listClickEventDetailsLinkGTMEventLabel,
  marketColumnSwipeActionButtonGTMEventAction,
  moreRunnersActionButtonGTMEventAction,
  selectHandicapValueActionButtonGTMEventAction,
  sportlineEventCardV1ActionButtonLabel,
} from './gtmTexts'
import { pushBuiltRecord } from './pushRecord'

// What happens on the rows, cards and headlines of a list. The first screen needs these, and only these.

export function createClickEventDetailsLinkGTMEvent(data: EventData, label: string) {
  // The data may be an id or ready fields; withEventFields tells them apart, so callers need not
  // read the cache first.
  return withEventFields(data, {
    event: clickEventDetailsLinkSportlineMetricEvent,
    event_action: clickEventDetailsLinkGTMEventAction,
    event_label: label,
  })
}

/**
 * The default label applies only when the argument is left out or undefined; an empty string would
 * be sent as it is.
 */
export function sendClickEventDetailsLink(data: EventData, label = listClickEventDetailsLinkGTMEventLabel): void {
  // The name is used only in the error message. If the event is not cached, nothing is pushed and
  // the log reads 'Empty ClickEventDetailsLinkGTMEvent metric event', with the inputs beside it.
  pushBuiltRecord('ClickEventDetailsLinkGTMEvent', createClickEventDetailsLinkGTMEvent(data, label), { data, label })
}

export function createClickLeagueDetailsLinkGTMEvent(data: LeagueData, label: string, scheduled?: string) {
  // When no schedule is given the key stays in the record as undefined, and the report is still
  // sent.
  return withLeagueFields(data, {
    event: clickLeagueDetailsLinkSportlineMetricEvent,
    event_action: clickLeagueDetailsLinkGTMEventAction,
    event_label: label,
    scheduled,
  })
}

/**
 * Has no default label, unlike the event link, so each caller must name the place of the link.
 */
export function sendClickLeagueDetailsLink(data: LeagueData, payload: { label: string; scheduled?: string }): void {
  const record = createClickLeagueDetailsLinkGTMEvent(data, payload.label, payload.scheduled)
  pushBuiltRecord('ClickLeagueDetailsLinkGTMEvent', record, { data, payload })
}

export function createAddEventToFavoriteGTMEvent(data: EventData, isFavorite: boolean, label: string) {
  // The builder does not change the favourite itself; it only turns the flag into the status text.
  return withEventFields(data, {
    event: addToFavoriteEventSportlineMetricEvent,
    event_action: addToFavoriteEventGTMEventAction,
    event_label: label,
    status: getFavoriteStatus(isFavorite),
  })
}

export function sendChangeFavoriteEventState(
  data: EventData,
  isFavorite: boolean,
  label = listAddToFavoriteEventGTMEventLabel,
): void {
  const record = createAddEventToFavoriteGTMEvent(data, isFavorite, label)
  pushBuiltRecord('AddToFavoriteEventGTMEvent', record, { data, isFavorite })
}

/**
 * Works like the event version, but a string is looked up as a league id and the record gets no
 * team or game fields.
 */
export function createAddLeagueToFavoriteGTMEvent(data: LeagueData, isFavorite: boolean, label: string) {
  return withLeagueFields(data, {
    event: addToFavoriteLeagueSportlineMetricEvent,
    event_action: addToFavoriteLeagueGTMEventAction,
    event_label: label,
    status: getFavoriteStatus(isFavorite),
  })
}

export function sendChangeFavoriteLeagueState(
  data: LeagueData,
  isFavorite: boolean,
  label = listAddToFavoriteLeagueGTMEventLabel,
): void {
  const record = createAddLeagueToFavoriteGTMEvent(data, isFavorite, label)
  // The label is not among the logged inputs, so a failed report shows the league and the flag
  // only.
  pushBuiltRecord('AddToFavoriteLeagueGTMEvent', record, { data, isFavorite })
}

/**
 * Passes no extra fields, whereas the two card actions below add a fixed event_label.
 */
export const createMoreRunnersActionButtonEventGTMEvent = defineActionRecord(
  withEventFields,
  moreRunnersActionButtonGTMEventAction,
)
export const sendMoreRunnersClick = defineTapSender(
  'MoreRunnersActionButtonEventGTMEvent',
  createMoreRunnersActionButtonEventGTMEvent,
)

/**
 * Swipes and handicap choices share the card label, so their reports are told apart by the action
 * text.
 */
export const createMarketColumnSwipeActionButtonEventGTMEvent = defineActionRecord(
  withEventFields,
  marketColumnSwipeActionButtonGTMEventAction,
  { event_label: sportlineEventCardV1ActionButtonLabel },
)
export const sendMarketColumnSwipe = defineTapSender(
  'MarketColumnSwipeActionButtonEventGTMEvent',
  createMarketColumnSwipeActionButtonEventGTMEvent,
)

export const createSelectHandicapValueActionButtonEventGTMEvent = defineActionRecord(
  withEventFields,
  selectHandicapValueActionButtonGTMEventAction,
  { event_label: sportlineEventCardV1ActionButtonLabel },
)
/**
 * The sender takes the builder defined just above, so that constant has to be initialised first.
 */
export const sendSelectHandicapValue = defineTapSender(
  'SelectHandicapValueActionButtonEventGTMEvent',
  createSelectHandicapValueActionButtonEventGTMEvent,
)
