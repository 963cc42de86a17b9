/*
 * Drives the deposit store against a simulated backend: the list of systems, the form, card
 * payments, submits that go wrong, and what a logout leaves behind. A test starts from setUp,
 * loads a system, sends values with submit, and then reads the store, the requests the backend
 * recorded and the queued dialogs. Card tests pass through openCardStep first, because the card
 * form is the answer to a submit that holds just the amount. Faults must be added before the call
 * they are meant to hit, and held requests are released by hand, so the test decides the order of
 * a race.
 */
import { describe, expect, test, vi } from 'vitest'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { HOUR_MS } from '@/kernel/time/durations'
import { NEW_CARD_TOKEN } from '@/payments/core/cards/cardBrands'
import { tellUntoldPayment } from '@/payments/core/submit/untoldPayment'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useCustomerFinanceStore } from '@/stores/balance/useCustomerFinanceStore'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { TEST_CARDS } from '@backend/payments/testCards'
import { logIn, logOut } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { createFakeMarket } from '@testing/native/fakePlugins'
import { fillPaymentForm, newCard, setUpPayments } from '@testing/payments/setUpPayments'
import { settled } from '@testing/settled'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { useDepositStore } from './useDepositStore'

const SUBMIT = 'doSubmitDeposit'
const TOKENIZE = '/api-3'
const usd = (amount: number) => ({ amount, currency: 'USD' })
/**
 * Reads the queue itself, so an empty array proves that no dialog is waiting for the customer.
 */
const shownTexts = () => useDialogsStore().queue.map(({ dialog }) => dialog.confirmMessage)

async function setUp(options?: Parameters<typeof setUpPayments>[0]) {
  const { backend, router } = await setUpPayments(options)
  // The route is entered before the store is asked for, because the store looks at the route name
  // at once and treats a route outside the deposit pages as the end of a visit.
  await router.push({ name: RouteName.DEPOSITS })
  const store = useDepositStore()
  // The form is filled from the store as it stands at the moment of the call, so the same helper
  // serves the amount, card and CVC steps.
  const submit = (values?: Record<string, string>) => store.submitDeposit(fillPaymentForm(store, values))
  // Sends the amount 50 and is answered with the card form. The backend has then recorded one
  // submit already, which the counts of submits further down include.
  async function openCardStep() {
    await store.loadDepositSystemInfo('depcard')
    await submit({ amount: '50' })
  }
  return { backend, router, store, submit, openCardStep }
}

describe('the list', () => {
  test('is asked for once until forced, and shows a folded category as one entry', async () => {
    const { backend, store } = await setUp()
    await store.loadDepositSystems()
    // The list is there by now, so this unforced call returns without a request.
    await store.loadDepositSystems()
    expect(backend.inputsOf('getDepositSystemsList')).toHaveLength(1)
    expect(store.depositPaymentSystems.filter(({ grouped }) => grouped)).toMatchObject([{ id: 'deptestcoin' }])
    // The folded category holds two systems but gives one entry, so the map of all systems has
    // exactly one key more than the list.
    expect(Object.keys(store.paymentSystems)).toHaveLength(store.depositPaymentSystems.length + 1)

    backend.addFault({ operation: 'getDepositSystemsList', error: { errorCode: 'BROKEN' } })
    // Force sends the request although a list is loaded. Its failure reaches the caller, and the
    // three categories from before stay in place.
    await expect(store.loadDepositSystems(true)).rejects.toThrow('BROKEN')
    expect(store.categories).toHaveLength(3)
  })

  // A code is kept when the store knows it as a deposit code, so OTHER becomes null while its
  // message is still shown. With an empty message there is no refusal to show, and both end up
  // null.
  test.each([
    [{ errorCode: 'EKYC_NEEDED', message: 'Verify' }, 'EKYC_NEEDED', 'Verify'],
    [{ errorCode: 'OTHER', message: 'No' }, null, 'No'],
    [{ errorCode: 'EKYC_NEEDED', message: '' }, null, null],
  ])('reads the refusal %j, and asks again until it is lifted', async (refusal, errorCode, errorMessage) => {
    const { backend, store } = await setUp()
    backend.refusePayments('DEPOSIT', refusal)
    await store.loadDepositSystems()
    expect(store).toMatchObject({ errorCode, errorMessage })

    backend.refusePayments('DEPOSIT')
    // The call is not forced, so where there was a message it can be gone only because a standing
    // refusal makes the store ask again.
    await store.loadDepositSystems()
    expect(store.errorMessage).toBeNull()
  })

  test('is asked for anew once the customer is verified', async () => {
    const { backend, router, store } = await setUp()
    // The store reloads by itself after a verification when the deposit list is the current page.
    // From the profile page it does not, so the requests counted below come from the explicit
    // calls.
    await router.push({ name: RouteName.PROFILE })
    await store.loadDepositSystems()
    backend.finishReview()
    await useUserStore().loadCustomerData(true)
    await store.loadDepositSystems()
    // The call before this one asks again because of the verification, while this one finds that
    // fresh answer. With the load before the review that makes two requests.
    await store.loadDepositSystems()
    expect(backend.inputsOf('getDepositSystemsList')).toHaveLength(2)
  })

  test('does not ask twice for a campaign that was refused', async () => {
    const { backend, store } = await setUp()
    store.setPreselectedCampaignId('404')
    await store.loadDepositSystems()
    // A refused bonus is not a refused list: the flag and a dialog tell of it, while errorMessage
    // stays null so that the systems remain usable.
    expect(store).toMatchObject({ hasBonusUnavailableError: true, errorMessage: null, preselectedCampaignId: null })
    expect(shownTexts()).toEqual(['You can still deposit without it.'])

    // Choosing 404 again gets past the check for a loaded list, but the store remembers that this
    // campaign has ended and clears it, so the second request carries no actionId.
    store.setPreselectedCampaignId('404')
    await store.loadDepositSystems()
    expect(backend.inputsOf('getDepositSystemsList')).toEqual([{ actionId: '404', ts: 0 }, { ts: 0 }])
  })

  test('is no longer asked for the campaign of a deposit that was paid', async () => {
    const { backend, store, submit, openCardStep } = await setUp()
    store.setPreselectedCampaignId('101')
    useBonusStore().setBonusSelection(101)
    await openCardStep()
    await submit(newCard(TEST_CARDS.paid))
    // The starting 1000 plus the 50 sent by openCardStep.
    expect(backend.balanceOf()).toBe(1050)

    store.setPreselectedCampaignId('101')
    await store.loadDepositSystems()
    // The payment ended campaign 101, so choosing it again does not put it into the request. This
    // is the single list request of the test, as openCardStep loads one system and not the list.
    expect(backend.inputsOf('getDepositSystemsList')).toEqual([{ ts: 0 }])
    expect(shownTexts()).toEqual([])
  })
})

describe('the form', () => {
  // The unpatched minimum is 10, so 9 is too low, while 5001 is above the maximum and 999999
  // passes once that is null. 25 is no multiple of 10. The amount 10,3 has a decimal comma and is
  // 103 steps of 0.1, which a bare floating-point remainder would get wrong. With suggested
  // amounts alone, 50 is among them and 51 is not.
  test.each([
    [{}, '9', true],
    [{}, '5001', true],
    [{ maxAmount: null }, '999999', false],
    [{ allowedIncrements: [usd(10)] }, '25', true],
    [{ allowedIncrements: [usd(0.1)] }, '10,3', false],
    [{ allowInputSuggestedAmountsOnly: true }, '51', true],
    [{ allowInputSuggestedAmountsOnly: true }, '50', false],
  ])('of a system with %j and the amount %s cannot be sent: %s', async (patch, amount, isDisabled) => {
    const { backend, store, submit } = await setUp()
    backend.patchPaymentSystem('depcard', patch)
    await store.loadDepositSystemInfo('depcard')
    // A disabled form makes submitDeposit resolve to null without sending. Rejections are
    // swallowed because the number of requests is the whole result here.
    await submit({ amount }).catch(() => undefined)
    expect(backend.inputsOf(SUBMIT)).toHaveLength(isDisabled ? 0 : 1)
  })

  test('follows the chosen bonus, and names the amount after tax', async () => {
    const { backend, store } = await setUp()
    // The minimums come out as 40 and 80, so the value in the analytics entry tells which of the
    // two bonuses was reported.
    const bonuses = [1, 2].map((campaignId) => ({
      campaignId,
      campaignName: `Bonus ${campaignId}`,
      bonusCode: `B${campaignId}`,
      minDepositAmount: usd(campaignId * 40),
    }))
    backend.patchPaymentSystem('depcard', { bonuses, taxType: 'KRA', taxPercent: 20 })
    await store.loadDepositSystemInfo('depcard')
    useBonusStore().setBonusSelection(2)
    store.amount = '100'

    // The backend lists campaign 1 first; choosing 2 moves it to the front.
    expect(store.depositBonusList.map(({ campaignId }) => campaignId)).toEqual([2, 1])
    // A tax of 20 percent leaves 80 of the 100 entered. The \s also matches a no-break space
    // between the sign and the number.
    expect(store.formProps?.uiSchema.submitButton?.label).toMatch(/ \$\s80$/)
    expect(store.formProps?.uiSchema.fields?.amount).toMatchObject({
      default: '100',
      options: { isDeposit: true, minAmount: 10, defaultInputValue: 80, suggestedAmounts: [20, 50, 100, 250] },
    })
    await eventually(() =>
      expect(dataLayerEntries('bonusToggleDeposit')).toMatchObject([
        { bonus_name: 'Bonus 2', bonus_min_deposit: '80' },
      ]),
    )
  })

  test('of the previous system is gone when another fails to load, or cannot be read', async () => {
    const { backend, store, openCardStep } = await setUp()
    await openCardStep()
    store.creditCardToken = TEST_CARDS.paid
    // A lone brace is not valid JSON, so the answer arrives but its validation schema cannot be
    // parsed.
    backend.patchPaymentSystem('depwallet', { formValidationSchema: '{' })

    await expect(store.loadDepositSystemInfo('depwallet')).rejects.toMatchObject({ name: 'UnreadableAnswerError' })
    // The failed load must still clear the card step, including the number put into
    // creditCardToken above, or the data of one system would linger while another is being opened.
    expect(store).toMatchObject({ formProps: null, nextSteps: null, submitPaymentResponse: null, creditCardToken: '' })
  })
})

describe('a card', () => {
  test('pays once for a double press, travels as a token, and then pays as a saved one', async () => {
    const { backend, store, submit, openCardStep } = await setUp()
    await openCardStep()
    expect(store).toMatchObject({ formStep: 'NEW_CARD', paymentMessage: '' })
    // Both presses start before either is answered. The first one pays, and the second resolves to
    // null without a payment of its own.
    const answers = await Promise.all([submit(newCard(TEST_CARDS.paid)), submit(newCard(TEST_CARDS.paid))])

    expect(answers).toMatchObject([{ result: 'OK' }, null])
    expect(store).toMatchObject({
      submittedAmount: 50,
      paymentMessage: useI18n().$t('JSP_CCGATEWAY_PAYMENT_SUCCESS_DESC'),
    })
    // The last submit is the one with the card; the one before it carried the amount.
    const sent = backend.inputsOf(SUBMIT).at(-1)
    expect(sent).not.toHaveProperty('ts')
    // The card field travels with a placeholder, since the number itself has been exchanged for a
    // token. The search through the whole serialized request below makes sure that no other field
    // carries the number.
    expect(sent).toMatchObject({ formParams: expect.arrayContaining([{ key: 'card', value: 'to_empty' }]) })
    expect(JSON.stringify(sent)).not.toContain(TEST_CARDS.paid)

    await store.loadDepositSystemInfo('depcard')
    const [card = {}] = store.creditCards
    await submit({ amount: '20', card: card.token ?? '' })
    store.creditCardToken = card.token ?? ''
    // Clearing the step must not undo the choice of a saved card, otherwise the submit that
    // follows, which names just an amount, would lead to the new card form and not to CVC.
    store.clearCurrentStep()
    expect(store.creditCardToken).toBe(card.token)
    await submit({ amount: '20' })
    expect(store.formStep).toBe('CVC')
    await submit({ cvc: '737' })
    // One POST for two payments: the new card was tokenized, and the saved one paid with its
    // existing token and a CVC.
    expect(backend.requests(TOKENIZE).filter(({ method }) => method === 'POST')).toHaveLength(1)
    expect(backend.paymentLedger().map(({ amount }) => amount)).toEqual([50, 20])

    await store.deleteCreditCard(card)
    expect(store.creditCards).toEqual([])
  })

  test('goes into its one submit while tokens are off', async () => {
    const { backend, submit, openCardStep } = await setUp({ payments: { isCcTokensEnabled: false } })
    await openCardStep()
    await submit(newCard(TEST_CARDS.paid))
    expect(backend.requests(TOKENIZE)).toEqual([])
    // The ledger records payments and not submits, so the amount step that came before does not
    // count.
    expect(backend.paymentLedger()).toHaveLength(1)
  })

  test('with a wrong number is marked under its field until the page is left', async () => {
    const { backend, store, submit, openCardStep } = await setUp()
    await openCardStep()
    // This number fails the Luhn checksum, which the same number ending in 1 would pass.
    await submit(newCard('4111111111111112')).catch(store.handlePaymentError)

    expect(store.customErrors).toMatchObject({ cardnumber: [{ value: '4111111111111112' }] })
    // The version stays at 0, so what was typed into the secret fields is kept for a correction. A
    // refusal by the bank raises it to 1 instead.
    expect(store).toMatchObject({ cardSecretsVersion: 0, isFormPending: false })
    // The one submit is the amount step. The card details led to no second one.
    expect(backend.inputsOf(SUBMIT)).toHaveLength(1)
    expect(shownTexts()).toEqual([])
    // Analytics may report the mistake but must not carry the number that was typed.
    expect(JSON.stringify(globalThis.dataLayer)).not.toContain('4111111111111112')

    store.leavePaymentSystem()
    expect(store.customErrors).toEqual({})
    expect(store.formStep).toBe('INITIAL')
  })

  // The first card is declined by itself. The other two rows use a card that would pay and patch
  // the answer into an error, the last one with HTML added, where msg is still the text that is
  // shown.
  test.each([
    { number: TEST_CARDS.declined, patch: {}, message: 'Your bank declined this payment.' },
    { number: TEST_CARDS.paid, patch: { result: 'ERROR', msg: 'Not today' }, message: 'Not today' },
    { number: TEST_CARDS.paid, patch: { result: 'ERROR', msg: 'No', htmlContent: '<p>Sorry</p>' }, message: 'No' },
  ])('that is refused with "$message" keeps the form, less its secrets', async ({ number, patch, message }) => {
    const { backend, store, submit, openCardStep } = await setUp()
    await openCardStep()
    backend.patchPaymentAnswer(patch)
    // Leaves a full card number in the store, so that the reset to NEW_CARD_TOKEN after the
    // refusal can be seen.
    store.creditCardToken = number
    await submit(newCard(number)).catch(store.handlePaymentError)

    expect(shownTexts()).toEqual([message])
    // The customer stays on the card step and can try again, while the step from 0 to 1 in
    // cardSecretsVersion marks the secrets as dropped.
    expect(store).toMatchObject({
      formStep: 'NEW_CARD',
      paymentMessage: '',
      creditCardToken: NEW_CARD_TOKEN,
      cardSecretsVersion: 1,
    })
    expect(dataLayerEntries('depositError')).toMatchObject([{ system_id: 'depcard', amount: '50', message }])
  })

  test('whose token did not come is a plain failure, and goes to no other origin', async () => {
    const { backend, submit, openCardStep } = await setUp()
    await openCardStep()
    backend.addFault({ path: TOKENIZE, drop: 'after' })

    // No payment has been asked for while the token is outstanding, so losing its answer is an
    // ordinary rejection. Losing the answer to the submit itself is different: there the outcome
    // is unknown and the call resolves to null.
    await expect(submit(newCard(TEST_CARDS.paid))).rejects.toMatchObject({ name: 'ApiConnectionError' })
    // A single POST shows that the card was not sent a second time, there or elsewhere under this
    // path.
    expect(backend.requests(TOKENIZE).filter(({ method }) => method === 'POST')).toHaveLength(1)
    expect(backend.inputsOf(SUBMIT)).toHaveLength(1)
  })

  test('over whose token the phone has slept pays nothing when it wakes', async () => {
    const { backend, submit, openCardStep } = await setUp()
    await openCardStep()
    backend.addFault({ path: TOKENIZE, hold: true })
    const answer = submit(newCard(TEST_CARDS.paid))
    // The clock may move only after the token request has gone out, otherwise the hour would not
    // fall between the request and its answer.
    await eventually(() => expect(backend.heldCount()).toBe(1))
    // The real function is taken before the spy replaces it; calling Date.now inside the mock
    // would recurse without end.
    const { now } = Date
    vi.spyOn(Date, 'now').mockImplementation(() => now() + HOUR_MS)
    backend.release()

    // The token does arrive, but an hour late. The submit gives up and says that nothing has
    // changed, which the empty ledger confirms.
    await expect(answer).rejects.toThrow('nothing has changed')
    expect(backend.paymentLedger()).toEqual([])
  })

  test('whose token is refused for want of a session pays nothing, and ends the session in the app', async () => {
    const { backend, submit, openCardStep } = await setUp()
    await openCardStep()
    const auth = useAuthStore()
    useEventsBus().initialize()
    // The session ends through the bus, so the handler has to be registered before the refused
    // request.
    useEventsBus().on(BusEvent.HANDLE_ERROR, auth.forgotSession)
    backend.closeSessions()

    // Null and not a rejection: the end of the session is already dealt with, and the form has no
    // error of its own to show.
    expect(await submit(newCard(TEST_CARDS.paid))).toBeNull()
    expect([auth.isLoggedIn, backend.inputsOf(SUBMIT).length]).toEqual([false, 1])
  })

  test('whose token fails after a logout says nothing to whoever comes next', async () => {
    const { backend, submit, openCardStep } = await setUp()
    await openCardStep()
    // Held first and dropped on release, so the failure reaches the app after the logout.
    backend.addFault({ path: TOKENIZE, hold: true, drop: 'after' })
    const answer = submit(newCard(TEST_CARDS.paid))
    await eventually(() => expect(backend.heldCount()).toBe(1))
    await logOut()
    backend.release()

    // A rejection here would surface as an error in front of the next customer.
    expect(await answer).toBeNull()
  })
})

describe('a submit', () => {
  // Three ways to lose the answer: a dropped connection, a 502 and a body without the expected
  // data. In each the backend has taken the payment, as the ledger shows below, but the app cannot
  // know it.
  test.each([{ drop: 'after' }, { status: 502, isHandled: true }, { body: '{}', isHandled: true }] as const)(
    'whose answer is lost (%j) is neither a success nor a failure',
    async (fault) => {
      const { backend, store, submit, openCardStep } = await setUp()
      await openCardStep()
      backend.addFault({ operation: SUBMIT, ...fault })

      expect(await submit(newCard(TEST_CARDS.paid))).toBeNull()
      expect(store.paymentMessage).toBe('')
      expect(shownTexts()).toEqual([useI18n().$t('TOVU_PAYMENT_OUTCOME_UNKNOWN')])
      expect(backend.paymentLedger()).toHaveLength(1)
      // The balance is loaded again without being asked for, so the customer can see whether the
      // money came: 1000 plus 50.
      await eventually(() => expect(useCustomerFinanceStore().balance).toBe(1050))
    },
  )

  // In the first row the session ends while the answer is held, so the outcome stays open and has
  // to be told later. In the second the answer itself is ACCESS_DENIED, which ends the session
  // through the bus; that is a definite refusal, so nothing is left to tell.
  test.each([
    { endsFirst: true, fault: {}, told: ['TOVU_PAYMENT_OUTCOME_UNKNOWN'] },
    { endsFirst: false, fault: { error: { errorCode: 'ACCESS_DENIED' } }, told: [] },
  ])('whose session ends (before the answer: $endsFirst) is told at the next login: $told', async (ending) => {
    const { endsFirst, fault, told } = ending
    const { backend, submit, openCardStep } = await setUp()
    await openCardStep()
    const { forgotSession } = useAuthStore()
    useEventsBus().initialize()
    useEventsBus().on(BusEvent.HANDLE_ERROR, forgotSession)
    backend.addFault({ operation: SUBMIT, hold: true, ...fault })
    const answer = submit(newCard(TEST_CARDS.paid))
    await eventually(() => expect(backend.heldCount()).toBe(1))
    if (endsFirst) forgotSession()
    backend.release()
    expect(await answer).toBeNull()
    expect(useAuthStore().isLoggedIn).toBe(false)

    await useGraphqlClient()?.flush()
    await logIn()
    void tellUntoldPayment()
    await settled()
    // The dialog may say more than the text of the key, hence the partial match. An empty told
    // requires an empty queue.
    expect(shownTexts()).toEqual(told.map((key) => expect.stringContaining(useI18n().$t(key))))
  })

  test('that is answered after the page was left opens nothing on the next visit', async () => {
    const { backend, store, submit } = await setUp()
    await store.loadDepositSystemInfo('depwallet')
    backend.addFault({ operation: SUBMIT, hold: true })
    const answer = submit({ amount: '50' })
    await eventually(() => expect(backend.heldCount()).toBe(1))
    // The page is left while the answer is still held, so the wallet's redirect arrives with
    // nobody waiting for it.
    store.leavePaymentSystem()
    backend.release()

    expect(await answer).toBeNull()
    // A redirect address kept in the store would send the customer away on the next visit.
    expect([store.redirectUrl, shownTexts()]).toEqual(['', []])
  })

  test('that pays after the page was left says so', async () => {
    const { backend, store, submit, openCardStep } = await setUp()
    await openCardStep()
    backend.addFault({ operation: SUBMIT, hold: true })
    const answer = submit(newCard(TEST_CARDS.paid))
    await eventually(() => expect(backend.heldCount()).toBe(1))
    store.leavePaymentSystem()
    backend.release()

    // A completed payment is worth telling even after the page was left, unlike the redirect
    // above. The caller still gets null, since its form is gone.
    expect([await answer, shownTexts()]).toEqual([null, ['The money has been added to your account.']])
  })

  test('with a bonus that is no longer on offer leaves the choice open among those that are', async () => {
    const { backend, store, submit } = await setUp()
    const bonuses = [1, 2].map((campaignId) => ({ campaignId, campaignName: '', bonusCode: `B${campaignId}` }))
    backend.patchPaymentSystem('depcard', { bonuses })
    await store.loadDepositSystemInfo('depcard')
    useBonusStore().setBonusSelection(1)
    // Bonus 1 is withdrawn after the form was loaded with it, so the store learns of it from the
    // refusal.
    backend.patchPaymentSystem('depcard', { bonuses: bonuses.slice(1) })

    await expect(submit({ amount: '50' })).rejects.toThrow('no longer on offer')
    // The refusal starts a reload of the system without waiting for it, hence eventually. The
    // choice of bonus 1 is dropped, so the next submit goes through to the card step.
    await eventually(() => expect(store.depositBonusList).toMatchObject([{ campaignId: 2 }]))
    expect(await submit({ amount: '50' })).toMatchObject({ formStep: 'NEW_CARD' })
  })

  test('to a system that has been switched off leads to a fresh list, with the reason', async () => {
    const { backend, router, store, submit } = await setUp()
    await router.push('/deposits/depwallet')
    await store.loadDepositSystemInfo('depwallet')
    backend.patchPaymentSystem('depwallet', { disabled: true })

    await expect(submit({ amount: '50' })).rejects.toThrow('not available')
    // The move to the list is awaited before the submit rejects, so the route can be checked at
    // once. The reload of the list is not awaited and needs eventually.
    expect(router.currentRoute.value.name).toBe(RouteName.DEPOSITS)
    await eventually(() => expect(store.paymentSystems.depwallet?.disabled).toBe(true))
  })

  test('to a system whose app is missing opens the store instead', async () => {
    const market = createFakeMarket()
    // Reports failure for whatever app is asked about, so that it counts as not installed.
    const appLauncher = { canLaunch: vi.fn((_app, _onSuccess, onFailure) => onFailure()), launch: vi.fn() }
    const { backend, store, submit } = await setUp({ plugins: { market, appLauncher } })
    // The required app follows from the system id, so the wallet borrows an id that has one.
    backend.patchPaymentSystem('depwallet', { paymentSystemId: 'depbbpaybybitpay' })
    await store.loadDepositSystemInfo('depwallet')

    expect(await submit({ amount: '50' })).toBeNull()
    expect(market.open).toHaveBeenCalledWith('com.bybit.app', {})
    // The check for the app comes before the request, so no payment is begun that could not be
    // finished.
    expect(backend.inputsOf(SUBMIT)).toEqual([])
  })

  test('from the slip is raised to the minimum, and counts only with a plain redirect', async () => {
    const { backend, store } = await setUp()
    // 2 is below the wallet's minimum, so 5 is sent in its place.
    await store.submitBetSlipDeposit({ paymentSystemId: 'depwallet', amount: 2 })
    expect(backend.inputsOf(SUBMIT)).toMatchObject([
      { formParams: expect.arrayContaining([{ key: 'amount', value: '5' }]) },
    ])

    // This system does not answer with a plain redirect, which the slip cannot follow up, so the
    // deposit is reported as not completed.
    await expect(store.submitBetSlipDeposit({ paymentSystemId: 'depbanking', amount: 20 })).rejects.toThrow(
      'not completed',
    )
    // An amount that is too high is not lowered the way a small one is raised; it rejects.
    await expect(store.submitBetSlipDeposit({ paymentSystemId: 'depwallet', amount: 2001 })).rejects.toMatchObject({
      name: 'AppError',
    })
  })
})

test('the next customer finds nothing of the last one', async () => {
  const { backend, store, openCardStep } = await setUp()
  backend.addSavedCard(TEST_CARDS.paid)
  await store.loadDepositSystems()
  await openCardStep()
  store.creditCardToken = TEST_CARDS.declined
  const bonuses = useBonusStore()
  // These values differ from the defaults, so that the check after the next login proves they were
  // reset.
  bonuses.setPreselectedBonus(2)
  bonuses.setWelcomeBonusState(true)
  await useUserStore().signOut()

  expect(store).toMatchObject({ categories: [], creditCards: [], creditCardToken: '', amount: '', nextSteps: null })
  // A login drops whatever the logout has queued.
  await useGraphqlClient()?.flush()
  await logIn(SECOND_CUSTOMER)
  // Or the form would show the last customer's bonus as switched on, and send none.
  expect(bonuses).toMatchObject({ preselectedBonus: 0, isWelcomeBonusSelected: false })
  await store.loadDepositSystems()
  // One request for each customer: the second must not be served from the list loaded for the
  // first.
  expect(backend.inputsOf('getDepositSystemsList')).toHaveLength(2)
})
