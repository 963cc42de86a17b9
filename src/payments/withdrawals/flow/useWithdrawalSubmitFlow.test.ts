/*
 * Runs the whole withdrawal submit flow against a test backend, from the press to the balance. The
 * setup loads a system, sets the amount in the store and mounts the flow, then hands back helpers
 * to press, answer the fee and count what was sent. A press settles only when its questions are
 * answered, so the tests keep its promise, act on the open modal or dialog, and await the press
 * last. Held or failing operations place the events that matter between sending and answering.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import { PaymentsSubmitAction } from '@/payments/core/paymentsEnums'
import { useWithdrawalStore } from '@/payments/core/withdrawal/useWithdrawalStore'
import { useAuthHooks } from '@/stores/auth/authHooks'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { showOutcomeUnknown } from '@/stores/press/showOutcomeUnknown'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { fillPaymentForm, setUpPayments } from '@testing/payments/setUpPayments'
import PaymentsWithdrawalVaultOfferModal from './PaymentsWithdrawalVaultOfferModal.vue'
import { useWithdrawalSubmitFlow } from './useWithdrawalSubmitFlow'

const WALLET = { amount: '100', account: '123' }
const pageOf = (name: string) => ({ name: RouteName.WITHDRAWALS_DETAILS, params: { name } })

/**
 * The amount goes into the store as well as the form data, since the fee check reads it from the
 * store.
 */
async function setUp(system = 'paywallet', formData: { amount: string; [field: string]: string } = WALLET) {
  const { backend, router } = await setUpPayments()
  const withdrawal = useWithdrawalStore()
  const dialogs = useDialogsStore()
  await withdrawal.loadWithdrawalSystem(system)
  withdrawal.amount = formData.amount
  const { result: flow, unmount } = mountKeptAlive(useWithdrawalSubmitFlow)

  return {
    backend,
    router,
    withdrawal,
    flow,
    dialogs,
    unmount,
    press: () => flow.onSubmit({ formData, errors: null, customErrors: null, field: '' }, PaymentsSubmitAction.SUBMIT),
    sent: () => backend.inputsOf('doSubmitWithdrawal'),
    titles: () => dialogs.queue.map(({ dialog }) => dialog.title),
    // The modal opens after the fee has loaded, so its state is polled instead of read at once.
    feeAsked: () => eventually(() => expect(flow.showModalCompanyFee.value).toBe(true)),
    // The fee modal takes any action other than closing as a yes.
    acceptFee: () => flow.onCompanyFeeAction({ action: DialogAction.SECONDARY_CLICK }),
  }
}

test('an amount below the fee’s minimum is raised, and the modal shows the figures of what is sent', async () => {
  const { backend, withdrawal, press, feeAsked, acceptFee } = await setUp('paywallet', { ...WALLET, amount: '5' })
  const pressed = press()
  await feeAsked()
  // Checked before accepting: the typed 5 has been raised to 10, and the fee and total already
  // belong to 10. The balance then falls from 1,000 to 990.
  expect([withdrawal.commission, withdrawal.totalAmount]).toEqual(['$\u00A00.20', '$\u00A010'])
  acceptFee()
  await pressed
  expect([backend.balanceOf(), withdrawal.submittedAmount]).toEqual([990, 10])
})

test.each([
  { answer: DialogAction.CONFIRM, count: 1 },
  { answer: DialogAction.MODAL_CLOSE, count: 0 },
])('two presses ask about a coin’s rate once, and $answer sends $count', async ({ answer, count }) => {
  const { dialogs, press, sent, titles } = await setUp('paytestcoin', { amount: '50', address: 'abcdefgh' })
  // Both presses start before either is awaited, so the second finds the first still running. One
  // title in the queue shows that it asked nothing of its own.
  const pressed = Promise.all([press(), press()])
  await eventually(() => expect(titles()).toEqual(['The rate may change']))
  dialogs.callAction(dialogs.currentDialog?.dialog.id ?? '', answer)
  await pressed
  expect(sent()).toHaveLength(count)
})

test('leaving the form takes away its open question, and no news of another feature that waits behind it', async () => {
  const { flow, press, sent, titles } = await setUp('paytestcoin', { amount: '50', address: 'abcdefgh' })
  const pressed = press()
  await eventually(() => expect(titles()).toEqual(['The rate may change']))
  // This message comes from elsewhere and waits behind the rate question. Resetting the flow must
  // remove its own dialog and leave this one.
  showOutcomeUnknown()
  flow.resetModalsState()
  await pressed
  expect([titles(), sent()]).toEqual([['No answer came'], []])
})

test('leaving at the fee’s question, or a fee that cannot be loaded, sends and holds nothing', async () => {
  const { backend, withdrawal, press, sent, feeAsked, unmount } = await setUp()
  // The fault works once: the first press is refused because the fee cannot be loaded, and the
  // second gets as far as the question.
  backend.addFault({ operation: 'getCompanyFee', error: { errorCode: 'BUSY' }, times: 1 })
  expect(await press()).toMatchObject({ status: 'refused' })
  const pressed = press()
  await feeAsked()
  // Disposing of the scope answers the open question with no. Without that the press would never
  // settle and the test would hang.
  unmount()
  await pressed
  expect([sent(), withdrawal.submitData]).toEqual([[], null])
})

async function pressUntilVaultOffer() {
  const { backend, flow, press, sent, feeAsked, acceptFee } = await setUp()
  // The offer is made only to a customer whose config does not say it was shown, so the config is
  // changed and loaded before the press.
  backend.patchCustomerConfig({ IS_VAULT_SHOWN: false })
  await useUserStore().loadCustomerData()
  const pressed = press()
  await feeAsked()
  acceptFee()
  await eventually(() => expect(flow.showModalVaultOffer.value).toBe(true))
  return { flow, sent, pressed }
}

test.each([
  { isRequested: false, count: 1 },
  { isRequested: true, count: 0 },
])(
  'closing the vault offer sends $count when its bonus was requested: $isRequested',
  async ({ isRequested, count }) => {
    const { flow, sent, pressed } = await pressUntilVaultOffer()
    // Requesting the bonus does not answer the question, it changes what closing means: a close
    // after it stops the withdrawal, a plain close lets it go on.
    if (isRequested) flow.handleSubmitVaultOffer()
    flow.handleCloseModalVaultOffer()
    await pressed
    expect(sent()).toHaveLength(count)
  },
)

test('Back takes the vault offer away, and sends nothing', async () => {
  const { flow, sent, pressed } = await pressUntilVaultOffer()
  // The mounted modal has the close handler, which would answer yes here because no bonus was
  // requested. Back has to end as a no, or the money would be sent.
  const offer = mount(PaymentsWithdrawalVaultOfferModal, { props: { onClose: flow.handleCloseModalVaultOffer } })
  document.dispatchEvent(new Event('backbutton'))
  await pressed
  expect([flow.showModalVaultOffer.value, sent()]).toEqual([false, []])
  offer.unmount()
})

test('a success is not shown again for a later withdrawal whose answer is lost', async () => {
  const { backend, flow, dialogs, press, titles, feeAsked, acceptFee } = await setUp()
  for (const title of ['Withdrawal requested', 'No answer came']) {
    // The press waits for the fee's answer, so both have to run side by side. Awaiting the press
    // first would never end.
    await Promise.all([press(), feeAsked().then(acceptFee)])
    expect(titles()).toEqual([title])
    dialogs.closeAllDialogs()
    await eventually(() => expect(flow.isBusy.value).toBe(false))
    // Added after the first round, so the second withdrawal loses its answer. The title of the
    // first success must not come up again in its place.
    backend.addFault({ operation: 'doSubmitWithdrawal', status: 502, times: 1 })
  }
})

test.each([
  { name: 'a passed check and the direct way back', isPassed: true, way: [pageOf('paywallet')], count: 1 },
  { name: 'no passed check', isPassed: false, way: [pageOf('paywallet')], count: 0 },
  {
    name: 'a passed check and a detour',
    isPassed: true,
    way: [{ name: RouteName.DEPOSITS }, pageOf('paywallet')],
    count: 0,
  },
  { name: 'a passed check and another method', isPassed: true, way: [pageOf('paycard')], count: 0 },
])('after $name, opening the page twice sends $count', async ({ isPassed, way, count }) => {
  const { router, withdrawal, flow, sent } = await setUp()
  // Puts a request in the store as a trip to a check would. The hook on the next line stands for
  // the check having been passed.
  withdrawal.setSubmitData(fillPaymentForm(withdrawal, WALLET))
  if (isPassed) useAuthHooks().releaseWithdrawalSubmitData?.()
  for (const location of way) await router.replace(location)
  // The second call must find nothing left to send. In all rows the stored request is gone
  // afterwards, also where it was dropped unsent because of a detour, another method or a check
  // not passed.
  await flow.runBeforeMount()
  await flow.runBeforeMount()
  expect([sent().length, withdrawal.submitData, flow.loading.value]).toEqual([count, null, false])
})

test('an accepted withdrawal shows its success also without a message, for the amount that was sent', async () => {
  const { backend, withdrawal, press, titles, feeAsked, acceptFee } = await setUp()
  backend.patchPaymentAnswer({ msg: '' })
  const pressed = press()
  // The store's amount changes after the press has begun. The 100 of the press is what counts: it
  // is sent, shown as submitted and taken from the balance, which leaves 900.
  withdrawal.amount = '1000'
  await feeAsked()
  acceptFee()
  await pressed
  expect([titles(), withdrawal.submittedAmount, backend.balanceOf()]).toEqual([['Withdrawal requested'], 100, 900])
})

test('the form takes no press behind the success, nor until its "Cancel" has led to the profile', async () => {
  const { backend, router, flow, dialogs, press, titles, feeAsked, acceptFee } = await setUp()
  const answer = (action: DialogAction) => dialogs.callAction(dialogs.currentDialog?.dialog.id ?? '', action)
  await Promise.all([press(), feeAsked().then(acceptFee)])
  await press()
  // Holding the cancellation keeps the flow between the click and its answer, so a press can be
  // tried in that gap.
  backend.addFault({ operation: 'doWithdrawalCancel', hold: true })
  answer(DialogAction.SECONDARY_CLICK)
  await eventually(() => expect(backend.heldCount()).toBe(1))
  await press()
  backend.release()
  await eventually(() => expect(titles()).toEqual(['Withdrawal cancelled']))
  await press()
  answer(DialogAction.MODAL_CLOSE)
  await press()
  // Four more presses followed the first, at the success, during the cancellation, at its message
  // and after closing it. One fee request in total shows that none of them got through.
  expect(backend.inputsOf('getCompanyFee')).toHaveLength(1)
  await eventually(() => expect([flow.isBusy.value, router.getName()]).toEqual([false, RouteName.PROFILE]))
})

test('a PIN that is demanded after the form was left leads nowhere, but the customer hears of it', async () => {
  const { backend, router, withdrawal, dialogs, press, titles, feeAsked, acceptFee } = await setUp()
  // The customer needs a PIN before the backend can demand it.
  await usePinCodeStore().createPinCode('135790')
  backend.demandForWithdrawals({ check: 'pin' })
  backend.addFault({ operation: 'doSubmitWithdrawal', hold: true })
  const pressed = press()
  await feeAsked()
  acceptFee()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  // The form is left while the request is still held, so the demand for the PIN arrives too late
  // to lead anywhere.
  withdrawal.leavePaymentSystem()
  const place = router.getName()
  backend.release()
  await pressed
  expect([titles(), dialogs.currentDialog?.dialog.confirmMessage]).toEqual([
    ['That did not work'],
    'Please enter your PIN',
  ])
  // The route is compared with the one noted before the answer came. No request may stay in the
  // store, as no trip to the PIN page was made.
  expect([router.getName(), withdrawal.submitData]).toEqual([place, null])
})

test('a wager that stops the withdrawal after its page was left is told all the same', async () => {
  const { backend, withdrawal, press, titles, feeAsked, acceptFee, unmount } = await setUp()
  backend.demandForWithdrawals({ wager: { remainingStakeAmount: 50, availableForWithdraw: 20 } })
  backend.addFault({ operation: 'doSubmitWithdrawal', hold: true })
  const pressed = press()
  await feeAsked()
  acceptFee()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  withdrawal.leavePaymentSystem()
  // With the scope gone the wager modal declines the refusal, so the customer is told by the
  // general dialog, which does not depend on the page.
  unmount()
  backend.release()
  await pressed
  expect(titles()).toEqual(['That did not work'])
})
