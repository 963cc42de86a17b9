/*
 * Works out the balance to show from the finance store and the casino bonus wallet. The values are
 * computed, so they follow the stores, the site settings and the current route. The sport wallet
 * takes no part in the sum.
 */
import { computed } from 'vue'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { sumAmounts } from '@/kernel/values/decimals'
import { isCasinoLobbyRouteName } from '@/routing/routePredicates'
import { useRouterStore } from '@/routing/useRouterStore'
import { useCustomerFinanceStore } from '@/stores/balance/useCustomerFinanceStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/** The main balance, plus the casino bonus wallet where the site adds the two up. */
export function useCustomerFinalBalance(isSumOnlyInCasinoLobby = false) {
  const routerStore = useRouterStore()
  const siteConfig = useSiteConfigStore()
  const finance = useCustomerFinanceStore()
  const bonuses = useBonusStore()

  const balance = computed(() => finance.balance)
  const bonusAmount = computed(() => bonuses.bonusCbc?.walletBalanceNumber ?? 0)
  const isSumOfBalancesEnabled = computed(() => {
    // An empty wallet switches the sum off as well, so the flag is true only when there is a bonus
    // amount to add.
    if (!siteConfig.isSumOfBonusAndBalanceEnabled || bonusAmount.value <= 0) return false
    return !isSumOnlyInCasinoLobby || isCasinoLobbyRouteName(routerStore.currentRouteName, siteConfig.homePageType)
  })
  // With a main balance of 1000 and a bonus of 55 this gives 1055, or 1000 while the sum is off.
  const totalBalance = computed(() => sumAmounts([balance.value, isSumOfBalancesEnabled.value ? bonusAmount.value : 0]))

  return { balance, bonusAmount, isSumOfBalancesEnabled, totalBalance }
}
