/*
 * Turns clicks in the history into analytics events. Each report function picks the fields that
 * suit its kind of item and hands them to pushHistoryEvent, which drops the empty ones and sends
 * the rest. The reports can therefore pass optional fields as they are, without checking them
 * first. Where the label depends on the item's kind, it is found by translating the known kinds
 * and comparing them with the item's text.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { HistoryDetails, HistoryFields } from '@/api/types/finance/history'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { isExtendedBetHistoryItem, type Translate } from './betItems'

/** The server sends an item's kind only as a translated text, and the reports want one name in every language. */
const EVENT_LABELS_BY_KIND_KEY = {
  TOVU_TX_KIND_BONUSES: 'Bonus',
  TOVU_TX_KIND_WITHDRAWAL: 'Withdrawal',
  TOVU_TX_KIND_DEPOSIT: 'Deposit',
  TOVU_TX_KIND_BONUS_CORRECTIONS: 'Bonus Correction',
  TOVU_TX_KIND_P2P: 'P2P Payment',
  TOVU_TX_KIND_CORRECTIONS: 'Correction',
  TOVU_TX_KIND_AFFILIATE_PMTS: 'Affiliate Payment',
  TOVU_TX_KIND_AFFILIATE_CHARGES: 'Affiliate Charge',
  TOVU_TX_KIND_PAYMENTS: 'Payment',
  TOVU_TX_KIND_EGS_SW: 'Egs Payment',
  TOVU_TX_KIND_EGS: 'Egs',
  TOVU_TX_KIND_SPORT_BETS: 'Bet',
}

/**
 * Builds the table backwards, from translated text to report name: if the deposit key translates
 * to "Einzahlung", an item of the kind "Einzahlung" is labelled "Deposit". A match needs the same
 * text, letter for letter, and the language in use when the getter is created. If two keys share a
 * translation, the later one wins. An unknown or absent kind gives undefined, so the event goes
 * out without a label.
 */
export function createEventLabelGetter($t: Translate): (item: HistoryFields) => string | undefined {
  const labels = new Map(Object.entries(EVENT_LABELS_BY_KIND_KEY).map(([key, label]) => [$t(key), label]))
  return ({ txTypeKind }) => (txTypeKind ? labels.get(txTypeKind) : undefined)
}

/**
 * Compares translated texts as well, so it holds only while $t speaks the language in which the
 * item was loaded.
 */
const isBonus = ({ txTypeKind }: HistoryFields, $t: Translate) => txTypeKind === $t('TOVU_TX_KIND_BONUSES')

/** Fields without a value are left out. */
export function pushHistoryEvent(event: CommonEvent, fields: Record<string, unknown>): void {
  // The loose comparison drops null and undefined only; 0, false and an empty string are still
  // sent.
  const given = Object.entries(fields).filter(([, value]) => value != null)
  // The version stands last, so a field of the same name cannot replace it.
  useAnalyticsService().pushDL(event, { ...Object.fromEntries(given), feature_version: 'v1' })
}

/**
 * Spreading false adds nothing, so a bet with the id 42 is sent with both bet_id and event_id 42,
 * while a deposit with that id gets bet_id alone.
 */
export function reportItemClick(item: HistoryFields, $t: Translate): void {
  const { objectId, objectType, txTypeName } = item
  pushHistoryEvent(CommonEvent.HISTORY_ITEM_CLICK, {
    event_action: EventActionGoogleAnalytics.PROFILE_HISTORY_BUTTON_CLICK,
    event_label: createEventLabelGetter($t)(item),
    status: item.status,
    bet_id: objectId,
    ...(isExtendedBetHistoryItem(item) && { event_id: objectId }),
    ...(isBonus(item, $t) && { reward_id: objectId, reward_type: objectType, reward_description: txTypeName }),
  })
}

/**
 * Here event_id is the text that was copied, which the caller passes in, and not an id read from
 * the item.
 */
export function reportIdCopy(item: HistoryDetails, copied: string, $t: Translate): void {
  pushHistoryEvent(CommonEvent.ACTION_BUTTON, {
    click_text: 'copied transaction id',
    event_action: 'Profile history item copy button click',
    event_label: createEventLabelGetter($t)(item),
    status: item.status,
    event_id: copied,
    ...(isBonus(item, $t) && { reward_description: item.txTypeName }),
    game_name: item.egsGameName,
    game_provider_name: item.txTypeName,
    bet_line: item.betLine,
    bet_type: item.betType,
    reward_id: item.betEventId,
  })
}

/**
 * The label is fixed, as the function takes bets only. An event id of 17 is sent as the text "17",
 * and an absent one is left out.
 */
export function reportBetDetailsClick(bet: HistoryDetails, clickText: 'Statistics card' | 'Event details'): void {
  pushHistoryEvent(CommonEvent.ACTION_BUTTON, {
    click_text: clickText,
    event_action: EventActionGoogleAnalytics.PROFILE_HISTORY_BUTTON_CLICK,
    event_label: 'Bets',
    bet_line: bet.betLine,
    status: bet.status,
    bet_type: bet.betType,
    bet_id: bet.betEventId && String(bet.betEventId),
    event_id: bet.objectId,
  })
}

/**
 * Casino items get a label, id and status, and bets get their line, type and event id on top. An
 * item of another type is reported with the click text and the action alone.
 */
export function reportHelpClick(item: HistoryDetails): void {
  const identity = { event_id: item.objectId, status: item.status }
  const bet = {
    event_label: 'Bets',
    ...identity,
    bet_line: item.betLine,
    bet_type: item.betType,
    bet_id: item.betEventId,
  }
  pushHistoryEvent(CommonEvent.ACTION_BUTTON, {
    click_text: 'Help',
    event_action: 'Profile history item button click',
    ...(item.objectType === 'EGS' && { event_label: 'Egs', ...identity }),
    ...(item.objectType === 'BET' && bet),
  })
}
