/*
 * Sends the slip's analytics events to the data layer through pushDL. Each log function merges
 * fixed texts with what the caller passes, and the functions come in three groups, for sharing,
 * betting and controls, which are returned as one flat object. Many bet events go through a helper
 * that adds the currency, while button and switch events can take their texts from the tables in
 * slipEventTexts. Errors are not caught here, so they reach the caller.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useCurrencyStore } from '@/stores/money/useCurrencyStore'
import { BetEvent, CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import type { ActionEventId, SlipCtaEventDescription, SlipSystemEventDescription } from './slipEventEnums'
import {
  ACTION_BUTTON_TEXTS,
  CTA_BUTTON_TEXTS,
  SLIP_MODAL_LABEL,
  SLIP_SETTINGS_LABEL,
  SYSTEM_EVENT_ACTIONS,
} from './slipEventTexts'

/** A slip or a bet that is being shared. */
export interface ShareLogRecord {
  betMode: string
  eventsCount: number
  odds: string
  shareCode?: string | null
  /** Where sharing was started. */
  eventSource: string
  isBetBuilder: boolean
}

const SUBMIT_ACTION = 'Bet submit completion'
const DELETE_ACTION = 'Bet deleted'
const LOAD_ACTION = 'Load coupon'

/**
 * Needs neither odds nor source, so a failed share, which reports no odds, can use it as well.
 */
function describeBet({ betMode, eventsCount, isBetBuilder }: Omit<ShareLogRecord, 'odds' | 'eventSource'>) {
  return { bet_type: betMode.toLowerCase(), bet_count: eventsCount, bb_bet: isBetBuilder }
}

function describeSharedBet(record: Omit<ShareLogRecord, 'eventSource'>) {
  // A missing code becomes an empty text, so the field is present either way.
  return { ...describeBet(record), bet_total_odd: record.odds, bet_share_code: record.shareCode ?? '' }
}

function describeShare(action: string, record: ShareLogRecord) {
  return { event_action: action, ...describeSharedBet(record), event_label: record.eventSource }
}

/**
 * Gives an object to spread, so that without a message the property is absent instead of
 * undefined. An empty text counts as no message.
 */
function optionalMessage(message?: string) {
  return message ? { message } : {}
}

/** Every data-layer event of the slip. Fields of a caller's payload replace the fixed ones. */
export function useSlipEventLogging() {
  const { pushDL } = useAnalyticsService()
  const currencyStore = useCurrencyStore()

  function pushWithCurrency(event: BetEvent, action: string, payload: object) {
    // The currency is read at each push, not when the composable is set up, so a change in between
    // is reported correctly.
    pushDL(event, { event_action: action, currency: currencyStore.currency, ...payload })
  }

  function logBetSlipNote(payload: object) {
    pushDL(BetEvent.BET_NOTE, { event_action: 'Bet slip note view', event_label: SLIP_MODAL_LABEL, ...payload })
  }

  const sharing = {
    logShareSuccess: (record: ShareLogRecord) => pushDL(BetEvent.BET_SHARE, describeShare('Share', record)),
    logLinkCopied: (record: ShareLogRecord) => pushDL(BetEvent.BET_SHARE_COPY_LINK, describeShare('Copy', record)),
    // The code has to follow the spread, to replace the empty text that describeSharedBet puts
    // there. Using || also turns an empty code into 'BET_CLOSED', which ?? would let through.
    logSharedBetImageDownload: (record: ShareLogRecord) =>
      pushDL(BetEvent.SHADED_BET_IMAGE_DOWNLOAD, {
        ...describeShare('Download', record),
        bet_share_code: record.shareCode || 'BET_CLOSED',
      }),
    logUnableToShare: (message: string, record: Omit<ShareLogRecord, 'odds'>) =>
      pushDL(BetEvent.BET_SHARE_ERROR, {
        event_action: 'Share',
        ...describeBet(record),
        bet_share_error_message: message,
        event_label: record.eventSource,
      }),
    // There is no source in this record, so the event has no event_label.
    logGetSharedCouponSuccess: (record: Omit<ShareLogRecord, 'eventSource'>) =>
      pushDL(BetEvent.SHARED_BET_LOAD, { event_action: LOAD_ACTION, ...describeSharedBet(record) }),
    logGetSharedCouponError: (code: string, message: string) =>
      pushDL(BetEvent.SHARED_BET_ERROR, {
        event_action: LOAD_ACTION,
        bet_share_code: code,
        bet_load_error_message: message,
      }),
    logBetShareButtonClick: (payload: object) =>
      pushWithCurrency(BetEvent.BET_SHARE_BUTTON_CLICK, 'Bet share click', payload),
  }

  const betting = {
    // The action is taken out of the payload because pushWithCurrency spreads the payload last: an
    // event_action of undefined left inside would erase the default. An empty action falls back
    // too.
    logBetSubmit: ({ event_action: action, ...payload }: { event_action?: string; [field: string]: unknown }) =>
      pushWithCurrency(BetEvent.BET_SUBMIT, action || SUBMIT_ACTION, payload),
    // Has the same default action as an accepted bet; the event name tells the two apart.
    logBetSubmitError: (payload: object) => pushWithCurrency(BetEvent.BET_SUBMIT_ERROR, SUBMIT_ACTION, payload),
    logBetAdd: (payload: object) => pushWithCurrency(BetEvent.BET_ADD, 'Bet added', payload),
    logBetDelete: (payload: object) => pushWithCurrency(BetEvent.BET_DELETE, DELETE_ACTION, payload),
    logBetDeleteAll: (payload: object) => pushWithCurrency(BetEvent.BET_DELETE_ALL, DELETE_ACTION, payload),
    logFastBetSelected: (payload: object) =>
      pushWithCurrency(BetEvent.BET_FAST_BET_SELECTED, 'Bet slip autostake selected', payload),
    logBetSlipNote,
    // Goes out as a slip note, with the note's fixed action and label.
    logPriceOutOfRange: (message: string, isBetBuilder: boolean) => logBetSlipNote({ bb_bet: isBetBuilder, message }),
    // The two bet builder events bypass pushWithCurrency, so they carry a currency only if the
    // payload has one.
    logBetBuilderFormed: (payload: object) =>
      pushDL(BetEvent.BET_BUILDER_FORMED, { event_action: 'BB bet formed', ...payload }),
    logBetBuilderDestroyed: (payload: object) =>
      pushDL(BetEvent.BET_BUILDER_DESTROYED, { event_action: 'BB bet destroyed', ...payload }),
  }

  const controls = {
    // Compared with undefined because false is a real state of a switch and must be sent, as
    // 'false'.
    logSystemEvent: (description: SlipSystemEventDescription, status?: boolean) =>
      pushDL(CommonEvent.SYSTEM_EVENT, {
        click_text: description,
        event_action: SYSTEM_EVENT_ACTIONS[description],
        event_label: SLIP_MODAL_LABEL,
        ...(status === undefined ? {} : { status: String(status) }),
      }),
    logCtaButtonClick: (description: SlipCtaEventDescription, message?: string) =>
      pushDL(CommonEvent.CTA_BUTTON, {
        ...CTA_BUTTON_TEXTS[description],
        click_text: description,
        ...optionalMessage(message),
      }),
    // The click text comes from the table here, and the id itself is not sent.
    logActionButtonClick: (id: ActionEventId, message?: string) =>
      pushDL(CommonEvent.ACTION_BUTTON, { ...ACTION_BUTTON_TEXTS[id], ...optionalMessage(message) }),
    logSystemPopup: (action: string, message: string) =>
      pushDL(CommonEvent.SYSTEM_POPUP, { event_label: SLIP_MODAL_LABEL, event_action: action, message }),
    logPaymentTypeChangeClick: (clickText: string) =>
      pushDL(CommonEvent.ACTION_BUTTON, {
        event_action: 'Bet slip change type of payment click',
        event_label: SLIP_MODAL_LABEL,
        click_text: clickText,
      }),
    // The new state is told by the action, under a fixed label. The bonus switch below does the
    // reverse: its action is fixed and its label changes.
    logForgottenSlipPushSwitch: (isOn: boolean) =>
      pushDL(CommonEvent.ACTION_BUTTON, {
        event_action: isOn ? 'Allow slip push notification' : 'Deny slip push notification',
        event_label: SLIP_SETTINGS_LABEL,
      }),
    logBonusWalletSwitch: (isOn: boolean) =>
      pushDL(CommonEvent.SYSTEM_EVENT, {
        event_action: 'Bet slip bonus toggle interaction',
        event_label: isOn ? 'Sport bonus on' : 'Sport bonus off',
      }),
  }

  // A name used in two groups would be taken from the later spread without notice, so names must
  // stay unique across the three.
  return { ...sharing, ...betting, ...controls }
}
