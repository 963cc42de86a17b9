/*
 * Runs the reminder and the cancellation against a simulated backend that starts with one waiting
 * withdrawal. The reminder tests go through setUp, which lists the deposit page as a reminding
 * route and moves there; two of the cancellation tests use the plain payments bed instead.
 * Outcomes are read from the titles in the dialog queue, the payment ledger and the withdrawal
 * figures. Dialogs and reloads arrive asynchronously, hence the polling with eventually before
 * most of the checks.
 */
import { expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { WithdrawalCancelSource } from '@/api/enums/payments'
import { MINUTE_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useWithdrawalStatsStore } from '@/payments/core/useWithdrawalStatsStore'
import { useCustomerFinanceStore } from '@/stores/balance/useCustomerFinanceStore'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { logOut } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpPayments } from '@testing/payments/setUpPayments'
import type { PopupRoute } from './useCancellationPopup'
import { useWithdrawalCancellation } from './useWithdrawalCancellation'
import { useWithdrawalCancellationPopupStore } from './useWithdrawalCancellationPopupStore'
import { useWithdrawalCancellationTimedPopupStore } from './useWithdrawalCancellationTimedPopupStore'

const REMINDER = 'A withdrawal is waiting'
const titles = () => useDialogsStore().queue.map(({ dialog }) => dialog.title)

/**
 * The entry is spread last, so a test can overrule the route's fields. A delay of 0 makes the
 * reminder due as soon as the figures show a waiting withdrawal.
 */
async function setUp(entry: PopupRoute = {}, paymentsWithdrawalCancelPopupDelay = 0) {
  const route = { routeName: RouteName.DEPOSITS, vizSubject: 'TOVU_WITHDRAWALS_CANCELLATION_SNACKBAR_TITLE', ...entry }
  const bed = await setUpPayments({
    payments: {
      paymentsWithdrawalCancelPopupRoutes: [route],
      paymentsWithdrawalCancelPopupDelay,
      paymentsWithdrawalCancelPopupInterval: 600,
      zeroBalanceLimit: 5,
    },
  })
  await bed.router.push({ name: RouteName.DEPOSITS })
  return { ...bed, popups: useWithdrawalCancellationPopupStore(), timing: useWithdrawalCancellationTimedPopupStore() }
}

// The delay of 3600 seconds ends 60 minutes after the oldest request, so minute 59 is too early
// and minute 60 is just enough.
test('the reminder is due after the delay from the oldest request, and then after each interval', async () => {
  const { timing } = await setUp({}, 3600)
  const stats = useWithdrawalStatsStore()
  await stats.loadWithdrawalStats()
  function isDueAt(minutes: number) {
    vi.spyOn(ServerDate, 'now').mockReturnValue(
      (stats.withdrawalStatsData?.minPaymentCreatedAt ?? 0) + minutes * MINUTE_MS,
    )
    return timing.isTimeToShowPopup()
  }
  expect([59, 60].map(isDueAt)).toEqual([false, true])
  // The mocked clock still stands at minute 60 from the last isDueAt, so that becomes the time of
  // the showing, and the interval of 600 seconds ends at minute 70.
  timing.markAsShown()
  expect([69, 70].map(isDueAt)).toEqual([false, true])
})

test('its button cancels all that wait, and tells the game page', async () => {
  const { backend, popups } = await setUp()
  const dialogs = useDialogsStore()
  // The first call sets isChecking before it waits for the figures, so the second returns at once
  // and a single dialog is queued.
  await Promise.all([popups.handlePopupDisplay(), popups.handlePopupDisplay()])
  await eventually(() => expect(titles()).toEqual([REMINDER]))
  dialogs.callAction(dialogs.currentDialog?.dialog.id ?? '', DialogAction.CONFIRM)
  await eventually(() => expect(titles()).toEqual(['Withdrawal cancelled']))
  expect([popups.isPopupConfirmedClicked, backend.paymentLedger()]).toMatchObject([true, [{ kind: 'refund' }]])
})

test('a logout closes it', async () => {
  const { popups } = await setUp()
  await popups.handlePopupDisplay()
  await eventually(() => expect(titles()).toEqual([REMINDER]))
  // The logout hook of the popup store runs stop, which hides the dialog by its id.
  await logOut()
  expect(titles()).toEqual([])
})

test.each([{ bonusFlow: true }, { onlyZeroBalanceShow: true }])('a route with %o does not remind', async (entry) => {
  const { popups, timing } = await setUp(entry)
  await useWithdrawalStatsStore().loadWithdrawalStats()
  await popups.handlePopupDisplay()
  // Still being due shows two things: the route's settings held the reminder back, not the timing,
  // and show was not reached, since markAsShown would have started the 600 second interval.
  expect(timing.isTimeToShowPopup()).toBe(true)
})

test('a zero-balance route reminds when the balance runs down', async () => {
  await setUp({ onlyZeroBalanceShow: true })
  await Promise.all([useWithdrawalStatsStore().loadWithdrawalStats(), useUserStore().loadUserBonusData()])
  // Set after the profile has loaded, so that the load does not overwrite it. Without an executed
  // withdrawal, isRunDown stays false at any balance.
  useUserStore().profileData = { requestedWithdrawals: { isAnyWithdrawalExecuted: true } }
  // The first change the popup store sees never counts as a decrease, so 900 comes first; 5 is
  // then lower and exactly at the limit. The tick between them matters, because the watcher would
  // otherwise see both as one change.
  for (const [index, balance] of [900, 5].entries()) {
    useCustomerFinanceStore().setBalance(balance, Date.now() + MINUTE_MS + index)
    await nextTick()
  }
  await eventually(() => expect(titles()).toEqual([REMINDER]))
})

test.each([
  { fault: { error: { errorCode: 'TOO_LATE' } }, calls: 0 },
  { fault: { status: 502 }, calls: 0 },
  { fault: { delay: 10 }, calls: 1 },
])('with $fault, two presses send one cancellation and call back $calls times', async ({ fault, calls }) => {
  const { backend } = await setUpPayments()
  const resetCallback = vi.fn()
  const data = { isFullWithdrawal: true, cancelSource: WithdrawalCancelSource.ACCOUNT_SUMMARY_CARD, resetCallback }
  // The fault strikes once, so a second request would get through and show up in the ledger.
  backend.addFault({ operation: 'doCancelRequestedWithdrawalsV2', ...fault, times: 1 })
  const pressed = Promise.all([1, 2].map(() => useWithdrawalCancellation().handleCancelWithdrawal(data)))
  // A success lasts until its confirmation has been closed.
  await Promise.race([pressed, eventually(() => expect(titles()).toEqual(['Withdrawal cancelled']))])
  // After a success this lets both presses settle; after a failure they have settled already.
  useDialogsStore().closeAllDialogs()
  await pressed
  expect(resetCallback).toHaveBeenCalledTimes(calls)
  expect(backend.paymentLedger()).toHaveLength(calls)
  // Whatever the outcome, the figures are loaded anew.
  await eventually(() => expect(useWithdrawalStatsStore().withdrawalStatsData?.requestedCount).toBe(1 - calls))
})

test('a cancellation that comes too late says so, and not that the money is on its way', async () => {
  await setUpPayments()
  const cancel = () => useWithdrawalCancellation().handleCancelWithdrawal({ isFullWithdrawal: true })
  const first = cancel()
  await eventually(() => expect(titles()).toEqual(['Withdrawal cancelled']))
  useDialogsStore().closeAllDialogs()
  await first
  // Nothing waits any more, so the count is 0 and no confirmation opens. That is why this call can
  // be awaited without closing a dialog first.
  await cancel()
  expect(titles()).toEqual(['That did not work'])
  expect(useDialogsStore().currentDialog?.dialog.confirmMessage).toMatch('No withdrawal is waiting')
})

test('a logout calls off a cancellation whose code is still loading', async () => {
  const { backend } = await setUp()
  const cancelling = useWithdrawalCancellation().handleCancelWithdrawal({ isFullWithdrawal: true })
  // Nothing is awaited since the press, so the import of cancelWithdrawals is still under way.
  // unlessLoggedOut then yields no code, and the press ends in a silent abort.
  useAuthStore().leaveWithoutLogout()
  await cancelling
  expect(backend.inputsOf('doCancelRequestedWithdrawals')).toEqual([])
})
