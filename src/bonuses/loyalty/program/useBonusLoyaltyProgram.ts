/*
 * Supplies the page of the loyalty programme with the customer's points, the offers of the shop
 * and a status for each of the two. Mounting starts one common load, which the page can start
 * again. The two click handlers report the click first and then move on to the exchange or to the
 * details of an offer.
 */
import { computed, onMounted, ref } from 'vue'
import { useErrorHandler } from '@/analytics/errors/useErrorHandler'
import type { ShopOffer } from '@/api/types/bonuses/loyaltyPoints'
import { POINTS_LABEL, reportShopClick } from '@/bonuses/loyalty/loyaltyReports'
import { useBonusLoyaltyStore } from '@/bonuses/loyalty/points/useBonusLoyaltyStore'
import { useLoyaltyShopStore } from '@/bonuses/loyalty/shop/useLoyaltyShopStore'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import type { LoadStatus } from '@/kernel/load/useLoad'
import { useAppRouter } from '@/routing/useAppRouter'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export function useBonusLoyaltyProgram() {
  const router = useAppRouter()
  const siteConfig = useSiteConfigStore()
  const points = useBonusLoyaltyStore()
  const shop = useLoyaltyShopStore()
  const bonuses = useBonusStore()
  const { handleError } = useErrorHandler()
  const isLoading = ref(true)

  async function load() {
    // Set again because `load` can be called anew, which takes the points from failed back to
    // loading.
    isLoading.value = true
    const offers = siteConfig.isZeraDuroEnabled ? [shop.fetchCustomerOffers()] : []
    const loads = [points.fetchBonusLoyalty(), bonuses.fetchEncashBonusData(), ...offers]
    // Every load handles its own failure, so a broken one does not end the waiting before the
    // others are through.
    await Promise.all(loads.map((one) => one.catch(handleError)))
    isLoading.value = false
  }

  function handleExchange() {
    reportShopClick('exchange')
    points.sendMetricsBonusCashClick(POINTS_LABEL)
    return router.push({ name: RouteName.BONUS_WITHDRAWALS })
  }

  // The route parameter has to be text, so the numeric id is converted here and parsed again by
  // the page of the offer.
  function onShopItemClick({ id, name, price }: ShopOffer) {
    reportShopClick('item')
    points.sendMetricsBonusCardClick(id, name, price, POINTS_LABEL)
    return router.push({ name: RouteName.SHOP_ITEM_DETAILS, params: { itemId: String(id) } })
  }

  onMounted(load)

  return {
    points,
    offers: computed(() => (siteConfig.isZeraDuroEnabled ? shop.offers : [])),
    pointsStatus: computed((): LoadStatus => {
      // Asked first, so points that are already there stay visible during a repeated load. Failed
      // is what remains when the load is over and the points never came.
      if (points.bonusLoaded) return 'ready'
      return isLoading.value ? 'loading' : 'failed'
    }),
    shopStatus: computed(() => (siteConfig.isZeraDuroEnabled ? shop.status : 'ready')),
    isLockedItemsClickEnabled: computed(() => !!siteConfig.isLockedItemsClickEnabled),
    load,
    handleExchange,
    onShopItemClick,
  }
}
