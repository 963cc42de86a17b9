/*
 * Sends the clicks and pop-up views of the two-factor pages to the data layer. Both functions take
 * their action texts from one enum, and each passes its event name twice: as the entry's key and
 * inside the entry.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

/**
 * The values are sent as they stand, so changing a text changes what the reports receive.
 */
export enum TfaEventActionGoogleAnalytics {
  TWO_FACTOR_AUTHENTICATION_CLICK = 'Profile settings two-factor authentication button click',
  TWO_FACTOR_AUTHENTICATION_SUCCESS_POPUP = 'Profile settings two-factor authentication successful setup popup view',
  /**
   * Shared by copying and closing, which only the click text tells apart; the pop-up after a
   * renewal has an action for each.
   */
  TWO_FACTOR_AUTHENTICATION_SUCCESS_BTN_CLICK = 'Profile settings two-factor authentication success popup button click',
  TWO_FACTOR_AUTHENTICATION_REGENERATE_CODES_CLICK = 'Profile settings two-factor authentication regenerate codes screen button click',
  TWO_FACTOR_AUTHENTICATION_CODES_POPUP = 'Profile settings two-factor authentication successful codes update popup view',
  TWO_FACTOR_AUTHENTICATION_CODES_POPUP_COPY = 'Profile settings two-factor authentication successful codes update popup button click',
  TWO_FACTOR_AUTHENTICATION_CODES_POPUP_CLOSE = 'Profile settings two-factor authentication successful codes update popup close',
  /** A click text, not an action. */
  TWO_FACTOR_AUTHENTICATION_COPY_LABEL = 'Copy',
}

/**
 * Without an action the click counts as one on the settings page's button, so other screens must
 * pass their own.
 */
export function reportTfaClick(
  event: CommonEvent.CTA_BUTTON | CommonEvent.ACTION_BUTTON,
  clickText: string,
  action = TfaEventActionGoogleAnalytics.TWO_FACTOR_AUTHENTICATION_CLICK,
): void {
  useAnalyticsService().pushDL(event, { event, click_text: clickText, event_action: action })
}

/** The two pop-ups spell their status differently, and reports are built on those exact texts. */
export function reportTfaPopup(action: TfaEventActionGoogleAnalytics, status: 'Success' | 'success'): void {
  const event = CommonEvent.SYSTEM_POPUP
  useAnalyticsService().pushDL(event, { event, event_action: action, status })
}
