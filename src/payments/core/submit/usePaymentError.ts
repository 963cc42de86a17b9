/*
 * Turns a failed payment into what the customer sees. `handlePaymentError` takes the first way
 * that fits: field errors go to `customErrors`, a self-excluded customer gets a dialog of their
 * own, and other errors are offered to the caller's handler before the general failure dialog. The
 * order matters, as the handler is not asked in the first two cases.
 */
import { shallowRef } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { PinCodeRequiredExceptionCode } from '@/api/enums/errorCodes'
import type { FormCustomErrors } from '@/forms/schema/formErrors'
import { CustomerFormError } from '@/forms/server/CustomerFormError'
import { type AbstractError, isAbstractError } from '@/kernel/errors/AbstractError'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { askToConfirm } from '@/stores/dialogs/askDialog'
import { DialogAction, JumbotronIconKind, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { AnalyticsModalType } from '@/vocabulary/analytics/AnalyticsModalType'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** Answers true when it has dealt with the error. */
export type PaymentErrorHandler = (error: AbstractError) => boolean

/** The one place that shows why a payment was refused. */
export function usePaymentError() {
  const { $t } = useI18n()
  const { showDialog } = useDialogs()
  const customer = useCustomerDataStore()
  const siteConfig = useSiteConfigStore()
  // Replaced as a whole by each new set of field errors. Nothing here clears it, so that is left
  // to whoever holds the ref.
  const customErrors = shallowRef<FormCustomErrors>()

  async function showSelfExclusion(confirmMessage: string) {
    const name = siteConfig.responsibleGamblingRedirectEnabled
      ? RouteName.RESPONSIBLE_GAMBLING_EXCLUSION
      : RouteName.RESPONSIBLE_GAMBLING_SELF_EXCLUSION
    const options = {
      title: $t('TOVU_OPERATION_FAILED'),
      confirmMessage,
      analyticsModalType: AnalyticsModalType.WARNING,
      iconKind: JumbotronIconKind.ALERT,
    }
    // Without the route there is no page to lead to, so the dialog only tells and has no button
    // for it.
    if (!isRouteRegistered(name)) {
      showDialog({ presetName: PresetName.ALERT_WARNING, options })
      return
    }
    const buttons = [{ label: $t('TOVU_LEARN_MORE') }, { label: $t('JSP_PCL_FBOT_CLOSE') }]
    if (await askToConfirm({ ...options, buttons })) await useAppRouter().push({ name })
  }

  function showFailure(message: string, code: string, paymentSystemId: string) {
    showDialog({
      presetName: PresetName.ALERT_WARNING,
      options: { title: $t('TOVU_OPERATION_FAILED'), confirmMessage: message },
    }).subscribe({
      // Reported when the dialog is closed, not when it is shown.
      [DialogAction.MODAL_CLOSE]: () =>
        useAnalyticsService().pushDL(CommonEvent.ACTION_BUTTON, {
          event: CommonEvent.ACTION_BUTTON,
          event_action: EventActionGoogleAnalytics.WITHDRAWAL_ERROR_BUTTON_CLICKS,
          event_label: 'Wallet modal | Widget',
          click_text: 'Close',
          system_id: paymentSystemId,
          error_code: code,
          message,
        }),
    })
  }

  // The handler is asked before the PIN code is checked for, so it sees that error too; if it
  // leaves it alone, still no dialog is shown here. `paymentSystemId` serves only the analytics
  // event.
  function handlePaymentError(failure: unknown, customHandler?: PaymentErrorHandler, paymentSystemId = ''): void {
    const error = toAbstractError(failure)
    if (error instanceof CustomerFormError) {
      customErrors.value = error.customErrors
    } else if (customer.customerData?.isSelfExcluded) {
      // Not awaited: the handler returns at once, while the dialog may stay open for long.
      showSelfExclusion(error.message)
    } else if (
      !customHandler?.(error) &&
      !error.code.equals(PinCodeRequiredExceptionCode.PIN_CODE_VERIFICATION_NEEDED)
    ) {
      // The original failure is tested, not the converted error: one that was no `AbstractError`,
      // such as a `TypeError`, is reported as 'UNEXPECTED'.
      showFailure(error.message, isAbstractError(failure) ? error.code.toString() : 'UNEXPECTED', paymentSystemId)
    }
  }

  return { customErrors, handlePaymentError }
}
