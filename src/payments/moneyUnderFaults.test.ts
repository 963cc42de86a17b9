/*
 * Drives the deposit, withdrawal and cancellation stores through 40 seeded decisions while faults
 * hit the money calls, and holds what the customer is shown against the backend's ledger. `payIn`,
 * `payOut` and the cancellation pass their press to `move`, which sets one fault, presses twice at
 * once and measures what the ledger gained. `waiting` carries the sum of withdrawals not yet
 * cancelled from one decision to the next, and `outcomes` collects which endings a seed has met.
 */
import { expect, test } from 'vitest'
import { WithdrawalCancelSource } from '@/api/enums/payments'
import { sumAmounts } from '@/slip/core/money/decimals'
import { useCustomerFinanceStore } from '@/stores/balance/useCustomerFinanceStore'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { TEST_CARDS } from '@backend/payments/testCards'
import { createRandom } from '@backend/line/random'
import { eventually, startSubscriptions } from '@testing/customerApp'
import { fillPaymentForm, newCard, setUpPayments } from '@testing/payments/setUpPayments'
import { useWithdrawalCancelStore } from './cancellation/useWithdrawalCancelStore'
import { useDepositStore } from './core/deposit/useDepositStore'
import { useWithdrawalStore } from './core/withdrawal/useWithdrawalStore'

const DECISIONS = 40
const TROUBLES = [
  { drop: 'before' },
  { drop: 'after' },
  { status: 502 },
  { status: 502, isHandled: true },
  { delay: 20 },
  { delay: 0 },
] as const

test.each([1, 2, 3])(
  'under random faults no payment is doubled, and every success shown is in the ledger (seed %i)',
  { timeout: 120_000 },
  async (seed) => {
    const random = createRandom(seed)
    const { backend } = await setUpPayments()
    await startSubscriptions()
    const deposit = useDepositStore()
    const withdrawal = useWithdrawalStore()
    const dialogs = useDialogsStore()
    const outcomes = new Set<string>()
    const ledgerTotal = () => sumAmounts(backend.paymentLedger().map(({ amount }) => amount))

    /** Taps twice under a trouble. `press` gives the amount that the customer is told has moved. */
    async function move(operation: string, due: number, press: () => Promise<number | undefined>) {
      // Ledger and sent requests grow over the whole run, so both are read before the presses and
      // only the difference is judged.
      const before = { total: ledgerTotal(), sent: backend.inputsOf(operation).length }
      backend.addFault({ operation, ...random.pick(TROUBLES), times: 1 })
      // Both presses start before either is awaited, so the second meets the first one still
      // running.
      const shown = (await Promise.all([press(), press()])).filter((amount) => amount !== undefined)
      const moved = sumAmounts([ledgerTotal(), -before.total])

      expect(backend.inputsOf(operation).length - before.sent).toBeLessThanOrEqual(1)
      // Exactly one press may report: a deposit of 30 gives `[[30], 30]`, and two successes would
      // give `[30, 30]` as `shown` and fail.
      if (shown.length > 0) expect([shown, moved]).toEqual([[due], due])
      else {
        // With no success shown, the ledger has moved by the full amount or not at all, and the
        // two presses together queue one dialog.
        expect([0, due]).toContain(moved)
        expect(dialogs.queue.map(({ dialog }) => dialog.title)).toEqual(['No answer came'])
      }
      outcomes.add(shown.length > 0 ? 'shown' : moved ? 'unknown, made' : 'unknown, not made')
      dialogs.closeAllDialogs()
      await eventually(() => expect(useCustomerFinanceStore().balance).toBe(backend.balanceOf()))
      // Answers by the ledger, not by what was shown: a withdrawal whose answer was lost still
      // counts as waiting.
      return moved !== 0
    }

    async function payIn(amount: number) {
      await deposit.loadDepositSystemInfo('depcard')
      // This first submit runs before `move` takes its counts, so the double press covers only the
      // card form.
      await deposit.submitDeposit(fillPaymentForm(deposit, { amount: String(amount), card: 'to_empty' }))
      const request = fillPaymentForm(deposit, newCard(TEST_CARDS.paid))
      await move('doSubmitDeposit', amount, async () =>
        (await deposit.submitDeposit(request)) ? deposit.submittedAmount : undefined,
      )
      deposit.leavePaymentSystem()
    }

    async function payOut(amount: number) {
      await withdrawal.loadWithdrawalSystem('paywallet')
      const request = fillPaymentForm(withdrawal, { amount: String(amount), account: '123' })
      return move('doSubmitWithdrawal', -amount, async () =>
        (await withdrawal.submitWithdrawal(request)) ? -withdrawal.submittedAmount : undefined,
      )
    }

    const { cancel } = useWithdrawalCancelStore()
    const all = { isFullWithdrawal: true, cancelSource: WithdrawalCancelSource.ACCOUNT_SUMMARY_CARD }
    await cancel(all)
    let waiting = 0
    for (let decision = 0; decision < DECISIONS; decision += 1) {
      const amount = Math.round(random.between(20, 60))
      // The cancellation is due the whole waiting sum: after withdrawals of 30 and 25 it must move
      // 55. If it was not made, `waiting` stays for a later try.
      if (waiting && random.chance(0.4)) {
        const isCancelled = await move(
          'doCancelRequestedWithdrawalsV2',
          waiting,
          async () => (await cancel(all))?.totalAmount,
        )
        if (isCancelled) waiting = 0
      } else if (random.chance(0.5)) await payIn(amount)
      else if (await payOut(amount)) waiting += amount
    }

    expect(backend.balanceOf()).toBe(sumAmounts([1000, ledgerTotal()]))
    // A seed that missed one of the three endings would prove less than the test's name says.
    expect(outcomes.size).toBe(3)
  },
)
