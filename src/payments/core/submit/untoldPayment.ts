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
import { bindIsArrayOf, isArrayOfStrings } from '@/kernel/guards/listGuards'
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
import { hidePaymentOutcomeUnknown, reloadMoney, showPaymentOutcome, showPaymentOutcomeUnknown } from './lostPayment'

/** What the history will name the payment by. */
interface PaymentFacts {
  /** Missing if the form has none; any will do then. */
  amount?: number
  /** The names of the other methods that were on offer. */
  otherMethods?: readonly string[]
}

/** A payment, from its press until the customer knows how it ended. The app may be killed meanwhile. */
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
  /** They know how it ended. It stays beside an untold one, for which its entry in the history would pass otherwise. */
  isTold?: boolean
  /** It was refused, or did not go through. */
  hasFailed?: boolean
  /** The entry of the history that they were told of. */
  entryId?: number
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
  isTold: [isUndefined, isBoolean],
  hasFailed: [isUndefined, isBoolean],
  entryId: [isUndefined, isNumber],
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
/** The payments whose outcome is on the page, or waits there for its turn. */
const shown = new Set<string>()
/** Those of which the page has said that they may have gone through. */
let inDoubt = ''

function read(): UntoldPayment[] {
  const text = useLocalStorageManager().getItem(UNTOLD_PAYMENT_KEY)
  return (text && Json.parse(text, { validator: bindIsArrayOf(isUntoldPayment) })) || []
}

function write(payments: readonly UntoldPayment[]): void {
  const storage = useLocalStorageManager()
  if (payments.every(({ isTold }) => isTold)) storage.removeItem(UNTOLD_PAYMENT_KEY)
  else storage.setItem(UNTOLD_PAYMENT_KEY, JSON.stringify(payments))
}

const change = (ids: readonly string[], changes: Partial<UntoldPayment>) =>
  write(read().map((payment) => (ids.includes(payment.id) ? { ...payment, ...changes } : payment)))

const latestId = () => read().at(-1)?.id ?? ''

/** For one that was never sent on. */
export function forgetPayment(id: string): void {
  write(read().filter((payment) => payment.id !== id))
}

/** For a customer who knows how it ended. Without an `id` it is the latest. */
export function endPayment(hasFailed: boolean, id = latestId()): void {
  change([id], { isTold: true, hasFailed, mayHavePaid: true })
}

/** Notes on the device that a payment is about to be sent, and gives its id. */
export function rememberPayment(type: PaymentType, facts: PaymentFacts = {}): string {
  const id = getUuid()
  const sentAt = ServerDate.isCertain() ? ServerDate.now() - CLOCK_ERROR_MS : undefined
  const payment = { ...facts, id, owner: getPhoneOwner(), isDeposit: type === PaymentType.DEPOSIT, sentAt }
  write([...read(), { ...payment, mayHavePaid: true }])
  return id
}

/** For what the provider's pages show of the customer. */
export function noteAtProvider(mayHavePaid: boolean): void {
  change([latestId()], { mayHavePaid })
}

/** Nothing can be learned of it any more, or nobody waits for that. */
function isOver({ sentAt, mayHavePaid, isDoubtRead, isTold }: UntoldPayment): boolean {
  return sentAt ? ServerDate.now() - sentAt > DAY_MS : !mayHavePaid || !!isDoubtRead || !!isTold
}

function isEntryOf(payment: UntoldPayment, { date, credit, debit, txTypeName, itemStatusColor }: HistoryRow): boolean {
  const { isDeposit, amount, otherMethods, sentAt = Infinity, hasFailed } = payment
  const moved = isDeposit ? credit : debit
  if (!moved || !itemStatusColor || Number(date) < sentAt || (hasFailed && itemStatusColor !== StatusColor.NEGATIVE))
    return false
  return (!amount || amount === moved) && !otherMethods?.includes(txTypeName ?? '')
}

/** Gives each payment an entry of its own, or none: two may be equal, and others come from another phone. */
function findEntries(payments: readonly UntoldPayment[], rows: readonly HistoryRow[]): Map<string, HistoryRow> {
  const told = payments.flatMap(({ entryId }) => entryId ?? [])
  const free = rows
    .filter(({ objectId }) => !objectId || !told.includes(objectId))
    .sort((one, other) => Number(one.date) - Number(other.date))
  const entries = new Map<string, HistoryRow>()
  // The later it was sent, the fewer entries can be its own. Who has only looked at the bank's page has hardly paid.
  const inTurn = payments
    .filter(({ entryId }) => !entryId)
    .reverse()
    .sort((one, other) => Number(other.mayHavePaid) - Number(one.mayHavePaid))
  for (const payment of inTurn) {
    const entry = free.find((row) => isEntryOf(payment, row))
    if (!entry) continue
    entries.set(payment.id, entry)
    free.splice(free.indexOf(entry), 1)
  }
  return entries
}

async function loadEntries(filter: HistoryFilter): Promise<HistoryRow[]> {
  const options = { filter, dateType: CustomerHistoryFilterType.HOUR, dateRange: 24, page: 0, rows: 20 }
  const input = { options: { ...options, splitEventName: true } }
  return readNullableList((await getCustomerHistoryList(useGraphqlClient(), input, { silent: true }))?.items)
}

async function lookUp(payments: readonly UntoldPayment[]): Promise<Map<string, HistoryRow>> {
  const isSome = (isDeposit: boolean) => payments.some((payment) => !payment.isTold && payment.isDeposit === isDeposit)
  const lists = await Promise.all([
    isSome(true) ? loadEntries(HistoryFilter.ALL_DEPOSITS) : [],
    isSome(false) ? loadEntries(HistoryFilter.ALL_WITHDRAWALS) : [],
  ])
  return findEntries(payments, lists.flat())
}

/** What a customer is told at once. A withdrawal that waits is all that they wanted. */
const isDecided = ({ isDeposit }: UntoldPayment, { itemStatusColor }: HistoryRow) =>
  !isDeposit || itemStatusColor !== StatusColor.PENDING

async function tellOutcome({ id, isDeposit, mayHavePaid }: UntoldPayment, entry: HistoryRow): Promise<void> {
  reloadMoney()
  shown.add(id)
  if (inDoubt === id) hidePaymentOutcomeUnknown()
  // An order that nobody wanted runs out by itself.
  const isNews = mayHavePaid || entry.itemStatusColor !== StatusColor.NEGATIVE
  if (!isNews || (await showPaymentOutcome(isDeposit, entry)))
    change([id], { isTold: true, entryId: entry.objectId ?? undefined })
  shown.delete(id)
}

async function tellDoubt(payments: readonly UntoldPayment[]): Promise<void> {
  const ids = payments.map(({ id }) => id)
  if (payments.length === 0 || inDoubt === ids.join()) return
  inDoubt = ids.join()
  reloadMoney()
  if (await showPaymentOutcomeUnknown()) change(ids, { isDoubtRead: true })
  else inDoubt = ''
}

/**
 * Asks the server what became of the noted payments, and tells the customer, who has left the provider or comes back to the
 * app. A note stays until the history holds its payment.
 */
export async function tellUntoldPayment(): Promise<void> {
  const customer = useCustomerDataStore()
  // Whoever is at the phone after a logout may be anybody.
  if (!customer.isLoaded) return
  const owner = getPhoneOwner()
  write(read().filter((payment) => payment.owner === owner && !isOver(payment)))
  // A payment that is started from now on has a page that tells of it.
  const left = read().map(({ id }) => id)
  const getUntold = () => read().filter(({ id, isTold }) => !isTold && left.includes(id) && !shown.has(id))
  if (getUntold().length === 0) return

  // It is one listener, however often it is added.
  window.addEventListener('online', tellUntoldPayment, { once: true })
  const isLatest = turns.start()
  for (const pause of PAUSES_MS) {
    await sleep(pause)
    // They may be confirming it in the bank's own app.
    if (pause && document.hidden)
      await new Promise((resolve) => document.addEventListener('visibilitychange', resolve, { once: true }))
    const answer = promiseTimeout({
      promise: lookUp(read()),
      timeout: LONGEST_LOOK_MS,
      error: (failure) => failure ?? new AppIgnoredError('The history takes its time'),
    })
    const entries = await answer.catch((failure) => (reportQuietly(failure), null))
    if (!isLatest() || !customer.isLoaded || owner !== getPhoneOwner()) return
    for (const payment of getUntold()) {
      const entry = entries?.get(payment.id)
      if (entry && (isDecided(payment, entry) || (pause && payment.mayHavePaid))) void tellOutcome(payment, entry)
    }
    const untold = getUntold()
    if (untold.length === 0) return
    if (pause) void tellDoubt(untold.filter(({ mayHavePaid, isDoubtRead }) => mayHavePaid && !isDoubtRead))
  }
}
