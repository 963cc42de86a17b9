import { computed, onBeforeUnmount, watch } from 'vue'
import { HistoryFilter } from '@/api/enums/history'
import type { OrderFilter } from '@/api/types/finance/history'
import { useLoyaltyShopStore } from '@/bonuses/loyalty/shop/useLoyaltyShopStore'
import { provideHistoryClock } from '@/history/rows/historyClock'
import { useCustomerHistoryStore } from '@/history/store/useCustomerHistoryStore'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { useIsBetBuilderUiEnabled } from '@/slip/core/bet-builder/useIsBetBuilderUiEnabled'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { bonusCurrency } from '@/stores/money/Currency'
import { useCurrency } from '@/stores/money/useCurrencyStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { useListCashOut } from './useListCashOut'
import { useListFilters } from './useListFilters'
import { useListWithdrawalCancel } from './useListWithdrawalCancel'

export function useCustomerHistoryListRouteComponent(getOwnFilter: () => OrderFilter | undefined) {
  const history = useCustomerHistoryStore()
  const customer = useCustomerDataStore()
  const siteConfig = useSiteConfigStore()
  const user = useUserStore()
  const shop = useLoyaltyShopStore()
  const { currency } = useCurrency()
  const { isBetBuilderUiEnabled } = useIsBetBuilderUiEnabled()
  const { load, ...filters } = useListFilters(getOwnFilter)
  let isShown = true

  /** The store has one list on show, which a page that has gone must not take back. */
  async function reload() {
    if (isShown) await load()
  }

  async function start(isReady: boolean) {
    if (!isReady) return
    history.setIsCustomerHistoryListActive(true)
    // The offers decide only whether the shop has a tab, and a list inside another page has no tabs.
    const needsOffers = !getOwnFilter() && (siteConfig.isZeraDuroEnabled || shop.offers.length > 0)
    await Promise.all([
      load(),
      history.checkIfZeraDuroHistoryExists(),
      needsOffers && shop.fetchCustomerOffers().catch(reportQuietly),
    ])
  }

  provideHistoryClock()
  // Without the customer's record only the choice of periods is missing.
  watch(() => customer.isLoaded || user.hasCustomerFailed, start, { immediate: true })
  onBeforeUnmount(() => {
    isShown = false
    history.onDestroyCustomerHistory()
    history.setIsCustomerHistoryListActive(false)
  })

  return {
    ...filters,
    ...useListCashOut(),
    history,
    reload,
    cancelWithdrawal: useListWithdrawalCancel(reload),
    // Until the offers are known the tab keeps its place, or the tabs behind it would move under the finger.
    hasShopTab: computed(() => {
      const isAwaited = shop.status === 'idle' || shop.status === 'loading'
      return (
        history.isZeraDuroHistoryExists || (!!siteConfig.isZeraDuroEnabled && (isAwaited || shop.offers.length > 0))
      )
    }),
    periods: computed(() => customer.historyFilterOptions),
    isLoading: computed(() => !!history.currentFilterState?.isLoading),
    hasFailed: computed(() => !!history.currentFilterState?.hasFailed),
    rowProps: computed(() => ({
      currency: history.selectedHistoryFilter === HistoryFilter.ZERADURO ? bonusCurrency : currency.value,
      isStatusTranslateV2Enabled: siteConfig.isAccHistoryTransactionStatusTranslateV2Enabled,
      isOutrightNameSplittingEnabled: siteConfig.slipBlock?.outrightNameSplittingEnabled,
      isSportBonusWalletEnabled: siteConfig.sportBonusWalletEnabled,
      isBetBuilderEnabled: isBetBuilderUiEnabled.value,
    })),
  }
}
