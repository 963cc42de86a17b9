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
import { addTransaction } from '@backend/history/transactions'
import { usePaymentLedger } from './paymentLedger'

/** How long the balance's answers go on naming a deposit. */
const METRIC_LIFE = 60_000

export interface DepositOrder extends Deposit {
  systemName: string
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

export function creditDeposit(world: World, { systemName, ...deposit }: DepositOrder): void {
  const { customer, amount, paymentSystemId } = deposit
  const { wallet } = customer
  const paymentId = addTransaction(world, customer, { ...depositRecord(amount), txTypeName: systemName }).objectId
  const abbreviation = paymentSystemId.replace(/^dep/, '').toUpperCase()
  // Play money is worth a dollar in every currency.
  const report = { paymentId, firstDeposit: isFirstDeposit(customer), systemAmount: amount }
  const metric = { ...report, status: 'OK', paymentSystemId: abbreviation }

  customer.data.lastDepositedSystemId = paymentSystemId
  wallet.depositMetrics = [...(wallet.depositMetrics ?? []), metric]
  world.after(METRIC_LIFE, () => (wallet.depositMetrics = wallet.depositMetrics?.filter((one) => one !== metric) ?? []))
  usePaymentLedger(customer).push({ paymentId, kind: 'deposit', amount, paymentSystemId })
  changeBalance(world, customer, amount)
  announce(world, 'depositPaid', deposit)
  publish(world, customer, 'onDeposit', { ...report, operationType: 'DEPOSIT', paymentSystemAbbrev: abbreviation })
}

/** Leaves a line in the history, and moves no money. */
export function declineDeposit(
  world: World,
  { customer, amount, systemName }: DepositOrder,
  errorMessage: string,
): void {
  addTransaction(world, customer, {
    ...depositRecord(amount),
    txTypeName: systemName,
    status: AccountHistoryStatus.PAY_CANCELLED,
    statusName: 'Declined',
    itemStatusColor: StatusColor.NEGATIVE,
    errorCode: 'PAYMENT_DECLINED',
    errorMessage,
  })
}
