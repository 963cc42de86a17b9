import { computed } from 'vue'
import { useCustomerDataStore } from './useCustomerDataStore'

/** The account number; empty until the customer's data is loaded. */
export function useCustomerLogin() {
  const customer = useCustomerDataStore()
  return { login: computed(() => customer.login) }
}
