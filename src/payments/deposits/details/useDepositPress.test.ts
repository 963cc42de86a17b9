/*
 * Tests the deposit button from the press to the values sent to the backend, and the choice of
 * operator logo on its own. The setup fills real stores from a fake backend, mounts the composable
 * and returns helpers to press, to answer the open dialog and to read what was submitted. Answers
 * go through the dialogs store, so no dialog component is needed.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { PaymentsSubmitAction } from '@/payments/core/paymentsEnums'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpPayments } from '@testing/payments/setUpPayments'
import { changeLogoIfNeeded } from './phoneLogo'
import { useDepositPress } from './useDepositPress'

const { CONFIRM, ADDITIONAL_BUTTON, MODAL_CLOSE } = DialogAction
/**
 * The top priority makes leaving this bonus out raise a question, and the bonus code is the value
 * expected among the submitted ones.
 */
const BONUS = { campaignId: 7, campaignName: 'Big', bonusCode: 'BIG', imgUrl: '/big.svg', topPriority: true }

/**
 * The typed 50 lies below the default minimum of 100, so a chosen bonus leads to a question about
 * the amount.
 */
async function setUp({ isSingleQuestion = false, isChosen = true, least = 100 }) {
  const { backend } = await setUpPayments({
    payments: { isPaymentsBonusSelectorV2AlternativeLEnabled: isSingleQuestion },
  })
  backend.setBonuses({ depositOffers: [{ ...BONUS, minDepositAmount: { amount: least, currency: 'USD' } }] })
  const deposit = useDepositStore()
  const bonuses = useBonusStore()
  await Promise.all([deposit.loadDepositSystemInfo('deptransfer'), bonuses.getPaymentBonuses()])
  // The bonus is preselected in every case but chosen only in some, which separates a skipped
  // bonus from one with too small a deposit.
  bonuses.setPreselectedBonus(BONUS.campaignId)
  if (isChosen) bonuses.setBonusSelection(BONUS.campaignId)
  deposit.amount = '50'

  const { result, unmount } = mountKeptAlive(() => useDepositPress(vi.fn()))
  const formData = { amount: '50', ...(isChosen && { cust_bcodes: BONUS.bonusCode }) }
  const press = () =>
    result.onSubmit({ formData, errors: null, customErrors: null, field: '' }, PaymentsSubmitAction.SUBMIT)

  const dialogs = useDialogsStore()
  async function answer(action: DialogAction) {
    // Exactly one dialog must be queued, so a second question from the second press would not
    // satisfy this.
    await eventually(() => expect(dialogs.queue).toHaveLength(1))
    dialogs.callAction(dialogs.currentDialog?.dialog.id ?? '', action)
  }
  // The match collects the values of all submits together, so paying twice would list them twice.
  // It gives null when nothing was sent.
  const sentValues = () => JSON.stringify(backend.inputsOf('doSubmitDeposit')).match(/(?<="value":")\w+/g)
  return { press, answer, sentValues, unmount }
}

// Confirming sends the typed 50 with the code in the plain mode, but the raised 100 in the
// single-question mode. A minimum of 99.5 also ends as 100. At 60000 the bonus is out of reach, so
// confirming sends 50 without the code.
test.each([
  { given: {}, action: CONFIRM, sent: ['50', 'BIG'] },
  { given: {}, action: ADDITIONAL_BUTTON, sent: null },
  { given: { isChosen: false }, action: CONFIRM, sent: ['50'] },
  { given: { isChosen: false }, action: MODAL_CLOSE, sent: null },
  { given: { isSingleQuestion: true }, action: CONFIRM, sent: ['100', 'BIG'] },
  { given: { isSingleQuestion: true, least: 99.5 }, action: CONFIRM, sent: ['100', 'BIG'] },
  { given: { isSingleQuestion: true }, action: ADDITIONAL_BUTTON, sent: ['50'] },
  { given: { isSingleQuestion: true, least: 60_000 }, action: CONFIRM, sent: ['50'] },
  { given: { isSingleQuestion: true, least: 60_000 }, action: ADDITIONAL_BUTTON, sent: null },
  { given: { isSingleQuestion: true, isChosen: false }, action: ADDITIONAL_BUTTON, sent: null },
])('given $given, two presses ask once, and $action sends $sent', async ({ given, action, sent }) => {
  const { press, answer, sentValues } = await setUp(given)
  // Both presses start before the answer is given, so the second arrives while the first is still
  // waiting.
  await Promise.all([press(), press(), answer(action)])
  await flushPromises()
  expect(sentValues()).toEqual(sent)
})

test('a question that is answered after the page was left pays nothing', async () => {
  const { press, answer, sentValues, unmount } = await setUp({})
  const pressed = press()
  // Unmounting disposes the scope before the answer arrives, which cancels the waiting press.
  unmount()
  await Promise.all([pressed, answer(CONFIRM)])
  expect(sentValues()).toBeNull()
})

// 701234567 fits no operator and clears the logo, while country 254 never reaches the setter and
// keeps the initial word.
test.each([
  ['255', '741234567', /m-pesa/],
  ['255', '62', /halo/],
  ['255', '701234567', /^$/],
  ['254', '741234567', /^unchanged$/],
])('in country %s, the number %s shows %s', (logotypedCountryCode, suffix, expected) => {
  let logo = 'unchanged'
  changeLogoIfNeeded({ suffix }, { logotypedCountryCode }, (next) => (logo = next))
  expect(logo).toMatch(expected)
})
