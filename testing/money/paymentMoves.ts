/*
 * Prepares deposits, withdrawals and cancellations as moves for a test that compares what the
 * customer was shown with the server's books. Each function loads the payment system or reads the
 * ledger first, and gives back a move whose `carryOut` does the pressing that counts. Cancelling
 * depends on paying out: it needs money still waiting, and makes a withdrawal itself if there is
 * none.
 */
import { WithdrawalCancelSource } from '@/api/enums/payments'
import { sumAmounts } from '@/kernel/values/decimals'
import { useWithdrawalCancelStore } from '@/payments/cancellation/useWithdrawalCancelStore'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { useWithdrawalStore } from '@/payments/core/withdrawal/useWithdrawalStore'
import type { Random } from '@backend/line/random'
import { TEST_CARDS } from '@backend/payments/testCards'
import type { Backend } from '@backend/startBackend'
import { fillPaymentForm, newCard } from '@testing/payments/setUpPayments'
import { type MoneyMove, plainTap } from './MoneyMove'

/** Deposits, withdrawals and their cancellation. */
export function usePaymentMoves(backend: Backend, random: Random) {
  const deposit = useDepositStore()
  const withdrawal = useWithdrawalStore()
  const { cancel } = useWithdrawalCancelStore()
  const cancelSource = WithdrawalCancelSource.ACCOUNT_SUMMARY_CARD
  const pickAmount = () => Math.round(random.between(20, 60))

  /** The money of one withdrawal, or of all, that can still come back. */
  function waiting(onlyId?: number) {
    // Withdrawals and their returns remain, with opposite signs.
    const lines = backend.paymentLedger().filter(({ kind }) => kind !== 'deposit')
    const isOwn = (id: number) => lines.some(({ kind, paymentId }) => kind === 'withdrawal' && paymentId === id)
    // A seeded withdrawal is older than the ledger, which holds only its return.
    const counted = lines.filter(({ paymentId }) => (onlyId ? paymentId === onlyId : isOwn(paymentId)))
    // A withdrawal of 50 stands as -50 and gives 50 here; once its return of 50 is booked, the sum
    // is zero.
    return -sumAmounts(counted.map(({ amount }) => amount))
  }

  async function payOut(): Promise<MoneyMove> {
    const amount = pickAmount()
    await withdrawal.loadWithdrawalSystem('paywallet')
    const request = fillPaymentForm(withdrawal, { amount: String(amount), account: '123' })
    return {
      operation: 'doSubmitWithdrawal',
      due: () => ({ money: -amount }),
      async carryOut(tap) {
        // Read at once: a logout takes it away.
        const press = async () => (await withdrawal.submitWithdrawal(request)) && Number(withdrawal.submittedAmount)
        // Null means that a press had no amount to show, and failed presses are not in the list at
        // all.
        const shown = (await tap(press)).find((amount) => amount !== null)
        return shown === undefined ? undefined : { money: -shown }
      },
    }
  }

  return {
    /** Older than the ledger, and so in the way of its sums. */
    cancelSeededWithdrawals: () => cancel({ isFullWithdrawal: true, cancelSource }),

    payOut,

    async payIn(): Promise<MoneyMove> {
      const amount = pickAmount()
      await deposit.loadDepositSystemInfo('depcard')
      // This first submission belongs to the preparation, before troubles start; the one with the
      // new card, filled in after it, is the move.
      await deposit.submitDeposit(fillPaymentForm(deposit, { amount: String(amount), card: 'to_empty' }))
      const request = fillPaymentForm(deposit, newCard(TEST_CARDS.paid))
      return {
        operation: 'doSubmitDeposit',
        due: () => ({ money: amount }),
        async carryOut(tap) {
          const press = async () => (await deposit.submitDeposit(request)) && Number(deposit.submittedAmount)
          const shown = (await tap(press)).find((amount) => amount !== null)
          // Done whether or not an amount was shown, so the next deposit does not start from this
          // one's page.
          deposit.leavePaymentSystem()
          return shown === undefined ? undefined : { money: shown }
        },
      }
    },

    async cancelPayOut(): Promise<MoneyMove> {
      if (!waiting()) await (await payOut()).carryOut(plainTap)
      const latest = withdrawal.latestPaymentId
      // A latest withdrawal that has already come back cannot be cancelled again, so the choice
      // then falls on all of them.
      const isLatest = !!latest && waiting(latest) > 0 && random.chance(0.5)
      // Worked out before the press, since the ledger shows nothing waiting once the cancellation
      // is carried out.
      const amount = waiting(isLatest ? latest : undefined)
      return {
        operation: isLatest ? 'doWithdrawalCancel' : 'doCancelRequestedWithdrawalsV2',
        due: () => ({ money: amount }),
        async carryOut(tap) {
          const answers = await tap(() => cancel({ isFullWithdrawal: !isLatest, cancelSource }))
          const shown = answers.find((answer) => answer)
          // Reports the total from the answer and not the expected amount, so a wrong total shown
          // to the customer is noticed.
          return shown && { money: shown.totalAmount }
        },
      }
    },
  }
}
