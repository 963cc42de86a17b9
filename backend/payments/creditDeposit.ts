import { AccountHistoryStatus, StatusColor } from '@/api/enums/history'
import { type Customer, requireCustomer } from '@backend/accounts/customers'
import { changeBalance } from '@backend/accounts/ledger'
import { bonusOperations } from '@backend/bonuses/bonusOperations'
import { announce, type Deposit } from '@backend/core/events'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'
import { publish } from '@backend/core/sockets'
import type { World } from '@backend/core/world'
import { deposit as depositRecord } from '@backend/history/seedHistory'
import { addTransaction, type Transaction, type TransactionFields } from '@backend/history/transactions'
import { usePaymentLedger } from './paymentLedger'

/** How long the balance's answers go on naming a deposit. */
const METRIC_LIFE = 60_000

export interface DepositOrder extends Deposit {
  systemName: string
  /** Its line in the history, if it has one before the money arrives. */
  record?: Transaction
}

export const isFirstDeposit = (customer: Customer) => !customer.data.lastDepositedSystemId

/** A form names its bonus by code, so a campaign without one goes by its id. */
export function depositOffersOf(call: Call) {
  const { bonuses } = bonusOperations.getBonuses({}, call)
  return bonuses.map((offer) => ({ ...offer, bonusCode: offer.bonusCode ?? String(offer.campaignId) }))
}

export function readBonus(call: Call, bonusCode?: string): Pick<Deposit, 'customer' | 'campaignId' | 'bonusCode'> {
  const customer = requireCustomer(call)
  if (!bonusCode) return { customer }
  const offer = depositOffersOf(call).find((one) => one.bonusCode === bonusCode)
  if (!offer) throw new OperationError('PAYMENT_METHOD_BONUS_UNAVAILABLE', 'This bonus is no longer on offer')
  return { customer, bonusCode, campaignId: offer.campaignId }
}

function recordDeposit(world: World, order: DepositOrder, fields?: TransactionFields): Transaction {
  const line = { ...depositRecord(order.amount), txTypeName: order.systemName, status: null, ...fields }
  return order.record ? Object.assign(order.record, line) : addTransaction(world, order.customer, line)
}

/** For money that the customer has yet to send. The status says how. */
export function awaitDeposit(world: World, order: DepositOrder, statusName: string): void {
  const waiting = { status: AccountHistoryStatus.PAY_WAITING, itemStatusColor: StatusColor.PENDING }
  order.record = recordDeposit(world, order, { ...waiting, statusName })
}

export function creditDeposit(world: World, order: DepositOrder): void {
  const { customer, amount, paymentSystemId } = order
  const { wallet } = customer
  const paymentId = recordDeposit(world, order).objectId
  const abbreviation = paymentSystemId.replace(/^dep/, '').toUpperCase()
  // Play money is worth a dollar in every currency.
  const report = { paymentId, firstDeposit: isFirstDeposit(customer), systemAmount: amount }
  const metric = { ...report, status: 'OK', paymentSystemId: abbreviation }

  customer.data.lastDepositedSystemId = paymentSystemId
  wallet.depositMetrics = [...(wallet.depositMetrics ?? []), metric]
  world.after(METRIC_LIFE, () => (wallet.depositMetrics = wallet.depositMetrics?.filter((one) => one !== metric) ?? []))
  usePaymentLedger(customer).push({ paymentId, kind: 'deposit', amount, paymentSystemId })
  changeBalance(world, customer, amount)
  announce(world, 'depositPaid', order)
  publish(world, customer, 'onDeposit', { ...report, operationType: 'DEPOSIT', paymentSystemAbbrev: abbreviation })
}

/** Leaves a line in the history, and moves no money. */
export function declineDeposit(world: World, order: DepositOrder, errorMessage: string): void {
  recordDeposit(world, order, {
    status: AccountHistoryStatus.PAY_CANCELLED,
    statusName: 'Declined',
    itemStatusColor: StatusColor.NEGATIVE,
    errorCode: 'PAYMENT_DECLINED',
    errorMessage,
  })
}
