/*
 * Listens for the server's message that the customer's session is closed, and picks one of two
 * endings by the reason. A duplicate binding is explained in a dialog, and the session is
 * forgotten when that dialog closes. Any other reason goes to the common error handler as an
 * expired session.
 */
import { getGTMAnalyticsErrorEventForStep } from '@/analytics/service/identificationErrors'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useErrorHandler } from '@/analytics/errors/useErrorHandler'
import { SessionCloseReason } from '@/api/enums/accountEvents'
import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import { useAppRouter } from '@/routing/useAppRouter'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { DialogAction, ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { useAuthorizedLifecycleWebSockets } from '@/stores/subscriptions/useWebSockets'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'

/** Ends the session in the app when the server has closed it. */
export function useCustomerSessionCloseSocket(): void {
  const auth = useAuthStore()
  const analytics = useAnalyticsService()
  const { $t } = useI18n()
  const { showDialog } = useDialogs()
  // `useAppRouter` throws while there is no router, so this must run after start-up has created
  // it.
  const { handleError } = useErrorHandler(useAppRouter())

  function explainDuplicateBinding() {
    // Without `outlivesLogout`, a logout would close this dialog through the customer handover,
    // and the explanation would be gone.
    showDialog({
      presetName: PresetName.ALERT_ERROR,
      options: {
        iconName: CommonIconName.CLOCK,
        confirmMessage: $t('TOVU_TSUPIS_BIND_OVERBOUND_ERROR_TITLE'),
        width: ModalWidth.MEDIUM,
        outlivesLogout: true,
      },
    }).subscribe({ [DialogAction.MODAL_CLOSE]: () => auth.forgotSession() })

    // Reported once the dialog has been requested, without waiting for the customer to close it.
    const report = getGTMAnalyticsErrorEventForStep({ stepName: 'bind-user-phone-step-error' })
    if (report) analytics.pushDL(report.event, report)
  }

  useAuthorizedLifecycleWebSockets({
    method: 'onCustomerSessionClosed',
    isEnabled: true,
    onMessage({ onCustomerSessionClosed }) {
      // A message with an empty payload has no reason to match, so it also ends as an expired
      // session.
      if (onCustomerSessionClosed?.closeReason === SessionCloseReason.DUPLICATE_BIND_LOCK) explainDuplicateBinding()
      else handleError(new GqlApiSessionExpiredError({ extensions: { errorCode: 'ACCESS_DENIED' } }))
    },
  })
}
