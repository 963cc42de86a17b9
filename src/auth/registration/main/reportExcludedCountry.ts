/*
 * Reports to analytics that a guest was told their country is not served, and which button they
 * then pressed. Both events carry the same label and message and differ in the action, and the
 * caller picks the event for a click.
 */
import { RegistrationLabel } from '@/auth/registration/analytics/registrationLabels'
import { reportRegistrationEvent } from '@/auth/registration/analytics/reportRegistrationEvent'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

const NOTE = { event_label: 'Country not allowed', message: 'Opening an account is not allowed in your country' }

export function reportExcludedCountryNote(method: string): void {
  reportRegistrationEvent(CommonEvent.CUSTOMER_REGISTRATION_NOTE, {
    ...NOTE,
    event_action: 'Registration note',
    method,
  })
}

export function reportExcludedCountryClick(event: CommonEvent, text: string, method: string): void {
  reportRegistrationEvent(event, {
    ...NOTE,
    event_action: RegistrationLabel.REGISTRATION_NOTE_BUTTON_CLICK,
    click_text: text,
    method,
  })
}
