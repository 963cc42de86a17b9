/*
 * Builds a customer's account history and answers two requests from it: a filtered, paged list and
 * a single entry. Both start from statementOf, which merges bets converted from the bet book with
 * the stored transactions on each call, newest first. The list then narrows by time window and
 * filter before cutting out a page, while the single lookup also searches the tickets nested in
 * entries. What is found goes through toRecord, which fills in a missing status, translates names
 * for German callers and sets the type name made from KINDS.
 */
import { AccountHistoryStatus, CustomerHistoryFilterType, HistoryFilter, TransactionGroup } from '@/api/enums/history'
import { UiAccountType } from '@/api/enums/payments'
import type { HistoryListInput } from '@/api/types/finance/history'
import type { HistoryItemInput } from '@/api/types/finance/historyLog'
import { DAY_MS, HOUR_MS } from '@/kernel/time/durations'
import { requireCustomer } from '@backend/accounts/customers'
import { useBetArchive, useBetBook } from '@backend/bets/book/betBook'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'
import { GERMAN_STATEMENT } from '@backend/system/german'
import { isGerman } from '@backend/system/languages'
import { toBetTransaction } from './betTransactions'
import { type Transaction, type TransactionFields, useTransactions } from './transactions'

type Test = (item: TransactionFields) => boolean

/**
 * A month counts as a flat 30 days here, not as a calendar month, so a range of 3 months reaches
 * back 90 days.
 */
const UNIT_MS = {
  [CustomerHistoryFilterType.HOUR]: HOUR_MS,
  [CustomerHistoryFilterType.DAY]: DAY_MS,
  [CustomerHistoryFilterType.MONTH]: 30 * DAY_MS,
}

/**
 * The middle part of the type name in an answer. EGS, EGSOW and MG share one kind, so all three
 * come out as AccountEgsHistoryItem in a list.
 */
const KINDS: Record<TransactionGroup, string> = {
  BET: 'Bet',
  EGS: 'Egs',
  EGSOW: 'Egs',
  MG: 'Egs',
  EWGS: 'LotteryOperation',
  EWGST: 'LotteryTicket',
  ZERADURO: 'ZeraDuro',
  MARKETING: 'BonusPoint',
  PAYMENT: 'Payment',
}

/**
 * Typed as a set of unknown so that a null or undefined status can be looked up too. Whatever is
 * not listed here counts as done.
 */
const OPEN_STATUSES = new Set<unknown>([
  AccountHistoryStatus.BET_WAITING,
  AccountHistoryStatus.PAY_STARTED,
  AccountHistoryStatus.PAY_WAITING,
  AccountHistoryStatus.PAY_PROCESSING,
])

const ofGroup =
  (...groups: TransactionGroup[]): Test =>
  (item) =>
    groups.some((group) => group === item.objectType)
const both =
  (one: Test, other: Test): Test =>
  (item) =>
    one(item) && other(item)
const isOpen: Test = ({ status }) => OPEN_STATUSES.has(status)
/**
 * An entry without a status is done as well, which agrees with toRecord reporting it as completed.
 */
const isDone: Test = (item) => !isOpen(item)
const isBet = ofGroup(TransactionGroup.BET)
const isGame = ofGroup(TransactionGroup.EGS, TransactionGroup.EGSOW, TransactionGroup.MG)
const isPayment = ofGroup(TransactionGroup.PAYMENT)
/**
 * The direction of a payment is told by which amount it carries, credit or debit. A zero or
 * missing credit does not make a deposit.
 */
const isDeposit = both(isPayment, ({ credit }) => !!credit)
const isWithdrawal = both(isPayment, ({ debit }) => !!debit)

/**
 * The Record type makes the compiler ask for a test whenever a filter value is added, so the
 * lookup in the list needs no fallback.
 */
const FILTERS: Record<HistoryFilter, Test> = {
  ALL: () => true,
  ALL_BETS: isBet,
  ALL_BONUS: ofGroup(TransactionGroup.MARKETING),
  ALL_CBC: ({ accountType }) => accountType === UiAccountType.CBC,
  ALL_SBC: ({ accountType }) => accountType === UiAccountType.SBC,
  ALL_DEPOSITS: isDeposit,
  ALL_EGS: isGame,
  ALL_PAYMENTS: isPayment,
  ALL_WITHDRAWALS: isWithdrawal,
  COMPLETED: isDone,
  COMPLETED_BETS: both(isBet, isDone),
  COMPLETED_DEPOSITS: both(isDeposit, isDone),
  COMPLETED_EGS: both(isGame, isDone),
  COMPLETED_PAYMENTS: both(isPayment, isDone),
  COMPLETED_WITHDRAWALS: both(isWithdrawal, isDone),
  ZERADURO: ofGroup(TransactionGroup.ZERADURO),
  LOTTERY: ofGroup(TransactionGroup.EWGS, TransactionGroup.EWGST),
  PENDING: isOpen,
  PENDING_BETS: both(isBet, isOpen),
  PENDING_EGS: both(isGame, isOpen),
  PENDING_WITHDRAWALS: both(isWithdrawal, isOpen),
}

/** The newest first. Bets are read from the book each time, so the history cannot disagree with it. */
function statementOf(call: Call): Transaction[] {
  const customer = requireCustomer(call)
  const bets = [...useBetBook(customer), ...useBetArchive(customer)].map((bet) => toBetTransaction(call, customer, bet))
  // Spreading into a new array matters because sort works in place and would otherwise reorder the
  // customer's stored transactions. Entries of the same moment keep their order, bets first.
  return [...bets, ...useTransactions(customer)].sort((one, other) => other.date - one.date)
}

/** The client has no name for the status of what is simply done. */
const COMPLETED = 'COMPLETED' as AccountHistoryStatus

function toRecord(call: Call, item: TransactionFields, __typename: string) {
  // Falls back to the given name when the caller is not German or the dictionary has no entry.
  // Null and undefined pass through unchanged.
  const translated = (name?: string | null) => (isGerman(call) && name && GERMAN_STATEMENT[name]) || name
  return {
    ...item,
    status: item.status ?? COMPLETED,
    txTypeKind: translated(item.txTypeKind),
    txTypeName: translated(item.txTypeName),
    statusName: translated(item.statusName),
    betMarket: translated(item.betMarket),
    __typename,
  }
}

export function getCustomerHistoryList({ filter, dateType, dateRange, page, rows }: HistoryListInput, call: Call) {
  const since = call.now() - dateRange * UNIT_MS[dateType]
  const found = statementOf(call).filter((item) => item.date >= since && FILTERS[filter](item))
  // Pages count from 0: page 2 with 20 rows takes the entries 40 to 59. A page past the end is
  // empty, while the count still covers everything found.
  const items = found.slice(page * rows, (page + 1) * rows)
  return {
    count: found.length,
    items: items.map((item) => toRecord(call, item, `Account${KINDS[item.objectType]}HistoryItem`)),
  }
}

/**
 * Tickets are flattened in beside their parent entry so that they can be opened on their own. Both
 * group and id must match, and the numeric id is compared as text because the input carries a
 * string.
 */
export function getCustomerHistoryItem({ id, group }: HistoryItemInput, call: Call) {
  const item = statementOf(call)
    .flatMap((each): TransactionFields[] => [each, ...(each.tickets ?? [])])
    .find(({ objectId, objectType }) => objectType === group && String(objectId) === id)
  if (!item) throw new OperationError('HISTORY_TRANSACTION_NOT_FOUND', 'This transaction was not found')
  return { item: toRecord(call, item, `ExtendedAccount${KINDS[group]}HistoryItem`) }
}
