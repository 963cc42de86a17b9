/*
 * Pushes data layer events for the PIN popups in the profile settings. Views go out as system
 * popup events without a click text, while clicks pass through one helper that joins the action to
 * the text of the pressed button. Nothing is kept between calls: each call pushes one event.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'

const OFFER_CLICK = 'Profile settings set a pin popup button click'

function reportClick(event: CommonEvent, action: string, text: string): void {
  useAnalyticsService().pushDL(event, { click_text: text, event_action: action })
}

export function reportOfferView(): void {
  useAnalyticsService().pushDL(CommonEvent.SYSTEM_POPUP, { event_action: 'Profile settings set a pin popup view' })
}

export function reportOfferAccepted(text: string): void {
  reportClick(CommonEvent.CTA_BUTTON, OFFER_CLICK, text)
}

/**
 * Called without an argument it reports the click text "Close". A decline shares its event_action
 * with an acceptance, so only the event and the text tell the two apart.
 */
export function reportOfferDeclined(text = 'Close'): void {
  reportClick(CommonEvent.ACTION_BUTTON, OFFER_CLICK, text)
}

export function reportSuccessView(): void {
  useAnalyticsService().pushDL(CommonEvent.SYSTEM_POPUP, {
    event_action: 'Profile settings successful pin setup popup view',
    status: 'Success',
  })
}

export function reportSuccessClick(text = 'Close'): void {
  reportClick(CommonEvent.ACTION_BUTTON, EventActionGoogleAnalytics.PIN_CODE_SUCCESS_POPUP_BUTTON_CLICK, text)
}

export function reportForgotClick(text: string): void {
  reportClick(CommonEvent.ACTION_BUTTON, 'Profile settings pin click', text)
}
