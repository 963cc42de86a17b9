import Big from 'big.js'
import { OperationError } from '@backend/core/OperationError'
import { publish } from '@backend/core/sockets'
import type { World } from '@backend/core/world'
import type { Customer } from './customers'

export function setBalance(world: World, customer: Customer, balance: number): void {
  const { wallet } = customer
  wallet.balance = balance
  // The client takes a balance only with a newer stamp, also when two changes fall in one millisecond.
  wallet.lastModifiedAt = Math.max(world.now(), wallet.lastModifiedAt + 1)
  publish(world, customer, 'onBalanceChange', {
    date: wallet.lastModifiedAt,
    walletTypeId: 'MAIN',
    availableBalance: balance,
  })
}

/** Pays money in or, with a negative amount, takes it out. Refuses to overdraw. */
export function changeBalance(world: World, customer: Customer, amount: number): void {
  const balance = Big(customer.wallet.balance).plus(amount).round(2).toNumber()
  if (balance < 0) throw new OperationError('INSUFFICIENT_FUNDS', 'There is not enough money in your account')
  setBalance(world, customer, balance)
}
