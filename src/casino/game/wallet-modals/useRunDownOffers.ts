/*
 * Offers a way on when the total balance has run down: a deposit, or the cancellation of a
 * withdrawal. The balance watcher picks one by the modal type of the latest offer, while callers
 * may start either through the returned functions. The isHandled flag holds back the watcher
 * alone; the returned offers neither read nor set it, and a caller clears it through setHandled to
 * let the watcher act again.
 */
import type { WalletState } from './useEmptiedBonusOffer'
import { useAppRoute } from '@/routing/useAppRouter'
import { useWithdrawalCancellationPopupStore } from '@/payments/cancellation/useWithdrawalCancellationPopupStore'
import { useWithdrawalCancellationTimedPopupStore } from '@/payments/cancellation/useWithdrawalCancellationTimedPopupStore'
import { useWithdrawalCancellation } from '@/payments/cancellation/useWithdrawalCancellation'
import { useCustomerFinalBalance } from '@/bonuses/balance/useCustomerFinalBalance'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { leaveFullscreen, openDeposits, queueWalletModal } from './queueWalletModal'
import EgsGameDepositToContinueModal from './views/EgsGameDepositToContinueModal.vue'
import { isConfirmed } from '@/stores/dialogs/askDialog'
import PaymentsWithdrawalCancellationModal from './views/PaymentsWithdrawalCancellationModal.vue'
import { useWithdrawalStatsStore } from '@/payments/core/useWithdrawalStatsStore'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { onScopeDispose, watch } from 'vue'
import { CasinoRouteName } from '@/vocabulary/routes/routeNames'
import { ModalType } from '@/api/enums/casino'

/** With no bonus to fall back on, the customer is offered a deposit, or a waiting withdrawal back. */
export function useRunDownOffers({ offer }: WalletState) {
  const route = useAppRoute()
  const popups = useWithdrawalCancellationPopupStore()
  const timing = useWithdrawalCancellationTimedPopupStore()
  const { showWithdrawalCancellationConfirmModal } = useWithdrawalCancellation()
  const { totalBalance } = useCustomerFinalBalance()
  const latest = createLatestGuard()
  /** Each start opens one of them at most. */
  let isHandled = false

  async function offerDeposit(): Promise<void> {
    if (!popups.isRouteIncludedOnGamePage) return
    // This local offer is the queued dialog and hides the outer ref of the same name. Deposits
    // open only if it is confirmed.
    const offer = queueWalletModal(EgsGameDepositToContinueModal, { amount: popups.zeroBalanceLimit })
    if (await isConfirmed(offer)) await openDeposits()
  }

  const mayOfferCancellation = () => popups.isRouteIncludedOnGamePage && popups.isAnyWithdrawalExecuted

  async function offerCancellation(): Promise<void> {
    if (!mayOfferCancellation()) return
    // The offer is marked as shown before the answer is awaited, so a declined one counts too.
    timing.markAsShown()
    popups.startTimer()
    const isWilling = await isConfirmed(queueWalletModal(PaymentsWithdrawalCancellationModal))
    if (isWilling) await showWithdrawalCancellationConfirmModal({ isFullWithdrawal: true })
  }

  async function offerCancellationIfDue(): Promise<void> {
    if (!mayOfferCancellation()) return
    // Loading takes time, so a newer call or the end of the scope makes this one stale, and it
    // then opens nothing. A failed load is only reported, and the timing check still runs. The
    // conditions are checked once more in offerCancellation, as they may have changed meanwhile.
    const isCurrent = latest.start()
    await useWithdrawalStatsStore().loadWithdrawalStats().catch(reportQuietly)
    if (isCurrent() && timing.isTimeToShowPopup()) void offerCancellation()
  }

  watch(totalBalance, (total) => {
    const { modalType, minBalance } = offer.value
    // The limit itself counts as low: with a minBalance of 2, a total of 2 goes on and 2.01 does
    // not. Without a minBalance the total must reach 0.
    if (isHandled || total > (minBalance ?? 0) || route.name !== CasinoRouteName.CASINO_GAME) return
    // Even the deposit offer needs an executed withdrawal here; offerDeposit has no such condition
    // when called directly.
    if (
      !popups.isAnyWithdrawalExecuted ||
      (modalType !== ModalType.CANCEL_WITHDRAWAL && modalType !== ModalType.DEPOSIT)
    )
      return
    leaveFullscreen()
    void (modalType === ModalType.DEPOSIT ? offerDeposit() : offerCancellation())
    // Set without awaiting the answer, so balance changes while the dialog is open cannot queue
    // another.
    isHandled = true
  })

  onScopeDispose(latest.cancel)
  return { offerDeposit, offerCancellationIfDue, setHandled: (value: boolean) => void (isHandled = value) }
}
