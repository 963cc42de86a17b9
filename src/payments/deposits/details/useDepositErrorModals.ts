/*
 * Offers a remedy for two kinds of refused deposit: the support page for a processing error, and
 * the limits page for a reached limit. The error code selects a button label and a way to go, and
 * a shared helper shows the dialog and follows that way if the customer confirms. The returned
 * boolean tells the caller whether a dialog was opened here.
 */
import { AbstractError } from '@/kernel/errors/AbstractError'
import { useNativeAppInterface } from '@/native/useNativeAppInterface'
import { PaymentErrorCode } from '@/payments/core/paymentsEnums'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { askToConfirm } from '@/stores/dialogs/askDialog'
import { JumbotronIconKind } from '@/stores/dialogs/dialogEnums'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { AnalyticsModalType } from '@/vocabulary/analytics/AnalyticsModalType'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The refusals of a deposit that the customer can do something about. */
export function useDepositErrorModals() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const siteConfig = useSiteConfigStore()
  const host = useNativeAppInterface()

  // A route that is not registered gives undefined, which makes the offer return false instead of
  // showing a button that leads nowhere.
  const findWayTo = (name: string) => (isRouteRegistered(name) ? () => void router.push({ name }) : undefined)

  /** Without a way out it leaves the refusal to the plain dialog. */
  function offer(error: AbstractError, label: string, onConfirm: (() => void) | undefined): boolean {
    if (!onConfirm) return false
    const options = {
      title: $t('TOVU_OPERATION_FAILED'),
      confirmMessage: error.message,
      iconKind: JumbotronIconKind.ALERT,
      analyticsModalType: AnalyticsModalType.WARNING,
      buttons: [{ label }, { label: $t('JSP_PCL_FBOT_CLOSE') }],
    }
    // The dialog is not awaited. True therefore means that it was requested, not that it was
    // answered.
    void askToConfirm(options).then((isWilling) => isWilling && onConfirm())
    return true
  }

  function showDepositError(error: AbstractError): boolean {
    if (error.code.equals(PaymentErrorCode.DEPOSIT_PROCESSING_ERROR)) {
      return offer(error, $t('TOVU_HELP_BUTTON_IN_MODAL'), findWayTo(RouteName.SUPPORT))
    }
    // Codes other than these two are declined, so the caller still has to show them.
    if (!error.code.equals(PaymentErrorCode.DEPOSIT_LIMIT_REACHED)) return false
    const limits = siteConfig.responsibleGamblingRedirectEnabled
      ? RouteName.RESPONSIBLE_GAMBLING_DEPOSIT_LIMIT
      : RouteName.RESPONSIBLE_GAMBLING_DEPOSIT_LIMITS
    // Inside a web view the host's own opener is used, and the site's routes are not consulted.
    const openLimits = host.isWebView ? host.openDepositLimits : findWayTo(limits)
    return offer(error, $t('TOVU_CHANGE_DEPOSIT_LIMIT_LINK'), openLimits)
  }

  return { showDepositError }
}
