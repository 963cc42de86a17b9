/*
 * Keeps each customer's payments and other non-bet entries, and leads withdrawals from requested
 * to processed, paid out or cancelled. A withdrawal waits as long as its withdrawCancellable flag
 * is set, and the three ways out of that state all pass through findWaitingWithdrawal and
 * endWaiting. The profile's summary of requested withdrawals is derived from the list, so a change
 * to that flag must be followed by countRequestedWithdrawals. Of the functions here, only the
 * cancellation changes the balance.
 */
import { AccountHistoryStatus, StatusColor, TransactionGroup } from '@/api/enums/history'
import { UiAccountType } from '@/api/enums/payments'
import type { HistoryItem, WithdrawalCancelInput } from '@/api/types/finance/history'
import { sumAmounts } from '@/kernel/values/decimals'
import { type Customer, defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import { changeBalance } from '@backend/accounts/ledger'
import { announce } from '@backend/core/events'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'
import { defineState, type World } from '@backend/core/world'

export type TransactionFields = Partial<HistoryItem>

export type Transaction = HistoryItem & { objectId: number; objectType: TransactionGroup; date: number }

/** Everything in a customer's history but the bets, which the bet book holds. */
export const useTransactions = defineCustomerState((): Transaction[] => [])

/**
 * One counter for the whole world rather than one per customer. It is raised before use, so the
 * first id given out is 700001.
 */
const useTransactionIds = defineState(() => ({ last: 700_000 }))

/** A payment of this moment on the main account, unless the fields say otherwise. It moves no money. */
export function createTransaction(world: World, fields: TransactionFields): Transaction {
  // A given id is taken as it is and does not advance the counter.
  const objectId = fields.objectId ?? (useTransactionIds(world).last += 1)
  const objectType = fields.objectType ?? TransactionGroup.PAYMENT
  const date = fields.date ?? world.now()
  // The account type stands before the spread so that the fields can replace it. The id, group and
  // date stand after it, so an explicit undefined in the fields cannot wipe out the values settled
  // above. The root id is derived even if the fields bring one, for example PAYMENT-700001.
  return {
    accountType: UiAccountType.MAIN,
    ...fields,
    objectId,
    objectType,
    date,
    rootTxId: `${objectType}-${objectId}`,
  }
}

export function addTransaction(world: World, customer: Customer, fields: TransactionFields): Transaction {
  const transaction = createTransaction(world, fields)
  useTransactions(customer).push(transaction)
  // The new entry may itself be a waiting withdrawal, so the summary is counted again after the
  // push.
  countRequestedWithdrawals(customer)
  return transaction
}

export function waitingWithdrawalsOf(customer: Customer): Transaction[] {
  return useTransactions(customer).filter(({ withdrawCancellable }) => withdrawCancellable)
}

/**
 * Counts afresh from the list instead of adding and subtracting, so the summary cannot drift.
 * Waiting withdrawals of 20 and 30 give an amount of 50, a count of 2 and no single id, which is
 * set only when exactly one waits.
 */
function countRequestedWithdrawals(customer: Customer): void {
  const waiting = waitingWithdrawalsOf(customer)
  const requestedAmount = sumAmounts(waiting.map(({ debit }) => debit ?? 0))
  const singlePaymentId = waiting.length === 1 ? waiting[0]?.objectId : null
  customer.profile.requestedWithdrawal = requestedAmount
  customer.profile.requestedWithdrawals = {
    ...customer.profile.requestedWithdrawals,
    requestedAmount,
    requestedCount: waiting.length,
    singlePaymentId,
  }
}

/**
 * An unknown id and a withdrawal that no longer waits end in the same error.
 */
function findWaitingWithdrawal(customer: Customer, paymentId: number): Transaction {
  const withdrawal = useTransactions(customer).find(({ objectId }) => objectId === paymentId)
  if (withdrawal?.withdrawCancellable) return withdrawal
  throw new OperationError('WITHDRAWAL_NOT_CANCELLABLE', 'This withdrawal can no longer be cancelled')
}

function endWaiting(customer: Customer, withdrawal: Transaction, fields: TransactionFields): void {
  // Changes the stored entry in place. The flag comes last so that the given fields cannot leave
  // it set, and the recount below depends on it being cleared.
  Object.assign(withdrawal, fields, { withdrawCancellable: false })
  countRequestedWithdrawals(customer)
}

export function processWithdrawal(customer: Customer, paymentId: number): void {
  // The entry still counts as pending in the statement, although it can no longer be cancelled.
  const processing = { status: AccountHistoryStatus.PAY_PROCESSING, statusName: 'Processing' }
  endWaiting(customer, findWaitingWithdrawal(customer, paymentId), processing)
}

export function payOutWithdrawal(customer: Customer, paymentId: number): void {
  // A null status is what the statement treats as done and reports as completed.
  const paid = { status: null, statusName: 'Completed', itemStatusColor: StatusColor.POSITIVE }
  endWaiting(customer, findWaitingWithdrawal(customer, paymentId), paid)
  // Comes after endWaiting, which replaces this object, so the spread carries the fresh count
  // along.
  customer.profile.requestedWithdrawals = { ...customer.profile.requestedWithdrawals, isAnyWithdrawalExecuted: true }
}

export function doWithdrawalCancel({ paymentId }: Pick<WithdrawalCancelInput, 'paymentId'>, call: Call) {
  const customer = requireCustomer(call)
  // Throws before anything is changed, and endWaiting then clears the flag, so a second
  // cancellation of the same withdrawal cannot credit the amount again.
  const withdrawal = findWaitingWithdrawal(customer, paymentId)
  endWaiting(customer, withdrawal, {
    status: AccountHistoryStatus.PAY_CANCELLED,
    statusName: 'Cancelled',
    itemStatusColor: StatusColor.NEGATIVE,
  })
  const amount = withdrawal.debit ?? 0
  changeBalance(call, customer, amount)
  announce(call, 'withdrawalCancelled', { customer, paymentId, amount })
  return { result: 'OK' }
}
