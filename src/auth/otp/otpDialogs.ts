/*
 * Shows the two dialogs that a one-time code check may need and ties their buttons to a way on.
 * Both build their texts first, hand the buttons to `showChoiceDialog` and then subscribe one
 * handler per action. The linked-phone dialog navigates by itself, whereas the delivery dialog
 * runs its caller's callbacks and returns its handle, so that the caller can close it or wait for
 * its end.
 */
import { showChoiceDialog } from '@/auth/showChoiceDialog'
import { useAppRouter } from '@/routing/useAppRouter'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import type { DialogHandle } from '@/stores/dialogs/dialogRecord'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSupportAnalytics } from '@/support/hub/useSupportAnalytics'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'

export function showLinkedPhoneDialog(): void {
  const router = useAppRouter()
  const { $t } = useI18n()
  const options = {
    title: $t('TOVU_PHONE_LINKED_TO_ANOTHER_ACCOUNT_TITLE'),
    confirmMessage: $t('TOVU_LINKED_TO_ANOTHER_ACCOUNT_DESCRIPTION'),
  }
  // A button and its effect meet only through the action, so each action listed here needs a
  // handler under the same key in `subscribe`.
  showChoiceDialog(options, [
    { action: DialogAction.CONFIRM, label: $t('TOVU_LINKED_CONTACT_SUPPORT_BUTTON'), leadsToSupport: true },
    { action: DialogAction.SECONDARY_CLICK, label: $t('TOVU_LINKED_CHANGE_PHONE_BUTTON') },
  ]).subscribe({
    [DialogAction.CONFIRM]: () => router.push({ name: RouteName.SUPPORT }),
    [DialogAction.SECONDARY_CLICK]: () => router.back(),
  })
}

function openSupport() {
  useSupportAnalytics().pushSupportAnalytics({
    click_text: useI18n().$t('TOVU_HELP'),
    event_label: 'OTP modal',
    event_action: EventActionGoogleAnalytics.SUPPORT_BUTTON_CLICK,
  })
  // Takes the place of the current history entry, whereas the linked-phone dialog pushes support
  // and so leaves a page to come back to.
  return useAppRouter().replace({ name: RouteName.SUPPORT })
}

/** For a code that could not be delivered to the phone. Without `sendByEmail`, the other way on is support. */
export function showServiceErrorDialog(ways: { retry: () => unknown; sendByEmail?: () => unknown }): DialogHandle {
  const { $t } = useI18n()
  const options = {
    title: $t('TOVU_OTP_SERVICE_ERROR_TITLE'),
    confirmMessage: ways.sendByEmail
      ? $t('TOVU_OTP_SERVICE_ERROR_DESCRIPTION')
      : $t('TOVU_OTP_SERVICE_ERROR_DESCRIPTION_WITHOUT_MAIL'),
  }
  // Has to follow the same condition as the handler below: with `sendByEmail` the second button
  // offers the email, without it the button is marked as leading to support and runs
  // `openSupport`.
  const otherWay = ways.sendByEmail
    ? { label: $t('TOVU_OTP_SERVICE_ERROR_BUTTON_RETRY_BY_EMAIL') }
    : { label: $t('TOVU_OTP_SERVICE_ERROR_BUTTON_HELP'), leadsToSupport: true }
  const dialog = showChoiceDialog(options, [
    { action: DialogAction.CONFIRM, label: $t('TOVU_OTP_SERVICE_ERROR_BUTTON_RETRY') },
    { action: DialogAction.SECONDARY_CLICK, ...otherWay },
  ])
  dialog.subscribe({
    [DialogAction.CONFIRM]: ways.retry,
    [DialogAction.SECONDARY_CLICK]: ways.sendByEmail ?? openSupport,
  })
  return dialog
}
