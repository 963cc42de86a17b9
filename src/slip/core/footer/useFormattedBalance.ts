/*
 * Turns the customer's balance into display text and passes the currency text on, both as computed
 * values that follow their stores.
 */
import { computed } from 'vue'
import { useBalance } from '@/stores/balance/useCustomerFinanceStore'
import { useCurrencyStore } from '@/stores/money/useCurrencyStore'
import { useFormatMoney } from '@/stores/money/useFormatMoney'

export function useFormattedBalance() {
  const { balance } = useBalance()
  const currency = useCurrencyStore()
  const formatMoney = useFormatMoney()

  return {
    formattedBalance: computed(() => formatMoney(balance.value)),
    currencySymbol: computed(() => currency.formattedCurrency),
  }
}
