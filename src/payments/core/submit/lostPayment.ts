import { StatusColor } from '@/api/enums/history'
import type { HistoryRow } from '@/api/types/finance/history'
import { escapeHtml } from '@/kernel/html/htmlEntities'
import { DateTime } from '@/kernel/time/DateTime'
import { TimeFormats } from '@/kernel/time/TimeFormats'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { useWithdrawalStatsStore } from '@/payments/core/useWithdrawalStatsStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerBalanceUpdateStore } from '@/stores/balance/useCustomerBalanceUpdateStore'
import { isConfirmed } from '@/stores/dialogs/askDialog'
import { JumbotronIconKind, PresetName } from '@/stores/dialogs/dialogEnums'
import type { DialogHandle, DialogOptions } from '@/stores/dialogs/dialogRecord'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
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

/** Gives true once the customer has closed it, and false if a logout did. */
async function isRead({ promise }: DialogHandle): Promise<boolean> {
  useSnackbarsStore().keepPageUntil(promise)
  await promise
  return useIsLoggedIn().isLoggedIn.value
}

/** The answer was lost. A customer who took that for a failure would pay again. Gives whether they have read it. */
export function showPaymentOutcomeUnknown(): Promise<boolean> {
  const { $t } = useI18n()
  const name = RouteName.CUSTOMER_TRANSACTIONS_HISTORY
  const texts = { title: $t('TOVU_OUTCOME_UNKNOWN_TITLE'), confirmMessage: $t('TOVU_PAYMENT_OUTCOME_UNKNOWN') }
  const buttons = [{ label: $t('TOVU_PAYMENT_CHECK_HISTORY') }, { label: $t('JSP_PCL_FBOT_CLOSE') }]
  // That nobody knows need not be read twice in a row.
  hidePaymentOutcomeUnknown()
  const dialog = useDialogs().showDialog({
    id: DIALOG_ID,
    ...(isRouteRegistered(name)
      ? { presetName: PresetName.CONFIRM, options: { ...texts, buttons, iconKind: JumbotronIconKind.ALERT } }
      : { presetName: PresetName.ALERT_WARNING, options: texts }),
  })
  void isConfirmed(dialog).then((isWilling) => (isWilling ? useAppRouter().push({ name }) : undefined))
  return isRead(dialog)
}

/** What the history says of a payment. Gives whether the customer has read it. */
export function showPaymentOutcome(entry: HistoryRow): Promise<boolean> {
  const { objectId, credit, debit, date, txTypeName, itemStatusColor } = entry
  const { $t } = useI18n()
  const isDeposit = !debit
  const status = itemStatusColor ?? StatusColor.PENDING
  const waiting = { iconName: CommonIconName.CLOCK, iconKind: JumbotronIconKind.ALERT }
  const requested = {
    ...waiting,
    title: $t('TOVU_WITHDRAWALOK_TITLE'),
    confirmMessage: $t('TOVU_WITHDRAWALOK_TEXT'),
  }
  const outcomes: Readonly<Record<StatusColor, DialogOptions>> = {
    [StatusColor.POSITIVE]: isDeposit
      ? { title: $t('TOVU_PAYMENT_COMPLETED'), confirmMessage: $t('JSP_CCGATEWAY_PAYMENT_SUCCESS_DESC') }
      : requested,
    [StatusColor.PENDING]: isDeposit
      ? { ...waiting, title: $t('TOVU_PAYMENT_IN_PROGRESS'), confirmMessage: $t('TOVU_BALANCE_WILL_BE_UPDATED') }
      : requested,
    [StatusColor.NEGATIVE]: {
      iconKind: JumbotronIconKind.ERROR,
      title: $t('TOVU_DEPFAIL_TITLE'),
      confirmMessage: $t('TOVU_DEPFAIL_MESSAGE'),
    },
  }
  const presetName = status === StatusColor.NEGATIVE ? PresetName.ALERT_WARNING : PresetName.ALERT_SUCCESS
  const { confirmMessage, ...options } = outcomes[status]
  // As the history names it: there may be several, also by the same method and of the same amount.
  const time = DateTime.formatTimeStamp(Number(date), TimeFormats.dayMonthYearHoursMinutes)
  const facts = [useFormatMoney()(credit || debit || 0), txTypeName, time]
  const message = `${confirmMessage}<br><br>${escapeHtml(facts.filter(Boolean).join(' · '))}<br>(ID: ${objectId})`
  return isRead(useDialogs().showDialog({ presetName, options: { ...options, confirmMessage: message } }))
}
