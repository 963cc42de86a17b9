import { computed } from 'vue'
import { isCasinoGameRouteName } from '@/routing/routePredicates'
import { useAppRoute } from '@/routing/useAppRouter'
import { useCustomerFinanceStore } from '@/stores/balance/useCustomerFinanceStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useFormatMoney } from '@/stores/money/useFormatMoney'

export function useHeaderProfile() {
  const route = useAppRoute()
  const finance = useCustomerFinanceStore()
  const customer = useCustomerDataStore()
  const formatMoney = useFormatMoney()

  return {
    formattedBalance: computed(() => formatMoney(finance.balance)),
    isLowBalance: computed(() => finance.isLowBalance),
    isHiddenBalance: computed(() => isCasinoGameRouteName(route.name) || customer.isHiddenBalance),
  }
}
