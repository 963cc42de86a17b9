import { customerNamed } from '@backend/accounts/customers'
import { defineSubject } from '@backend/core/defineSubject'
import { deposit, seedHistory } from './seedHistory'
import { getCustomerHistoryItem, getCustomerHistoryList } from './statement'
import { addTransaction, doWithdrawalCancel, processWithdrawal, type TransactionFields } from './transactions'

/** The customer's statement: the bets of the bet book, and payments, games and orders. */
export const history = defineSubject({
  name: 'history',
  operations: { getCustomerHistoryList, getCustomerHistoryItem, doWithdrawalCancel },

  // Where a control takes a username and gets none, it acts on the demo customer.
  controls: {
    /** A deposit of 10 made now, unless the fields say otherwise. It moves no money. Answers its id. */
    addTransaction: (world, fields: TransactionFields = {}, username?: string) =>
      addTransaction(world, customerNamed(world, username), { ...deposit(10), ...fields }).objectId,
    /** The bank takes a requested withdrawal over, so that its cancellation is refused. */
    processWithdrawal: (world, paymentId: number, username?: string) =>
      processWithdrawal(customerNamed(world, username), paymentId),
  },

  siteConfig: { nli: { nliEnabled: true, nliWinAmountHintThreshold: 10 } },
  start: seedHistory,
})
