/*
 * Runs the withdrawal store against a test backend: fee and refund, stored tax figures, the card
 * step, identity checks, and loads that overlap. Most tests open a system through setUp and send a
 * filled form with its submit helper. Faults, refusals and demands are planted on the backend
 * before the call that should meet them. Results are then read from the stores as well as from the
 * backend's ledger, balance and recorded inputs.
 */
import { expect, test } from 'vitest'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { OtpCodePlace, PinCodePlace } from '@/api/enums/auth'
import { WithdrawalCancelSource } from '@/api/enums/payments'
import { doSendOtpCodePhone, doVerifyOtpCode } from '@/api/operations/auth/otp'
import { PinCodeStep } from '@/auth/pin-code/PinCodeStep'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import { findWaitingWithdrawal } from '@/auth/waitingWithdrawal'
import { usePaymentsStore } from '@/payments/core/usePaymentsStore'
import { useAuthHooks } from '@/stores/auth/authHooks'
import { useCustomerFinanceStore } from '@/stores/balance/useCustomerFinanceStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { TEST_CARDS } from '@backend/payments/testCards'
import { eventually } from '@testing/eventually'
import { fillPaymentForm, setUpPayments } from '@testing/payments/setUpPayments'
import { settled } from '@testing/settled'
import { useWithdrawalStore } from './useWithdrawalStore'
// The route loads it on demand, which takes long on a busy machine.
import '@/payments/withdrawals/details/PaymentsWithdrawalsDetailsRoutePage.vue'

const TO_WALLET = { amount: '100', account: '12345' }

/**
 * The system is loaded before the helper returns, because submit fills in the form of the opened
 * one.
 */
async function setUp(paymentSystemId = 'paywallet') {
  const { backend, router } = await setUpPayments()
  const store = useWithdrawalStore()
  await store.loadWithdrawalSystem(paymentSystemId)
  const submit = (values: Record<string, string> = TO_WALLET) => store.submitWithdrawal(fillPaymentForm(store, values))
  return { backend, router, store, submit }
}

test('a withdrawal takes the money with its fee, and cancelling gives all of it back once', async () => {
  const { backend, store, submit } = await setUp()
  await store.getCompanyFee({ amount: 100, paymentSystemId: 'paywallet' })
  // Of the 100 asked for, 98 is paid out and 2 is the fee. The pattern uses \s so that any kind of
  // space after the currency sign matches.
  expect([store.amountWithoutCommission, store.commission, store.totalAmount].join()).toMatch(/^\$\s98,\$\s2,\$\s100$/)

  const answer = await submit()
  expect(store).toMatchObject({ latestPaymentId: answer?.paymentId, paymentMessage: answer?.msg })
  expect(useCustomerFinanceStore().balance).toBe(900)
  await usePaymentsStore().loadWithdrawalStats()
  // One withdrawal of 150 is already waiting when the test starts; with the new 100 that makes 2
  // requests and 250.
  expect(usePaymentsStore().withdrawalStatsData).toMatchObject({ requestedCount: 2, requestedAmount: 250 })

  const cancelSource = WithdrawalCancelSource.WITHDRAWAL_METHODS_SCREEN
  expect(await store.cancelRequestedWithdrawals({ cancelSource })).toEqual({ totalCount: 2, totalAmount: 250 })
  // Nothing waits any more, so the second call reports zeros and adds no refund to the ledger
  // below.
  expect(await store.cancelRequestedWithdrawals()).toEqual({ totalCount: 0, totalAmount: 0 })
  // The refund of 100 covers both the 98 paid out and the fee of 2.
  expect(backend.paymentLedger().map(({ kind, amount }) => `${kind} ${amount}`)).toEqual([
    'withdrawal -98',
    'fee -2',
    'refund 150',
    'refund 100',
  ])
  // 900 after the withdrawal, plus the refunds of 150 and 100, is 1150.
  expect(backend.balanceOf()).toBe(1150)
})

test('a final answer without an id leaves no earlier one to cancel, and replaces the stored tax figures', async () => {
  const { backend, store, submit } = await setUp()
  backend.patchPaymentAnswer({ nettoAmount: 87, taxAmount: 13 })
  await submit()
  // Passing true clears the answer but keeps the stored figures, so the next check reads what
  // storage alone preserved.
  store.clearSubmitResponse(true)
  expect(localStorage.getItem('nettoAmount')).toBe('87')

  backend.patchPaymentAnswer({ paymentId: null })
  await submit()
  // 0 stands for "no payment to cancel"; the id of the first submit must not linger.
  expect(store.latestPaymentId).toBe(0)
  // The second answer brings no nettoAmount, which removes the 87 stored by the first.
  expect(localStorage.getItem('nettoAmount')).toBeNull()
})

test('a card is asked for in a second step, checked as it is typed, and sent as a token', async () => {
  const { backend, store, submit } = await setUp('paycard')
  // The first submit carries the amount alone and leads to the step that asks for the card.
  await submit({ amount: '40' })
  store.creditCardToken = '3700000000000000'
  store.setCardHolder('Åda')
  // The bad number is reported under both names that a card field can have, and the button below
  // is disabled by it.
  expect(Object.keys(store.customErrors)).toEqual(['card', 'cardnumber'])
  expect(store.formProps?.uiSchema).toMatchObject({
    submitButton: { disabled: true },
    fields: { cardholder: { widget: 'CardName' } },
  })

  await submit({ cardnumber: TEST_CARDS.paid, cardholder: 'Ada' })
  expect(backend.paymentLedger()).toMatchObject([{ kind: 'withdrawal', amount: -40, paymentSystemId: 'paycard' }])
  // All recorded inputs are searched as one string, so the card number would be found at any
  // depth.
  expect(JSON.stringify(backend.inputsOf('doSubmitWithdrawal'))).not.toContain(TEST_CARDS.paid)
})

test('a demand for the PIN prepares the PIN page, which finds the held request until a logout', async () => {
  const { backend, store } = await setUp()
  await usePinCodeStore().createPinCode('135790')
  backend.demandForWithdrawals({ check: 'pin' })
  // Built once and kept, because the same request is submitted, held and then compared by
  // identity.
  const request = fillPaymentForm(store, TO_WALLET)

  await expect(store.submitWithdrawal(request)).rejects.toThrow('PIN')
  expect(usePinCodeStore()).toMatchObject({ pinCodePlace: PinCodePlace.WITHDRAWAL, step: PinCodeStep.VERIFY })
  store.setSubmitData(request)
  // toBe asks for the very payload object that was held, not for an equal copy.
  expect(findWaitingWithdrawal({ name: RouteName.WITHDRAWALS_DETAILS, params: { name: 'paywallet' } })).toBe(
    request.payload,
  )
  // A plain path is resolved to its route first; this one names another system, so nothing is
  // found.
  expect(findWaitingWithdrawal('/withdrawals/paycard')).toBeUndefined()

  await useUserStore().signOut()
  // Read through the auth hook and not the store, since that is the way the auth code sees the
  // held request.
  expect(useAuthHooks().getWithdrawalSubmitData?.()).toBeNull()
})

test('a balance that changes while another method opens leaves its failure to the page that waits for it', async () => {
  const { backend, store } = await setUp()
  backend.addFault({ operation: 'getWithdrawalsSystemInfo', error: { errorCode: 'BUSY', message: 'Busy' } })
  // Not awaited yet, so that the refresh on the next line runs while this load is still open. The
  // refresh has to resolve, and the planted failure has to surface in this promise.
  const opening = store.loadWithdrawalSystem('paycard')
  await store.refreshPaymentSystem()
  await expect(opening).rejects.toThrow('Busy')
})

test('one passed check allows one withdrawal', async () => {
  const { backend, submit } = await setUp()
  backend.demandForWithdrawals({ check: 'code' })
  await doSendOtpCodePhone(useGraphqlClient(), { options: {} })
  // The code is taken from the newest message that the backend sent out.
  const code = backend.outbox().at(-1)?.secret ?? ''
  await doVerifyOtpCode(useGraphqlClient(), { options: { code, place: OtpCodePlace.WITHDRAWAL } })

  await submit()
  // The first submit used the verification up, so the second is refused and the balance stays at
  // 1000 - 100 = 900.
  await expect(submit()).rejects.toMatchObject({ code: { code: 'OTP_CODE_VERIFICATION_NEEDED' } })
  expect(backend.balanceOf()).toBe(900)
})

test('the list brings the fee and the refusal, also to a caller that was overtaken', async () => {
  const { backend, store } = await setUp()
  backend.refusePayments('WITHDRAWAL', { errorCode: 'PAYOUT_BLOCKED', message: 'Blocked' })
  // Both calls start before either has an answer, and only the first is awaited. By then the
  // refusal, the fee and the list must already be in place.
  const [first] = [store.loadWithdrawalSystems(), store.loadWithdrawalSystems()]
  await first

  expect(store).toMatchObject({ errorCode: 'PAYOUT_BLOCKED', companyFeePercent: 2, listStatus: 'ready' })
  expect(useCustomerFinanceStore().totalAvailableForWithdraw).toBe(1000)

  // A system has terms of its own, which are not the list's.
  backend.patchPaymentSystem('paycard', { companyFeeHoursLimit: 72 })
  await store.loadWithdrawalSystem('paycard')
  // 24 comes from the list; the 72 that was patched into the system must not overwrite it.
  expect(store.companyFeeHoursLimit).toBe(24)

  // Called without an error, this lifts the refusal.
  backend.refusePayments('WITHDRAWAL')
  await store.loadWithdrawalSystems()
  await store.loadWithdrawalSystems()
  // Four calls lead to two requests: one for the overlapping pair, and one after the refusal was
  // lifted.
  expect([store.errorCode, backend.inputsOf('getWithdrawalSystemsList').length]).toEqual([null, 2])
})

test('a customer who has gone elsewhere is not led to the list by a system that turns out to be closed', async () => {
  const { backend, router } = await setUpPayments({ hasRealRoutes: true })
  backend.addFault({ operation: 'getWithdrawalsSystemInfo', error: { errorCode: 'DISABLED_ERROR' }, hold: true })
  const opening = router.push('/withdrawals/paycard')
  // Waits until the backend is holding the request, so that the customer leaves in the middle of
  // the load.
  await eventually(() => expect(backend.heldCount()).toBe(1))
  await router.push('/support')
  backend.release()
  await opening
  // Gives a late redirect time to happen; without this the check could pass too early.
  await settled()
  expect(router.currentRoute.value.path).toBe('/support')
})
