/*
 * Reports the showing of a snack bar and the customer's answer through one helper, which sends
 * nothing without an analyticsLabel, so both functions accept a snack bar that is undefined.
 */
import { reportToAnalytics } from '@/stores/analytics/storeAnalytics'
import { NotificationsEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import type { Snackbar, SnackbarAnswer } from './snackbar'

function report(event: NotificationsEvent, snackbar: Snackbar | undefined, fields: Record<string, string>): void {
  const label = snackbar?.analyticsLabel
  if (label) reportToAnalytics(({ pushDL }) => pushDL(event, { ...fields, event_label: label }))
}

export function reportSnackbarShown(snackbar?: Snackbar): void {
  report(NotificationsEvent.SNACKBAR_POPUP, snackbar, {
    event_action: EventActionGoogleAnalytics.NOTIFICATIONS_SNACKBAR_POPUP,
  })
}

export function reportSnackbarAnswer(snackbar: Snackbar | undefined, answer: SnackbarAnswer): void {
  const event = answer === 'accept' ? NotificationsEvent.SNACKBAR_CTA_BUTTON : NotificationsEvent.SNACKBAR_ACTION_BUTTON
  // The answer doubles as the key of the button. One without a label, such as the close cross, is
  // reported as 'Close'.
  report(event, snackbar, {
    event_action: EventActionGoogleAnalytics.NOTIFICATIONS_SNACKBAR_POPUP_CLICK,
    click_text: snackbar?.[answer]?.label ?? 'Close',
  })
}
