import { useGraphqlClient } from '@/api/connection/apiClients'
import { CustomerHistoryFilterType, HistoryFilter, StatusColor } from '@/api/enums/history'
import { PaymentType } from '@/api/enums/payments'
import { getCustomerHistoryList } from '@/api/operations/finance/history'
import type { HistoryRow } from '@/api/types/finance/history'
import { promiseTimeout } from '@/kernel/async/promiseTimeout'
import { sleep } from '@/kernel/async/sleep'
import { isBoolean, isNumber, isString, isUndefined } from '@/kernel/guards/guards'
import { bindIsArrayOf } from '@/kernel/guards/listGuards'
import { readNullableList } from '@/kernel/guards/readAnswer'
import { bindIsValidInterface } from '@/kernel/guards/recordGuards'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { readStored, writeStored } from '@/kernel/storage/storedRecords'
import { DAY_MS, SECOND_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { getUuid } from '@/kernel/values/identifiers'
import { getPhoneOwner } from '@/native/sessions/owner'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { UNTOLD_PAYMENT_KEY } from '@/stores/storage/storageKeys'
import { hidePaymentOutcomeUnknown, reloadMoney, showPaymentOutcome, showPaymentOutcomeUnknown } from './lostPayment'

/** A payment that no page has told the outcome of. The app may be killed meanwhile. */
interface UntoldPayment {
  id: string
  /** As the phone knows its owner: no name in the clear. */
  owner: string
  isDeposit: boolean
  sentAt: number
  /** If not, only money that has moved is news: they have just looked at the provider's page, or heard an outcome. */
  mayHavePaid: boolean
  /** They have read that it may have gone through. */
  isDoubtRead?: boolean
  /** The entries of the history that they were told of since. */
  toldEntries?: number[]
  /** How many the history will list for later payments that went through, as a page has said. */
  knownEntries?: number
}

const isUntoldPayment = bindIsValidInterface<UntoldPayment>({
  id: isString,
  owner: isString,
  isDeposit: isBoolean,
  sentAt: isNumber,
  mayHavePaid: isBoolean,
  isDoubtRead: [isUndefined, isBoolean],
  toldEntries: [isUndefined, bindIsArrayOf(isNumber)],
  knownEntries: [isUndefined, isNumber],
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
/** The entries that are on the page, or wait there for their turn. */
const shownEntries = new Set<number>()
let isDoubtShown = false

function read(): UntoldPayment[] {
  const payments = readStored(UNTOLD_PAYMENT_KEY, bindIsArrayOf(isUntoldPayment)) ?? []
  return payments.filter(({ owner, sentAt }) => owner === getPhoneOwner() && ServerDate.now() - sentAt < DAY_MS)
}

const write = (payments: readonly UntoldPayment[]) =>
  writeStored(UNTOLD_PAYMENT_KEY, payments.length > 0 ? payments : undefined)

const change = (ids: readonly string[], getChanges: (payment: UntoldPayment) => Partial<UntoldPayment>) =>
  write(read().map((payment) => (ids.includes(payment.id) ? { ...payment, ...getChanges(payment) } : payment)))

const latestId = () => read().at(-1)?.id ?? ''

/** Notes on the device that a payment is about to be sent, and gives its id. */
export function rememberPayment(type: PaymentType): string {
  const id = getUuid()
  const sentAt = ServerDate.now() - CLOCK_ERROR_MS
  const isDeposit = type === PaymentType.DEPOSIT
  write([...read(), { id, owner: getPhoneOwner(), isDeposit, sentAt, mayHavePaid: true }])
  return id
}

/** For what the provider's pages show of the customer. */
export const noteAtProvider = (mayHavePaid: boolean) => change([latestId()], () => ({ mayHavePaid }))

/** For a payment of which a page has told all that can be said. Without an `id` it is the latest. */
export function endPayment(isPaid: boolean, id = latestId()): void {
  const payments = read()
  const ended = payments.find((payment) => payment.id === id)
  write(payments.filter((payment) => payment !== ended))
  const explained = payments.filter(({ isDeposit }) => isPaid && isDeposit === ended?.isDeposit).map((one) => one.id)
  change(explained, ({ knownEntries = 0 }) => ({ knownEntries: knownEntries + 1 }))
}

/** What the history has listed since the first of these payments was sent, and nobody has told the customer. */
async function findNews(isDeposit: boolean, left: readonly UntoldPayment[], hasWaited: boolean): Promise<HistoryRow[]> {
  const payments = left.filter((payment) => payment.isDeposit === isDeposit)
  const [first] = payments
  if (!first) return []
  const filter = isDeposit ? HistoryFilter.ALL_DEPOSITS : HistoryFilter.ALL_WITHDRAWALS
  const options = { filter, dateType: CustomerHistoryFilterType.HOUR, dateRange: 24, page: 0, rows: 20 }
  const input = { options: { ...options, splitEventName: true } }
  const answer = await getCustomerHistoryList(useGraphqlClient(), input, { silent: true })

  const noted = read()
  const { knownEntries = 0 } = noted.find(({ id }) => id === first.id) ?? first
  const toldEntries = noted.flatMap((payment) => payment.toldEntries ?? [])
  const doubtful = hasWaited ? payments.find(({ mayHavePaid }) => mayHavePaid) : undefined
  const news = readNullableList(answer?.items).filter(({ objectId, date, itemStatusColor }) => {
    if (!objectId || toldEntries.includes(objectId) || shownEntries.has(objectId)) return false
    // An order that nobody wanted waits, and runs out by itself. A withdrawal that waits is all that they wanted.
    const isWanted = itemStatusColor === StatusColor.POSITIVE || (!isDeposit && itemStatusColor === StatusColor.PENDING)
    const since = isWanted ? first.sentAt : doubtful?.sentAt
    return !!since && Number(date) >= since
  })
  return news.length > knownEntries ? news : []
}

async function tellOutcome(entry: HistoryRow, ids: readonly string[]): Promise<void> {
  const entryId = Number(entry.objectId)
  shownEntries.add(entryId)
  reloadMoney()
  if (isDoubtShown) hidePaymentOutcomeUnknown()
  const noteEntry = ({ toldEntries = [] }: UntoldPayment) => ({
    mayHavePaid: false,
    toldEntries: [...toldEntries, entryId],
    knownEntries: 0,
  })
  if (await showPaymentOutcome(entry)) change(ids, noteEntry)
  shownEntries.delete(entryId)
}

async function tellDoubt(ids: readonly string[]): Promise<void> {
  const isNews = ({ id, mayHavePaid, isDoubtRead }: UntoldPayment) => ids.includes(id) && mayHavePaid && !isDoubtRead
  if (isDoubtShown || shownEntries.size > 0 || !read().some(isNews)) return
  isDoubtShown = true
  reloadMoney()
  if (await showPaymentOutcomeUnknown()) change(ids, () => ({ isDoubtRead: true }))
  isDoubtShown = false
}

/** Tells the customer, who has left the provider or comes back to the app, what the history says of their payments. */
export async function tellUntoldPayment(): Promise<void> {
  const customer = useCustomerDataStore()
  // Whoever is at the phone after a logout may be anybody.
  if (!customer.isLoaded) return
  const noted = read()
  write(noted)
  if (noted.length === 0) return
  // Those that are started from now on have a page that tells of them. The history may yet list more for those of which it has
  // told something, but that can wait.
  const awaited = noted.filter(({ toldEntries }) => !toldEntries)
  const left = awaited.length > 0 ? awaited : noted
  const ids = left.map(({ id }) => id)
  const owner = getPhoneOwner()
  let toldCount = 0

  // It is one listener, however often it is added.
  window.addEventListener('online', tellUntoldPayment, { once: true })
  const isLatest = turns.start()
  for (const pause of PAUSES_MS) {
    await sleep(pause)
    // They may be confirming it in the bank's own app.
    if (pause && document.hidden)
      await new Promise((resolve) => document.addEventListener('visibilitychange', resolve, { once: true }))
    const look = Promise.all([true, false].map((isDeposit) => findNews(isDeposit, left, pause > 0)))
    const news = (await promiseTimeout({ promise: look, timeout: LONGEST_LOOK_MS }).catch(() => [])).flat()
    if (!isLatest() || !customer.isLoaded || owner !== getPhoneOwner()) return
    for (const entry of news) void tellOutcome(entry, ids)
    toldCount += news.length
    if (toldCount >= awaited.length) return
    if (pause) void tellDoubt(ids)
  }
}
