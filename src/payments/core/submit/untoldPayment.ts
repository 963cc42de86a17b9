import { useGraphqlClient } from '@/api/connection/apiClients'
import { CustomerHistoryFilterType, HistoryFilter, StatusColor } from '@/api/enums/history'
import { PaymentType } from '@/api/enums/payments'
import { getCustomerHistoryList } from '@/api/operations/finance/history'
import { sleep } from '@/kernel/async/sleep'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isBoolean, isNumber, isString, isUndefined } from '@/kernel/guards/guards'
import { readNullableList } from '@/kernel/guards/readAnswer'
import { bindIsValidInterface } from '@/kernel/guards/recordGuards'
import { Json } from '@/kernel/json/Json'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { SECOND_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { getUuid } from '@/kernel/values/identifiers'
import { getPhoneOwner } from '@/native/sessions/owner'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { UNTOLD_PAYMENT_KEY } from '@/stores/storage/storageKeys'
import { reloadMoney, showPaymentOutcome, showPaymentOutcomeUnknown } from './lostPayment'

/** The latest payment, from its press until the customer knows how it ended. The app may be killed meanwhile. */
interface UntoldPayment {
  id: string
  /** As the phone knows its owner: no name in the clear. */
  owner: string
  isDeposit: boolean
  /** Missing without the server's time: no entry of the history then counts as this payment. */
  sentAt?: number
  /** Not while the customer has only seen the provider's first page: then there may be nothing to tell. */
  mayHavePaid: boolean
}

const isUntoldPayment = bindIsValidInterface<UntoldPayment>({
  id: isString,
  owner: isString,
  isDeposit: isBoolean,
  sentAt: [isUndefined, isNumber],
  mayHavePaid: isBoolean,
})

/** The phone knows the server's time only so well, and no customer pays twice within this. */
const CLOCK_ERROR_MS = 3 * SECOND_MS

/** The provider tells the server at about the same time as the customer. */
const SECOND_LOOK_MS = 3 * SECOND_MS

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
export function rememberPayment(type: PaymentType): string {
  const id = getUuid()
  const sentAt = ServerDate.isCertain() ? ServerDate.now() - CLOCK_ERROR_MS : undefined
  write({ id, owner: getPhoneOwner(), isDeposit: type === PaymentType.DEPOSIT, sentAt, mayHavePaid: true })
  return id
}

/** For what the provider's pages show of the customer. */
export function noteAtProvider(mayHavePaid: boolean): void {
  const payment = read()
  if (payment) write({ ...payment, mayHavePaid })
}

async function look({ isDeposit, sentAt = Infinity }: UntoldPayment): Promise<StatusColor | null | undefined> {
  const filter = isDeposit ? HistoryFilter.ALL_DEPOSITS : HistoryFilter.ALL_WITHDRAWALS
  const options = { filter, dateType: CustomerHistoryFilterType.HOUR, dateRange: 24, page: 0, rows: 1 }
  const answer = await getCustomerHistoryList(useGraphqlClient(), { options: { ...options, splitEventName: true } })
  const [latest] = readNullableList(answer?.items)
  return latest && Number(latest.date) >= sentAt ? latest.itemStatusColor : null
}

/** A withdrawal that waits is all that its customer wanted. */
const isDecided = ({ isDeposit }: UntoldPayment, status?: StatusColor | null) =>
  !!status && !(isDeposit && status === StatusColor.PENDING)

async function findStatus(payment: UntoldPayment): Promise<StatusColor | null | undefined> {
  const status = await look(payment)
  if (isDecided(payment, status)) return status
  await sleep(SECOND_LOOK_MS)
  // They may be confirming it in the bank's own app.
  if (document.hidden)
    await new Promise((resolve) => document.addEventListener('visibilitychange', resolve, { once: true }))
  // By then the latest payment may be another.
  return read()?.id === payment.id ? look(payment) : status
}

/** Asks the server what became of the noted payment, and tells the customer, who has left the provider or comes back to the app. */
export async function tellUntoldPayment(): Promise<void> {
  const customer = useCustomerDataStore()
  const payment = read()
  // Whoever is at the phone after a logout may be anybody.
  if (!payment || !customer.isLoaded) return
  const { id, owner, isDeposit, mayHavePaid } = payment
  if (owner !== getPhoneOwner()) return forgetPayment(id)

  const status = await findStatus(payment).catch((failure) => (reportQuietly(failure), null))
  if (!customer.isLoaded || owner !== getPhoneOwner()) return
  if (mayHavePaid || isDecided(payment, status)) {
    reloadMoney()
    if (!(await (status ? showPaymentOutcome(isDeposit, status) : showPaymentOutcomeUnknown()))) return
  }
  forgetPayment(id)
}
