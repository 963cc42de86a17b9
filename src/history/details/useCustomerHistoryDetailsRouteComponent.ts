/*
 * Holds the state and actions of the details page for one history item: cash-out, cancelling a
 * withdrawal and copying the id. useOpenedItem supplies the request, the loaded flag and the
 * reload, and calls back on closing so that nothing of the previous item's cash-out or dialog
 * stays. The item itself lives in the history store and the offer in the cash-out store; the two
 * are matched by bet id. A confirmed cash-out reloads the item and the pending bets.
 */
import { computed, ref, shallowRef } from 'vue'
import { TransactionGroup } from '@/api/enums/history'
import { WithdrawalCancelSource } from '@/api/enums/payments'
import type { HistoryDetails } from '@/api/types/finance/history'
import { reportIdCopy } from '@/history/items/historyAnalytics'
import { useHistoryCashOut } from '@/history/items/useHistoryCashOut'
import { useWithdrawalCancel } from '@/history/items/useWithdrawalCancel'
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
  const { dialogs, cancel: cancelWithdrawal } = useWithdrawalCancel({
    cancelSource: WithdrawalCancelSource.TRANSACTION_DETAILS_SCREEN,
    failureLook: { fullHeight: true },
    // The arrow delays the access: `reload` is a constant declared further down, and reading it
    // here directly would throw.
    reload: (withdrawal): Promise<void> => reload(withdrawal),
  })
  const startOffer = useHistoryCashOut(CashoutGtmEventSource.HISTORY_DETAILS)
  const { currency } = useCurrency()
  const { copy } = useCopyToClipboard()

  const isCashOutModal = ref(false)
  /** The bet whose first offer is on its way, if its record promises one. */
  const awaitingOffer = shallowRef<HistoryDetails>()

  function endCashOut() {
    isCashOutModal.value = false
    cashout.resetState()
  }

  // The path watcher inside is immediate, so this callback can run during the call itself. The
  // modal flag, the cash-out store and the dialogs must therefore be set up above it.
  const { request, isLoaded, reload } = useOpenedItem(() => {
    endCashOut()
    dialogs.closePageDialog()
  })

  // The store's selection is passed on only after loading has ended, and is null until then.
  const item = computed(() => (isLoaded.value ? history.selectedHistoryItem : null))
  const group = computed(() => request.value?.group)
  const isBetDetailsTransaction = computed(() => group.value === TransactionGroup.BET)

  async function onCashOutInit(bet: HistoryDetails) {
    if (!cashout.cashoutAvailable || !bet.objectId) return
    awaitingOffer.value = bet.cashoutAmount ? bet : undefined
    // Runs on success and failure alike, but clears only its own bet: if B was started while A's
    // offer was under way, the end of A leaves B waiting.
    await startOffer(bet).finally(() => awaitingOffer.value === bet && (awaitingOffer.value = undefined))
  }

  function doCashOut() {
    isCashOutModal.value = true
    void cashout.logCashoutButtonClicked()
  }

  async function onCashOutConfirm() {
    endCashOut()
    // The two refreshes run side by side. With no request open the first entry is undefined, which
    // Promise.all accepts.
    await Promise.all([request.value && reload(request.value), pendingBets.loadPendingBets()])
  }

  function onIdClick(id?: string) {
    // A given id goes before the item's own. An item without either yields an empty string, and
    // then nothing is copied or reported.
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
    isCashOutAwaited: computed(() => !!awaitingOffer.value),
    onCashOutInit,
    doCashOut,
    onCashOutConfirm,
    closeCashOutModal: () => void (isCashOutModal.value = false),
    // The request is read when the callback runs, not when the question is put, so nothing is
    // cancelled if no item is open by then.
    onWithdrawalCancel: () => dialogs.ask(() => request.value && cancelWithdrawal(request.value)),
    onIdClick,
  }
}
