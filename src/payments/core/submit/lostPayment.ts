import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { useWithdrawalStatsStore } from '@/payments/core/useWithdrawalStatsStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerBalanceUpdateStore } from '@/stores/balance/useCustomerBalanceUpdateStore'
import { isConfirmed } from '@/stores/dialogs/askDialog'
import { JumbotronIconKind, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

const DIALOG_ID = 'payment-outcome-unknown'

/** Loads, without a word about failures, everything that a payment may have changed. */
export function reloadMoney(): void {
  void Promise.allSettled([
    useCustomerBalanceUpdateStore().loadData(true),
    useWithdrawalStatsStore().loadWithdrawalStats(),
    useUserStore().loadUserBonusData(true),
  ])
}

/** For a payment that is no longer in doubt. */
export const hidePaymentOutcomeUnknown = () => useDialogs().closeDialog(DIALOG_ID)

/** A customer who took that for a failure would pay again. Gives true once they have closed it, and false if a logout did. */
export async function showPaymentOutcomeUnknown(): Promise<boolean> {
  const { $t } = useI18n()
  const name = RouteName.CUSTOMER_TRANSACTIONS_HISTORY
  const texts = {
    title: $t('TOVU_OUTCOME_UNKNOWN_TITLE'),
    confirmMessage: $t('TOVU_PAYMENT_OUTCOME_UNKNOWN'),
    // Whoever leaves the provider's pages may press Back once too often, and would close it unread.
    isCloseConsent: true,
  }
  const buttons = [{ label: $t('TOVU_PAYMENT_CHECK_HISTORY') }, { label: $t('JSP_PCL_FBOT_CLOSE') }]
  // That nobody knows need not be read twice in a row.
  hidePaymentOutcomeUnknown()
  const dialog = useDialogs().showDialog({
    id: DIALOG_ID,
    ...(isRouteRegistered(name)
      ? { presetName: PresetName.CONFIRM, options: { ...texts, buttons, iconKind: JumbotronIconKind.ALERT } }
      : { presetName: PresetName.ALERT_WARNING, options: texts }),
  })
  useSnackbarsStore().keepPageUntil(dialog.promise)
  if (await isConfirmed(dialog)) void useAppRouter().push({ name })
  return useIsLoggedIn().isLoggedIn.value
}
