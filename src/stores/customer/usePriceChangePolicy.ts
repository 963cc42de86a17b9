/*
 * Narrows the customer store to the two price-change policies and their save function, with the
 * policies as computed refs that follow the store.
 */
import { computed } from 'vue'
import { useCustomerDataStore } from './useCustomerDataStore'

export function usePriceChangePolicy() {
  const customer = useCustomerDataStore()
  return {
    priceChangePolicy: computed(() => customer.priceChangePolicy),
    totalHandicapPriceChangePolicy: computed(() => customer.totalHandicapPriceChangePolicy),
    savePriceChangePolicy: customer.savePriceChangePolicy,
  }
}
