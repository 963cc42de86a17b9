/*
 * Offers the withdrawal systems, quotes their fees and turns a submitted form into a waiting
 * withdrawal. A submission passes the checks on refusal, amount, cover, fields and identity before
 * any money moves; then the balance, the history and the payment ledger are changed together. The
 * fee is not stored as an allowance but worked out afresh from the history, so a quote and the
 * withdrawal itself agree as long as the history has not changed in between. Demands are kept per
 * customer and set from outside.
 */
import Big from 'big.js'
import { OtpCodePlace, PinCodePlace } from '@/api/enums/auth'
import { AccountHistoryStatus, StatusColor, TransactionGroup } from '@/api/enums/history'
import { PaymentType } from '@/api/enums/payments'
import { FormControlType } from '@/forms/schema/FormControlType'
import { HOUR_MS } from '@/kernel/time/durations'
import { sumAmounts } from '@/kernel/values/decimals'
import { PaymentsFormStep } from '@/payments/core/paymentsEnums'
import { type Customer, defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import { changeBalance } from '@backend/accounts/ledger'
import { spendGrant } from '@backend/auth/grants'
import { usePin } from '@backend/auth/pin-code/pinCode'
import { OperationError } from '@backend/core/OperationError'
import type { Handler, Handlers } from '@backend/core/operationHandlers'
import type { Call } from '@backend/core/sessions'
import historyTexts from '@backend/history/texts'
import {
  addTransaction,
  doWithdrawalCancel,
  useTransactions,
  waitingWithdrawalsOf,
} from '@backend/history/transactions'
import { readSiteConfig } from '@backend/system/siteConfigPatch'
import { requireCard } from './cards'
import { TESTCOIN } from './crypto'
import { checkFields, describeForm, fields, hiddenFields, type PaymentField, readValues } from './paymentForms'
import { usePaymentLedger } from './paymentLedger'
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
import { TEST_CARD_HINTS } from './testCards'

const FEE_PERCENT = 2
/**
 * Serves both the calculation and the limit that the client is told, so the two cannot drift
 * apart.
 */
const FEE_HOURS = 24

interface WithdrawalSystem extends PaymentSystem {
  /** Where the money goes. */
  asked: PaymentField[]
  /** That is a card, and is asked for in a step of its own. */
  isCard?: boolean
  /**
   * A system without it charges nothing.
   */
  feePercent?: number
}

export interface Demands {
  /** Until so much more has been staked, only `availableForWithdraw` may be taken out. */
  wager?: { remainingStakeAmount: number; availableForWithdraw: number }
  /**
   * A code is demanded of everyone it is set for, a PIN only of a customer who has one.
   */
  check?: 'pin' | 'code'
}

/**
 * Starts empty, which demands nothing. Callers get the kept object itself, and the control for
 * demands writes into it.
 */
export const useDemands = defineCustomerState((): Demands => ({}))

/**
 * The names must differ from one another: the fee calculation finds a system's earlier withdrawals
 * in the history by name, not by id.
 */
const SYSTEMS: WithdrawalSystem[] = [
  {
    id: 'paycard',
    name: 'Bank card',
    category: 'Cards and wallets',
    logo: 'card',
    min: 10,
    max: 5000,
    enrollmentTime: '1–3 working days',
    description: 'Never enter a real card here. The next step names a test card.',
    isCard: true,
    asked: [{ ...fields.cardNumber, hintMessage: TEST_CARD_HINTS.withdrawal }, fields.cardHolder],
  },
  {
    id: 'paywallet',
    name: 'Lantern Wallet',
    category: 'Cards and wallets',
    logo: 'wallet',
    min: 10,
    max: 2000,
    enrollmentTime: 'Within an hour',
    description: 'Any digits will do as the number of a test wallet.',
    feePercent: FEE_PERCENT,
    asked: [{ id: 'account', widget: FormControlType.Text, title: 'Wallet number', pattern: '^\\d+$' }],
  },
  {
    id: 'paytestcoin',
    name: TESTCOIN.name,
    category: 'Crypto',
    logo: 'coin',
    min: 20,
    max: 20_000,
    enrollmentTime: 'Within an hour',
    description: 'This coin is invented. Any eight or more letters and digits will do as an address.',
    isCrypto: true,
    asked: [{ id: 'address', widget: FormControlType.Text, title: 'Address', pattern: '^[A-Za-z0-9-]{8,90}$' }],
  },
]

/**
 * Without a wager only the balance limits the sum. With a balance of 1000 and 300 available under
 * a wager, the answer is 300.
 */
export function availableForWithdrawOf(customer: Customer): number {
  return Math.min(customer.wallet.balance, useDemands(customer).wager?.availableForWithdraw ?? Infinity)
}

/**
 * The site's switch overrules the systems: when it is off, every fee is 0.
 */
function feePercentOf(call: Call, { feePercent = 0 }: Pick<WithdrawalSystem, 'feePercent'>): number {
  return readSiteConfig(call).payments?.isPaymentsCompanyFeeEnabled ? feePercent : 0
}

function describeFeeTerms(call: Call, system: Pick<WithdrawalSystem, 'feePercent'>) {
  return { companyFeePercent: feePercentOf(call, system), companyFeeHoursLimit: FEE_HOURS }
}

/** What was paid in lately, and has not left through this system since: nobody pays the fee twice for the same money. */
function newMoneyOf(call: Call, { name }: WithdrawalSystem): number {
  const since = call.now() - FEE_HOURS * HOUR_MS
  let left = 0
  // Relies on the history running from oldest to newest, since a withdrawal can only use up
  // deposits that came before it.
  for (const { objectType, date, status, credit, debit, txTypeName } of useTransactions(requireCustomer(call))) {
    // A cancelled withdrawal is passed over, which makes its money count as new again. A payment
    // exactly 24 hours old still counts.
    if (objectType !== TransactionGroup.PAYMENT || date < since || status === AccountHistoryStatus.PAY_CANCELLED)
      continue
    // A finished deposit has no status. One that still waits, such as a bank transfer on its way,
    // is not yet new money.
    if (credit && !status) left += credit
    // A waiting withdrawal already counts here. The floor of 0 keeps an excess from being carried
    // over: after 125 in and 200 out, a later deposit of 50 is new in full.
    if (debit && txTypeName === name) left = Math.max(0, left - debit)
  }
  return left
}

/** The fee is kept out of the amount that leaves the balance. */
function splitAmount(call: Call, system: WithdrawalSystem, amount: number) {
  // Only the new part of the amount bears the fee. With 125 of new money, an amount of 225 costs
  // 2.50 and pays out 222.50. Big keeps the product exact before it is rounded to cents.
  const companyFee = Big(Math.min(amount, newMoneyOf(call, system)))
    .times(feePercentOf(call, system))
    .div(100)
    .round(2)
    .toNumber()
  return { companyFee, payableAmount: sumAmounts([amount, -companyFee]) }
}

function assertCovered(customer: Customer, amount: number): void {
  const { wager } = useDemands(customer)
  // The balance is checked first, so an amount beyond both limits is reported as missing funds. An
  // amount equal to a limit passes.
  if (amount > customer.wallet.balance) {
    throw new OperationError('INSUFFICIENT_FUNDS', 'There is not enough money in your account')
  }
  if (wager && amount > wager.availableForWithdraw) {
    throw new OperationError('WITHDRAWAL_AMOUNT_EXCEEDED', 'Some of your money has yet to be staked', { ...wager })
  }
}

/** One passed check allows one withdrawal. */
function spendIdentityCheck(call: Call, customer: Customer): void {
  const { check } = useDemands(customer)
  const isPinPlace = readSiteConfig(call).login?.pinCodeRequestedPlaces?.includes(PinCodePlace.WITHDRAWAL)
  // A demanded code takes the place of the PIN, even where the site asks for a PIN on every
  // withdrawal.
  if (check === 'code') {
    if (spendGrant(call, { code: OtpCodePlace.WITHDRAWAL })) return
    throw new OperationError('OTP_CODE_VERIFICATION_NEEDED', 'Please enter the code that we send you')
  }
  // The grant is looked at last, so it is spent only when a PIN is really demanded. A customer
  // without a PIN passes.
  if ((check === 'pin' || isPinPlace) && usePin(customer).code && !spendGrant(call, { pin: PinCodePlace.WITHDRAWAL })) {
    throw new OperationError('PIN_CODE_VERIFICATION_NEEDED', 'Please enter your PIN')
  }
}

/** Takes the money at once. The withdrawal then waits, and can be cancelled. Answers its id. */
function requestWithdrawal(call: Call, customer: Customer, system: WithdrawalSystem, amount: number): number {
  // Has to come before the transaction is added, because the new withdrawal would count against
  // its own fee. With 125 paid in, a withdrawal of 100 costs 2; worked out afterwards, only 25
  // would be left and the fee would be 0.50.
  const { companyFee, payableAmount } = splitAmount(call, system, amount)
  changeBalance(call, customer, -amount)
  const { objectId: paymentId } = addTransaction(call, customer, {
    txTypeKind: historyTexts.TOVU_TX_KIND_WITHDRAWAL,
    txTypeName: system.name,
    status: AccountHistoryStatus.PAY_WAITING,
    statusName: 'Requested',
    itemStatusColor: StatusColor.PENDING,
    debit: amount,
    withdrawCancellable: true,
  })
  const line = { paymentId, paymentSystemId: system.id }
  // The two lines add up to what left the balance: a withdrawal of 100 with a fee of 2 is entered
  // as -98 and -2. A cancellation later finds the system through the payment id on these lines.
  usePaymentLedger(customer).push({ ...line, kind: 'withdrawal', amount: -payableAmount })
  if (companyFee) usePaymentLedger(customer).push({ ...line, kind: 'fee', amount: -companyFee })
  return paymentId
}

function cancelAll(_input: unknown, call: Call): ReturnType<Handler<'doCancelRequestedWithdrawals'>> {
  const waiting = waitingWithdrawalsOf(requireCustomer(call))
  for (const { objectId } of waiting) doWithdrawalCancel({ paymentId: objectId }, call)
  return { totalCount: waiting.length, totalAmount: sumAmounts(waiting.map(({ debit }) => debit ?? 0)) }
}

export const withdrawalOperations = {
  doCancelRequestedWithdrawals: cancelAll,
  doCancelRequestedWithdrawalsV2: cancelAll,

  getWithdrawalStats(_, call) {
    const customer = requireCustomer(call)
    // The smallest of no dates would be Infinity, hence the null below when nothing waits.
    const dates = waitingWithdrawalsOf(customer).map(({ date }) => date)
    return {
      requestedAmount: 0,
      requestedCount: 0,
      ...customer.profile.requestedWithdrawals,
      minPaymentCreatedAt: dates.length ? Math.min(...dates) : null,
    }
  },

  getWithdrawalSystemsList: (_, call) => ({
    paymentCategories: describeCategories(call, SYSTEMS, (system) => describeFeeTerms(call, system)),
    availableForWithdraw: availableForWithdrawOf(requireCustomer(call)),
    ...describeFeeTerms(call, { feePercent: FEE_PERCENT }),
    ...usePaymentPatches(call).refusals.get(PaymentType.WITHDRAWAL),
  }),

  getWithdrawalsSystemInfo({ paymentSystemId }, call) {
    const customer = requireCustomer(call)
    const { currency } = customer.wallet
    const system = requireSystem(call, SYSTEMS, paymentSystemId)
    // The terms are shown for the smallest amount allowed. With a minimum of 10 that is all new
    // money, the commission is 0.20 and 9.80 remains.
    const { companyFee: commission, payableAmount: amountWithoutCommission } = splitAmount(call, system, system.min)
    // The rate is given for displayUnit and not for 1, so the two hundreds have to change
    // together.
    const rate = { fromCurrency: currency, toCrypto: TESTCOIN.ticker, displayUnit: 100, rate: 100 / TESTCOIN.rate }
    // A card's own fields are left out, as they follow in the second step.
    return describeSystem(call, system, describeForm([fields.amount, ...(system.isCard ? [] : system.asked)]), {
      ...describeFeeTerms(call, system),
      paymentType: PaymentType.WITHDRAWAL,
      availableForWithdraw: availableForWithdrawOf(customer),
      minAmountCommission: commission ? { currency, amount: system.min, commission, amountWithoutCommission } : null,
      cryptoRateEstimate: system.isCrypto ? rate : null,
    })
  },

  getCompanyFee({ paymentSystemId, amount }, call) {
    requireCustomer(call)
    const system = requireSystem(call, SYSTEMS, paymentSystemId)
    return { result: 'OK', companyFeeHoursLimit: FEE_HOURS, ...splitAmount(call, system, amount) }
  },

  doSubmitWithdrawal(input, call) {
    const customer = requireCustomer(call)
    const system = requireSystem(call, SYSTEMS, input.paymentSystemId)
    assertNotRefused(call, PaymentType.WITHDRAWAL)
    const values = readValues(input, schemaIdOf(system))
    const amount = readAmount(customer, system, values.amount)
    assertCovered(customer, amount)
    // The first submission of a card withdrawal moves no money and answers with the next form. The
    // amount travels along in a hidden field, since nothing is kept between the steps, and is
    // therefore read and checked again when it comes back.
    if (system.isCard && values.step !== PaymentsFormStep.SECOND) {
      const earlier = hiddenFields({ amount: values.amount, stepIndex: '2' })
      return describeForm([...system.asked, ...earlier], PaymentsFormStep.SECOND)
    }

    checkFields(system.asked, values)
    if (system.isCard) requireCard(call, values.cardnumber)
    // Comes after all the other checks, because it uses up the customer's grant. A mistyped field
    // would otherwise cost them another PIN or code.
    spendIdentityCheck(call, customer)
    const paymentId = requestWithdrawal(call, customer, system, amount)
    // Read only after the request, so that the answer shows the reduced balance.
    const { balance, lastModifiedAt: balanceTimestamp } = customer.wallet
    const msg = 'Your withdrawal has been requested.'
    return { result: 'OK', msg, paymentId, balance, balanceTimestamp, ...usePaymentPatches(call).lastAnswer }
  },
} satisfies Handlers
