import { computed, ref } from 'vue'
import { TransactionGroup } from '@/api/enums/history'
import { WithdrawalCancelSource } from '@/api/enums/payments'
import type { HistoryFields } from '@/api/types/history'
import { reportIdCopy } from '@/history/items/historyAnalytics'
import { DETAILS_TEXT_KEYS, useHistoryTexts } from '@/history/items/historyTextKeys'
import type { CustomerHistoryItemRequest } from '@/history/items/itemRequests'
import { useHistoryCashOut } from '@/history/items/useHistoryCashOut'
import { useWithdrawalCancelDialogs } from '@/history/items/useWithdrawalCancelDialogs'
import { useCustomerHistoryStore } from '@/history/store/useCustomerHistoryStore'
import { CashoutGtmEventSource } from '@/slip/core/cash-out/cashoutTypes'
import { useCashoutStore } from '@/slip/core/cash-out/useCashoutStore'
import { usePendingBetsStore } from '@/slip/core/pending-bets/usePendingBetsStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { bonusCurrency } from '@/stores/money/Currency'
import { useCurrency } from '@/stores/money/useCurrencyStore'
import { useCopyToClipboard } from '@/ui-kit/clipboard/useCopyToClipboard'
import { useOpenedItem } from './useOpenedItem'

export function useCustomerHistoryDetailsRouteComponent() {
  const { $t } = useI18n()
  const history = useCustomerHistoryStore()
  const cashout = useCashoutStore()
  const pendingBets = usePendingBetsStore()
  const dialogs = useWithdrawalCancelDialogs()
  const startOffer = useHistoryCashOut(CashoutGtmEventSource.HISTORY_DETAILS)
  const { currency } = useCurrency()
  const { copy } = useCopyToClipboard()

  const isCashOutModal = ref(false)

  function endCashOut() {
    isCashOutModal.value = false
    cashout.resetState()
  }

  useHistoryTexts(DETAILS_TEXT_KEYS)
  const { request, isLoaded, reload } = useOpenedItem(() => {
    endCashOut()
    dialogs.closeLast()
  })

  const item = computed(() => (isLoaded.value ? history.selectedHistoryItem : null))
  const group = computed(() => request.value?.group)
  const isBetDetailsTransaction = computed(() => group.value === TransactionGroup.BET)

  async function onCashOutInit(bet: HistoryFields) {
    if (cashout.cashoutAvailable && bet.objectId) await startOffer(bet)
  }

  function doCashOut() {
    isCashOutModal.value = true
    void cashout.logCashoutButtonClicked()
  }

  async function onCashOutConfirm() {
    endCashOut()
    await Promise.all([request.value && reload(request.value), pendingBets.loadPendingBets()])
  }

  async function cancelWithdrawal(withdrawal: CustomerHistoryItemRequest) {
    const cancelSource = WithdrawalCancelSource.TRANSACTION_DETAILS_SCREEN
    try {
      await history.doWithdrawalCancel({ paymentId: Number(withdrawal.id), cancelSource })
    } catch (error) {
      return dialogs.showFailure(error, { fullHeight: true })
    }
    dialogs.showSuccess()
    await reload(withdrawal)
  }

  function onIdClick(id?: string) {
    const data = id || String(item.value?.objectId ?? '')
    if (!item.value || !data) return
    const notificationText = isBetDetailsTransaction.value ? $t('TOVU_COPY_BET_NUMBER') : $t('TOVU_COPY_TRANSACTION_ID')
    void copy({ data, notificationText, isProfileModalTooltip: false })
    reportIdCopy(item.value, data, $t)
  }

  return {
    item,
    group,
    isBetDetailsTransaction,
    isCashOutModal,
    currency: computed(() => (group.value === TransactionGroup.ZERADURO ? bonusCurrency : currency.value)),
    /** The cash-out is shared with the slip. Another bet's offer must never stand on this bet's page. */
    betCashOutProps: computed(() =>
      cashout.currentBetId === Number(item.value?.objectId) ? cashout.coreComponentProps : undefined,
    ),
    onCashOutInit,
    doCashOut,
    onCashOutConfirm,
    closeCashOutModal: () => void (isCashOutModal.value = false),
    onWithdrawalCancel: () => dialogs.ask(() => request.value && cancelWithdrawal(request.value)),
    onIdClick,
  }
}
