/*
 * Ties the cash-out modal to the row that opened it. Opening stores the row, starts the offer and
 * waits for it; confirming reloads the row and the pending bets, then closes. The stored row also
 * works as a token: after a wait, the code compares it with the bet it began with before it closes
 * anything.
 */
import { computed, onBeforeUnmount, shallowRef } from 'vue'
import type { HistoryRow } from '@/api/types/finance/history'
import { getItemRequest } from '@/history/items/itemRequests'
import { useHistoryCashOut } from '@/history/items/useHistoryCashOut'
import { useCustomerHistoryStore } from '@/history/store/useCustomerHistoryStore'
import { CashoutGtmEventSource } from '@/slip/core/cash-out/cashoutTypes'
import { useCashoutStore } from '@/slip/core/cash-out/useCashoutStore'
import { usePendingBetsStore } from '@/slip/core/pending-bets/usePendingBetsStore'

/** The cash-out that a bet's row opens. */
export function useListCashOut() {
  const history = useCustomerHistoryStore()
  const cashout = useCashoutStore()
  const pendingBets = usePendingBetsStore()
  const startOffer = useHistoryCashOut(CashoutGtmEventSource.HISTORY_LIST)

  const row = shallowRef<HistoryRow>()

  function closeCashOut() {
    // With no row open the store is left alone, so unmounting the list does not reset it.
    if (!row.value) return
    row.value = undefined
    cashout.resetState()
  }

  async function openCashOut(bet: HistoryRow) {
    if (!bet.objectId) return
    row.value = bet
    const offer = startOffer(bet)
    void cashout.logCashoutButtonClicked()
    try {
      await offer
    } catch (error) {
      // Without a first offer the modal would wait for ever.
      if (row.value === bet) closeCashOut()
      throw error
    }
  }

  async function onCashOutConfirm() {
    const bet = row.value
    const request = bet && getItemRequest(bet)
    try {
      await Promise.all([request && history.updateHistoryListItem(request), pendingBets.loadPendingBets()])
    } finally {
      // Runs after a failed reload too. A different bet opened during the wait stays open.
      if (row.value === bet) closeCashOut()
    }
  }

  onBeforeUnmount(closeCashOut)

  return { isCashOutOpen: computed(() => !!row.value), openCashOut, closeCashOut, onCashOutConfirm }
}
