import { computed } from 'vue'
import { useCurrencyStore } from '@/stores/money/useCurrencyStore'
import { useFormatMoney } from '@/stores/money/useFormatMoney'

/** The sign of the customer's currency, on the side where the money format puts it. */
export function useSmartCurrencySigns() {
  const currencyStore = useCurrencyStore()
  const formatMoney = useFormatMoney()
  const isSignRight = computed(() => formatMoney(8).startsWith('8'))

  return {
    leftSign: computed(() => (isSignRight.value ? '' : currencyStore.formattedCurrency)),
    rightSign: computed(() => (isSignRight.value ? currencyStore.formattedCurrency : '')),
  }
}
