/*
 * Gathers what the header shows of the customer's balance and handles the top-up tap. The figures
 * and flags come from the finance, currency and customer stores and are exposed as computed
 * values, so the header follows changes in them. A top-up tap is reported first and only then
 * leads to the deposits page.
 */
import { computed } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useBalanceAnalytics } from '@/analytics/service/useBalanceAnalytics'
import { useCustomerFinalBalance } from '@/bonuses/balance/useCustomerFinalBalance'
import { usePaymentsDepositsNavigation } from '@/payments/core/usePaymentsDepositsNavigation'
import { isCasinoGameRouteName } from '@/routing/routePredicates'
import { useAppRoute } from '@/routing/useAppRouter'
import { useCustomerFinanceStore } from '@/stores/balance/useCustomerFinanceStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useCurrencyStore } from '@/stores/money/useCurrencyStore'
import { useFormatMoney } from '@/stores/money/useFormatMoney'

export function useHeaderProfile() {
  const route = useAppRoute()
  const finance = useCustomerFinanceStore()
  const customer = useCustomerDataStore()
  const formatMoney = useFormatMoney()
  const money = useCurrencyStore()
  const { totalBalance, isSumOfBalancesEnabled } = useCustomerFinalBalance(true)
  const { trackDepositClick } = useBalanceAnalytics()
  const { pushToDepositsPage } = usePaymentsDepositsNavigation()

  function handleTopUp() {
    useAnalyticsService().clickMap({ deposit: 'headerBalance' })
    trackDepositClick()
    return pushToDepositsPage()
  }

  // The balance is formatted without its currency when the add button stands in for it, which
  // keeps the currency from showing twice. On a casino game route the balance counts as hidden
  // whatever the customer's own setting says.
  return {
    formattedBalance: computed(() =>
      formatMoney(totalBalance.value, { hideCurrency: finance.isAddBalanceButtonAsCurrency }),
    ),
    isAwaited: computed(() => !finance.isBalanceKnown),
    currency: computed(() => money.formattedCurrency),
    isAddButtonAsCurrency: computed(() => finance.isAddBalanceButtonAsCurrency),
    isSumOfBalancesEnabled,
    handleTopUp,
    isLowBalance: computed(() => finance.isLowBalance),
    isHiddenBalance: computed(() => isCasinoGameRouteName(route.name) || customer.isHiddenBalance),
  }
}
