import { StatusColor, TransactionGroup } from '@/api/enums/history'
import type { Customer } from '@backend/accounts/customers'
import { changeBalance } from '@backend/accounts/ledger'
import type { World } from '@backend/core/world'
import historyTexts from '@backend/history/texts'
import { addTransaction } from '@backend/history/transactions'

export const COMPLETED = { statusName: 'Completed', itemStatusColor: StatusColor.POSITIVE }

/** Pays real money, with a row among the history's bonuses. */
export function payOut(world: World, customer: Customer, name: string, amount: number): void {
  changeBalance(world, customer, amount)
  addTransaction(world, customer, {
    ...COMPLETED,
    objectType: TransactionGroup.MARKETING,
    txTypeKind: historyTexts.TOVU_TX_KIND_BONUSES,
    txTypeName: name,
    credit: amount,
  })
}
