import { StatusColor, TransactionGroup } from '@/api/enums/history'
import type { Customer } from '@backend/accounts/customers'
import { changeBalance } from '@backend/accounts/ledger'
import type { World } from '@backend/core/world'
import historyTexts from '@backend/history/texts'
import { addTransaction } from '@backend/history/transactions'

export const COMPLETED = { statusName: 'Completed', itemStatusColor: StatusColor.POSITIVE }

/** A row among the history's bonuses: what the customer was given, or with a negative amount has lost. It moves no money. */
export function bookBonus(world: World, customer: Customer, name: string, amount: number): void {
  addTransaction(world, customer, {
    ...COMPLETED,
    objectType: TransactionGroup.MARKETING,
    txTypeKind: amount < 0 ? historyTexts.TOVU_TX_KIND_BONUS_CORRECTIONS : historyTexts.TOVU_TX_KIND_BONUSES,
    txTypeName: name,
    ...(amount < 0 ? { debit: -amount } : { credit: amount }),
  })
}

/** Pays real money, and books it. */
export function payOut(world: World, customer: Customer, name: string, amount: number): void {
  changeBalance(world, customer, amount)
  bookBonus(world, customer, name, amount)
}
