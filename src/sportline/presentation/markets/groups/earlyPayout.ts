import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import type { MarketsGridCell } from '@/sportline/presentation/markets/grid/marketsGridCell'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'

/** Only a customer can be refused early payout. A subtype group shows no badge itself: its cells do. */
export function useIsMarketEarlyPayoutShown(cell: MaybeRefOrGetter<MarketsGridCell>) {
  const customer = useCustomerDataStore()
  return computed(() => {
    const current = toValue(cell)
    return current.type === 'simple' && current.isEarlyPayoutShown && customer.isEarlyPayoutAvailable !== false
  })
}
