/*
 * Lists the deposit methods, describes the form of one and takes its submission. The client goes
 * from getDepositSystemsList to getDepositsSystemInfo and then to doSubmitDeposit, which checks
 * the request, builds an order and leaves the rest to the pay function of the method. That may
 * credit at once, send the customer to another page, show bank details or ask for one more step.
 * Coins have no pay function and go through getCryptoNetworkInfo instead.
 */
import { OpenIn, PaymentType } from '@/api/enums/payments'
import type { SubmitDepositResult } from '@/api/types/finance/payments'
import { describeConfig } from '@backend/accounts/customerConfig'
import { requireCustomer } from '@backend/accounts/customers'
import { sendPageLink } from '@backend/auth/codes/outbox'
import { assertAllowed } from '@backend/core/checks'
import { OperationError } from '@backend/core/OperationError'
import type { Handlers } from '@backend/core/operationHandlers'
import type { Call } from '@backend/core/sessions'
import { depositByCard } from './cardDeposit'
import { useCards } from './cards'
import { awaitDeposit, depositOffersOf, type DepositOrder, isFirstDeposit, readBonus } from './creditDeposit'
import { COINS, getCryptoNetworkInfo } from './crypto'
import { describeForm, fields, type FormValues, readValues } from './paymentForms'
import {
  assertNotRefused,
  describeCategories,
  describeSystem,
  type PaymentSystem,
  readAmount,
  requireSystem,
  schemaIdOf,
  usePaymentPatches,
} from './paymentSystems'
import { CHECKOUT_PATH, openOrder } from './providerOrders'
import { availableForWithdrawOf } from './withdrawals'

/**
 * pay runs on each submission, so a method with several steps gets called once per step and tells
 * them apart by the values.
 */
interface DepositSystem extends PaymentSystem {
  /** A system without it has no form. */
  pay?(call: Call, order: DepositOrder, values: FormValues): SubmitDepositResult
}

const BANK_ACCOUNT = 'TEST 0000 1234 5678'

/**
 * The account number is filled in here, while the cmsData placeholders stay in the HTML. Their
 * names have to match the keys that showBankDetails sends along.
 */
const BANK_DETAILS = `
  <h2>Transfer {{cmsData.ORIGIN_AMOUNT}} {{cmsData.ORIGIN_CURRENCY}}</h2>
  <p>Send the money to this invented account, and quote the reference so that we know it is yours.</p>
  <table>
    <tr><td>Bank</td><td><b>Harbour Bank</b></td></tr>
    <tr><td>Account</td><td><b>${BANK_ACCOUNT}</b></td></tr>
    <tr><td>Reference</td><td><b>{{cmsData.REFERENCE}}</b></td></tr>
  </table>
  <p style="display: grid; gap: var(--Space2)">
    <a href="#" class="button" data-action="copy" data-action-attr-text="{{cmsData.REFERENCE}}"
      data-action-attr-notification-text="Reference copied" data-action-attr-click-text="Copy">Copy the reference</a>
    <a href="#" class="button" style="color: var(--TextDefault); background: var(--Layer2)"
      data-action="close" data-action-attr-click-text="Done">Done</a>
  </p>`

/**
 * Moves no money: it opens an order, sends out the link to the page that belongs to it and enters
 * a waiting line in the history.
 */
function showBankDetails(call: Call, order: DepositOrder): SubmitDepositResult {
  const { orderId, pageUrl } = openOrder(call, order)
  const { data, login, wallet } = order.customer
  // An order id that starts with 3fa9c1d2 gives MIRK-3FA9C1D2.
  const reference = `MIRK-${orderId.slice(0, 8).toUpperCase()}`
  sendPageLink(call, { to: data.email || data.phone || login, purpose: `bank transfer ${reference}` }, pageUrl)
  // Sets order.record on this very object. creditDeposit fills in such a record when the money
  // comes, where an order without one would get a second line.
  awaitDeposit(call, order, `Waiting for your transfer to ${BANK_ACCOUNT}, reference ${reference}`)
  const properties = { ORIGIN_AMOUNT: String(order.amount), ORIGIN_CURRENCY: wallet.currency, REFERENCE: reference }
  return {
    htmlContent: BANK_DETAILS,
    htmlContentProperties: Object.entries(properties).map(([key, value]) => ({ key, value })),
  }
}

/**
 * Has a name of its own because the handlers compare with this object to decide on saved cards and
 * the new card option.
 */
const CARD: DepositSystem = {
  id: 'depcard',
  name: 'Bank card',
  category: 'Cards and wallets',
  logo: 'card',
  min: 10,
  max: 5000,
  enrollmentTime: 'At once',
  description:
    'Never enter a real card here. The next step names test cards, which work with any name, future date and CVC.',
  pay: depositByCard,
}

/**
 * The order counts: categories are listed as they first appear here, and the methods within each
 * keep this sequence.
 */
const SYSTEMS: DepositSystem[] = [
  CARD,
  {
    id: 'depwallet',
    name: 'Lantern Wallet',
    category: 'Cards and wallets',
    logo: 'wallet',
    min: 5,
    max: 2000,
    enrollmentTime: 'At once',
    description: 'You confirm the payment on the wallet’s own page.',
    pay: (call, order) => ({ redirectUrl: openOrder(call, order).pageUrl }),
  },
  {
    id: 'depbanking',
    name: 'Online banking',
    category: 'Banks',
    logo: 'bank',
    min: 10,
    max: 10_000,
    enrollmentTime: 'Within minutes',
    description: 'You confirm the payment on your bank’s own page.',
    // The customer gets here by a POST form, not a plain link, so the order id and amount travel
    // as form fields.
    pay: (call, order) => ({
      redirectUrl: `${call.origin}${CHECKOUT_PATH}`,
      redirectMethod: 'POST',
      redirectCharset: 'UTF-8',
      // Real providers do name a field "submit".
      redirectFormParams: { order: openOrder(call, order).orderId, amount: order.amount, submit: 'Pay' },
    }),
  },
  {
    id: 'deptransfer',
    name: 'Bank transfer',
    category: 'Banks',
    logo: 'transfer',
    min: 20,
    max: 50_000,
    enrollmentTime: '1–3 working days',
    description: 'We show you the account to pay to. The link to a test page that pays it appears in the terminal.',
    pay: showBankDetails,
  },
  ...COINS,
]

export const depositOperations = {
  getCryptoNetworkInfo,

  getDepositSystemsList({ actionId }, call) {
    const customer = requireCustomer(call)
    // No actionId means that no bonus was asked for. One that is not on offer adds an error beside
    // the full list and does not hold the list back.
    const isOffered = !actionId || depositOffersOf(call).some(({ campaignId }) => String(campaignId) === actionId)
    // The refusal set by a test comes last and so replaces the bonus error when both apply. With
    // none set, spreading undefined adds nothing.
    return {
      paymentCategories: describeCategories(call, SYSTEMS),
      isFirstDeposit: isFirstDeposit(customer),
      availableForWithdraw: availableForWithdrawOf(customer),
      ...(!isOffered && {
        errorCode: 'PAYMENT_METHOD_BONUS_UNAVAILABLE',
        message: 'You can still deposit without it.',
      }),
      ...usePaymentPatches(call).refusals.get(PaymentType.DEPOSIT),
    }
  },

  getDepositsSystemInfo({ paymentSystemId }, call) {
    const customer = requireCustomer(call)
    const system = requireSystem(call, SYSTEMS, paymentSystemId)
    const bonuses = depositOffersOf(call)
    const bankcards = system === CARD ? useCards(customer).saved : []
    // The card and bonus fields appear only when there is something to choose. Without the card
    // field, askForCard falls back to a new card.
    const asked = [
      fields.amount,
      ...(bankcards.length ? [fields.savedCard] : []),
      ...(bonuses.length ? [fields.bonus] : []),
    ]
    // For a coin the form is undefined, and the answer then has no form fields.
    return describeSystem(call, system, system.pay && describeForm(asked), {
      paymentType: PaymentType.DEPOSIT,
      openIn: OpenIn.SAME_WINDOW,
      defaultInputValue: 50,
      bonuses,
      bankcards,
      allowNewCard: system === CARD,
      showAdditionalInfo: system === CARD,
      isFirstDeposit: isFirstDeposit(customer),
      hideNoSelectedBonusModal: !!describeConfig(customer.config).hideNoSelectedBonusModal?.value,
    })
  },

  // The checks run before pay, because pay may credit the money at once. A later step passes
  // through all of them again, with the amount and bonus from its hidden fields.
  doSubmitDeposit(input, call) {
    const customer = requireCustomer(call)
    const system = requireSystem(call, SYSTEMS, input.paymentSystemId)
    if (!system.pay) throw new OperationError('PAYMENT_ERROR', 'This method is paid by sending coins to its address')
    assertNotRefused(call, PaymentType.DEPOSIT)
    // All steps of a method share one schema id, so this holds for the second form as well.
    const values = readValues(input, schemaIdOf(system))
    const amount = readAmount(customer, system, values.amount)
    assertAllowed(call, 'deposit', { customer, amount })

    const order = {
      ...readBonus(call, values.cust_bcodes),
      amount,
      paymentSystemId: system.id,
      systemName: system.name,
    }
    const answer = system.pay(call, order, values)
    // An answer with a form is a step in between and goes out untouched. The answer set by a test
    // is laid over the final one, and has no part in it when pay throws.
    return answer.uiFormSchema ? answer : { ...answer, ...usePaymentPatches(call).lastAnswer }
  },

  doTsupisCardDelete({ token }, call) {
    const cards = useCards(requireCustomer(call))
    // Filters into a new list, so that a shorter length shows that the token was found. An unknown
    // token gives NOT_FOUND as a result, not an error.
    const rest = cards.saved.filter((card) => card.token !== token)
    const result = rest.length < cards.saved.length ? 'OK' : 'NOT_FOUND'
    cards.saved = rest
    return { result }
  },
} satisfies Handlers
