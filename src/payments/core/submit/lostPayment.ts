import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { useWithdrawalStatsStore } from '@/payments/core/useWithdrawalStatsStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerBalanceUpdateStore } from '@/stores/balance/useCustomerBalanceUpdateStore'
import { isConfirmed } from '@/stores/dialogs/askDialog'
import { PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { tellUntoldPresses } from '@/stores/press/untoldPresses'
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

/**
 * The answer was lost. A customer who took that for a failure would pay again. Gives true once they have closed it, and
 * false if a logout did.
 */
export async function showPaymentOutcomeUnknown(): Promise<boolean> {
  const { $t } = useI18n()
  const name = RouteName.CUSTOMER_TRANSACTIONS_HISTORY
  const texts = { title: $t('TOVU_OUTCOME_UNKNOWN_TITLE'), confirmMessage: $t('TOVU_PAYMENT_OUTCOME_UNKNOWN') }
  const buttons = [{ label: $t('TOVU_PAYMENT_CHECK_HISTORY') }, { label: $t('JSP_PCL_FBOT_CLOSE') }]
  const { closeDialog, showDialog } = useDialogs()
  // It is the same for each payment, and need not be read twice in a row.
  closeDialog(DIALOG_ID)
  const dialog = showDialog({
    id: DIALOG_ID,
    ...(isRouteRegistered(name)
      ? { presetName: PresetName.CONFIRM, options: { ...texts, buttons } }
      : { presetName: PresetName.ALERT_WARNING, options: texts }),
  })
  useSnackbarsStore().keepPageUntil(dialog.promise)
  void isConfirmed(dialog).then((isWilling) => (isWilling ? useAppRouter().push({ name }) : undefined))
  await dialog.promise
  return useIsLoggedIn().isLoggedIn.value
}

/** For the payments whose answer the last run of the app, or the last session, did not live to hear. */
export const tellUntoldPayments = () => tellUntoldPresses(showPaymentOutcomeUnknown)
