/*
 * Handles one kind of refused withdrawal, where part of the amount has yet to be staked. A
 * matching error fills the figures that make the modal show, and the result tells the caller
 * whether the refusal was taken care of. Closing the modal empties the figures and reports the
 * click; the main button also leads home. A counter of shown refusals feeds the reports, and a
 * flag stops the modal once the owning scope is gone.
 */
import { onScopeDispose, shallowRef } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { GqlApiBatchedSubRequestError } from '@/api/errors/subRequestErrors'
import { isNumber } from '@/kernel/guards/guards'
import { useWithdrawalStore } from '@/payments/core/withdrawal/useWithdrawalStore'
import { reportWithdrawalErrorClick } from '@/payments/withdrawals/withdrawalReports'
import { useAppRouter } from '@/routing/useAppRouter'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import type { ModalButtonClick } from '@/ui-kit/modals/dialogs/useBaseModalActions'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The refusal of an amount of which some has yet to be staked. */
export function useWagerRestriction() {
  const router = useAppRouter()
  const analytics = useAnalyticsService()
  const formatMoney = useFormatMoney()
  const withdrawal = useWithdrawalStore()
  /** The figures of the modal, while it shows. */
  const restriction = shallowRef<{ remainingStake: string; availableWithdrawal: string }>()
  // Lives as long as this composable, so repeated refusals are numbered 1, 2, 3 in the reports.
  let count = 0
  let isGone = false

  /** False for any other refusal, for one that lacks the figures, and once the page that would show it has gone. */
  function showRestriction(error: Error): boolean {
    // An answer can arrive after the page was left. Filling the figures then would show nothing,
    // so false leaves it to the caller to tell the customer in another way.
    if (isGone || !(error instanceof GqlApiBatchedSubRequestError) || !error.code.equals('WITHDRAWAL_AMOUNT_EXCEEDED'))
      return false
    const { remainingStakeAmount, availableForWithdraw } = error.extensions
    // Both figures have to be numbers before anything is stored or counted, so the modal never
    // opens with half of its text.
    if (!isNumber(remainingStakeAmount) || !isNumber(availableForWithdraw)) return false
    restriction.value = {
      remainingStake: formatMoney(remainingStakeAmount),
      availableWithdrawal: formatMoney(availableForWithdraw),
    }
    analytics.push(YandexEvent.Z_WITHDRAWAL_WAGER_YES, { withdrawals: { modalWindowWager: ++count } })
    return true
  }

  function reportIfUnrestricted() {
    // Once a restriction has been shown, this report is no longer sent.
    if (count === 0) analytics.push(YandexEvent.Z_WITHDRAWAL_WAGER_NO, { withdrawals: { modalWindowWager: 'no' } })
  }

  function close(event: CommonEvent, clickText: string) {
    // Emptying the figures is what hides the modal.
    restriction.value = undefined
    reportWithdrawalErrorClick(event, clickText, {
      system_id: withdrawal.paymentSystemId,
      error_code: 'PAYMENT_AMOUNT_ERROR',
      message: 'Withdrawal restricted',
    })
  }

  onScopeDispose(() => (isGone = true))

  const handleRestrictionModal = () => close(CommonEvent.ACTION_BUTTON, 'Close')

  function onBackToGame({ action }: ModalButtonClick) {
    // The close action shares the path of the close handler: it is reported as Close and the
    // customer stays on the page.
    if (action === DialogAction.MODAL_CLOSE) return handleRestrictionModal()
    close(CommonEvent.CTA_BUTTON, 'Back to home')
    void router.push({ name: RouteName.HOME })
  }

  return { restriction, showRestriction, reportIfUnrestricted, handleRestrictionModal, onBackToGame }
}
