import { useGraphqlClient } from '@/api/connection/apiClients'
import { CustomerHistoryFilterType, HistoryFilter, StatusColor } from '@/api/enums/history'
import { PaymentType } from '@/api/enums/payments'
import { getCustomerHistoryList } from '@/api/operations/finance/history'
import type { HistoryRow } from '@/api/types/finance/history'
import { promiseTimeout } from '@/kernel/async/promiseTimeout'
import { sleep } from '@/kernel/async/sleep'
import { AppIgnoredError } from '@/kernel/errors/app/AppError'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isBoolean, isNumber, isString, isUndefined } from '@/kernel/guards/guards'
import { isArrayOfStrings } from '@/kernel/guards/listGuards'
import { readNullableList } from '@/kernel/guards/readAnswer'
import { bindIsValidInterface } from '@/kernel/guards/recordGuards'
import { Json } from '@/kernel/json/Json'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { DAY_MS, SECOND_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { getUuid } from '@/kernel/values/identifiers'
import { getPhoneOwner } from '@/native/sessions/owner'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { UNTOLD_PAYMENT_KEY } from '@/stores/storage/storageKeys'
import { reloadMoney, showPaymentOutcome, showPaymentOutcomeUnknown } from './lostPayment'

/** What the history will name the payment by. */
interface PaymentFacts {
  /** Missing if the form has none; any will do then. */
  amount?: number
  /** The names of the other methods that were on offer. */
  otherMethods?: readonly string[]
}

/** The latest payment, from its press until the customer knows how it ended. The app may be killed meanwhile. */
interface UntoldPayment extends PaymentFacts {
  id: string
  /** As the phone knows its owner: no name in the clear. */
  owner: string
  isDeposit: boolean
  /** Missing without the server's time: no entry of the history then counts as this payment. */
  sentAt?: number
  /** Not while the customer has only looked at the provider's page: then there may be nothing to tell. */
  mayHavePaid: boolean
  /** They have read that it may have gone through. Only its outcome is news then. */
  isDoubtRead?: boolean
}

const isUntoldPayment = bindIsValidInterface<UntoldPayment>({
  id: isString,
  owner: isString,
  isDeposit: isBoolean,
  amount: [isUndefined, isNumber],
  otherMethods: [isUndefined, isArrayOfStrings],
  sentAt: [isUndefined, isNumber],
  mayHavePaid: isBoolean,
  isDoubtRead: [isUndefined, isBoolean],
})

/** The phone knows the server's time only so well, and no customer pays twice within this. */
const CLOCK_ERROR_MS = 3 * SECOND_MS

/**
 * Between the looks into the history, which so come 0, 3, 10, 30 and 60 seconds after the customer has left. Most providers
 * tell the server at about the same time as the customer, but a bank may need longer.
 */
const PAUSES_MS = [0, 3, 7, 20, 30].map((seconds) => seconds * SECOND_MS)

/** A dead line may keep a request for a minute. By then they would have paid again. */
const LONGEST_LOOK_MS = 5 * SECOND_MS

const turns = createLatestGuard()
/** The payment of which the page has said that it may have gone through. */
let inDoubt = ''

function read(): UntoldPayment | null {
  const text = useLocalStorageManager().getItem(UNTOLD_PAYMENT_KEY)
  return text ? Json.parse(text, { validator: isUntoldPayment }) : null
}

const write = (payment: UntoldPayment) => useLocalStorageManager().setItem(UNTOLD_PAYMENT_KEY, JSON.stringify(payment))

/** For a customer who knows how it ended. With an `id`, a later payment stays. */
export function forgetPayment(id?: string): void {
  if (!id || read()?.id === id) useLocalStorageManager().removeItem(UNTOLD_PAYMENT_KEY)
}

/** Notes on the device that a payment is about to be sent, and gives its id. */
export function rememberPayment(type: PaymentType, facts: PaymentFacts = {}): string {
  const id = getUuid()
  const sentAt = ServerDate.isCertain() ? ServerDate.now() - CLOCK_ERROR_MS : undefined
  write({ ...facts, id, owner: getPhoneOwner(), isDeposit: type === PaymentType.DEPOSIT, sentAt, mayHavePaid: true })
  return id
}

/** For what the provider's pages show of the customer. */
export function noteAtProvider(mayHavePaid: boolean): void {
  const payment = read()
  if (payment) write({ ...payment, mayHavePaid })
}

/** Nothing can be learned of it any more, or nobody waits for that. */
function isOver({ sentAt, mayHavePaid, isDoubtRead }: UntoldPayment): boolean {
  return sentAt ? ServerDate.now() - sentAt > DAY_MS : !mayHavePaid || !!isDoubtRead
}

async function look({ isDeposit, amount, otherMethods, sentAt = Infinity }: UntoldPayment) {
  const filter = isDeposit ? HistoryFilter.ALL_DEPOSITS : HistoryFilter.ALL_WITHDRAWALS
  const options = { filter, dateType: CustomerHistoryFilterType.HOUR, dateRange: 24, page: 0, rows: 20 }
  const input = { options: { ...options, splitEventName: true } }
  const answer = await getCustomerHistoryList(useGraphqlClient(), input, { silent: true })
  const isIt = ({ date, credit, debit, txTypeName }: HistoryRow) =>
    Number(date) >= sentAt && (!amount || amount === (credit || debit)) && !otherMethods?.includes(txTypeName ?? '')
  return readNullableList(answer?.items).find(isIt)?.itemStatusColor
}

/** What a customer is told at once. A withdrawal that waits is all that they wanted. */
const isDecided = ({ isDeposit }: UntoldPayment, status: StatusColor) => !isDeposit || status !== StatusColor.PENDING

async function tellOutcome({ id, isDeposit, mayHavePaid }: UntoldPayment, status: StatusColor): Promise<void> {
  reloadMoney()
  // An order that nobody wanted runs out by itself.
  const isNews = mayHavePaid || status !== StatusColor.NEGATIVE
  if (!isNews || (await showPaymentOutcome(isDeposit, status))) forgetPayment(id)
}

async function tellDoubt({ id }: UntoldPayment): Promise<void> {
  if (inDoubt === id) return
  inDoubt = id
  reloadMoney()
  const isRead = await showPaymentOutcomeUnknown()
  if (!isRead) inDoubt = ''
  const payment = read()
  if (isRead && payment?.id === id) write({ ...payment, isDoubtRead: true })
}

/**
 * Asks the server what became of the noted payment, and tells the customer, who has left the provider or comes back to the
 * app. The note stays until the history holds the payment.
 */
export async function tellUntoldPayment(): Promise<void> {
  const customer = useCustomerDataStore()
  const payment = read()
  // Whoever is at the phone after a logout may be anybody.
  if (!payment || !customer.isLoaded) return
  const { id, owner, mayHavePaid, isDoubtRead } = payment
  if (owner !== getPhoneOwner() || isOver(payment)) return forgetPayment(id)

  // It is one listener, however often it is added.
  window.addEventListener('online', tellUntoldPayment, { once: true })
  const isLatest = turns.start()
  for (const pause of PAUSES_MS) {
    await sleep(pause)
    // They may be confirming it in the bank's own app.
    if (pause && document.hidden)
      await new Promise((resolve) => document.addEventListener('visibilitychange', resolve, { once: true }))
    const answer = promiseTimeout({
      promise: look(payment),
      timeout: LONGEST_LOOK_MS,
      error: (failure) => failure ?? new AppIgnoredError('The history takes its time'),
    })
    const status = await answer.catch((failure) => (reportQuietly(failure), null))
    // By now the latest payment may be another.
    if (!isLatest() || read()?.id !== id || !customer.isLoaded || owner !== getPhoneOwner()) return
    if (status && (isDecided(payment, status) || (pause && mayHavePaid))) return tellOutcome(payment, status)
    if (pause && mayHavePaid && !isDoubtRead) void tellDoubt(payment)
  }
}
