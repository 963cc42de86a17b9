/*
 * Holds the main balance and the amount that may be withdrawn, and derives from them and the
 * site's payment settings what the page shows. Others write through the two setters, and a logout
 * sets everything back. The balance is accepted only with a newer timestamp, so the order of the
 * calls does not matter.
 */
import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { isNumberFinite } from '@/kernel/guards/guards'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useCurrencyStore } from '@/stores/money/useCurrencyStore'
import { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'

/** The main balance. `useCustomerBalanceUpdateStore` keeps it fresh. */
export const useCustomerFinanceStore = defineStore('customer-finance', () => {
  const currencyStore = useCurrencyStore()
  const { balanceButtonCurrencies, lowBalanceAmounts } = usePaymentsConfig()
  const balance = ref(0)
  const totalAvailableForWithdraw = ref(0)
  /** False until the first answer: 0 is no balance yet. */
  const isBalanceKnown = ref(false)
  // Not a ref, since only setBalance compares with it and nothing is drawn from it.
  let balanceTimestamp = 0

  const formattedBalance = computed(() => balance.value.toFixed(2))
  const isAddBalanceButtonAsCurrency = computed(() => balanceButtonCurrencies.value.includes(currencyStore.currency))
  const isLowBalance = computed(() => {
    // Limits are set per currency. Without one for the customer's currency no balance is low. With
    // a limit of 100, 80 is low and 100 is not.
    const limit = lowBalanceAmounts.value.find(({ currency }) => currency === currencyStore.currency)?.value
    return limit !== undefined && limit > balance.value
  })

  /** Socket events and answers overtake each other, so only a newer timestamp counts. */
  function setBalance(value: number, timestamp: number) {
    // A value that is not a finite number is dropped together with its timestamp, so a good value
    // with the same timestamp can still be taken.
    if (isNumberFinite(value) && timestamp > balanceTimestamp) {
      balance.value = value
      balanceTimestamp = timestamp
      isBalanceKnown.value = true
    }
  }

  function setTotalAvailableForWithdraw(value: number) {
    totalAvailableForWithdraw.value = value
  }

  onLogout(() => {
    balance.value = 0
    totalAvailableForWithdraw.value = 0
    // Otherwise the next customer's first balance would be measured against the last one's
    // timestamp, and could be refused.
    balanceTimestamp = 0
    isBalanceKnown.value = false
  })

  return {
    balance,
    isBalanceKnown,
    totalAvailableForWithdraw,
    formattedBalance,
    isAddBalanceButtonAsCurrency,
    isLowBalance,
    setBalance,
    setTotalAvailableForWithdraw,
  }
})

/**
 * Gives the balance for reading only: a computed without a setter cannot be written.
 */
export function useBalance() {
  const finance = useCustomerFinanceStore()
  return { balance: computed(() => finance.balance) }
}
