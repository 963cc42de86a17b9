/*
 * Reduces the loyalty store and the login state to one of three widget states. Only the progress
 * state carries a level, an image and points; the other two consist of the state alone, so a
 * reader has to check it first.
 */
import { computed } from 'vue'
import { useCasinoLoyaltyStore } from '@/casino/lobby/loyalty/useCasinoLoyaltyStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useFormatLoyaltyPoints } from '@/stores/money/useFormatMoney'

export enum LoyaltyWidgetState {
  GUEST = 'guest',
  ZERO = 'zero',
  PROGRESS = 'progress',
}

/** The customer's casino level, in short, for a place among the top banners. The phone layout has no such place. */
export function useTopBannersLoyaltyWidget() {
  const store = useCasinoLoyaltyStore()
  const { isLoggedIn } = useIsLoggedIn()
  const formatPoints = useFormatLoyaltyPoints()

  const loyaltyWidget = computed(() => {
    // The login check comes before the points, so a guest is a guest whatever number the store
    // holds.
    if (!isLoggedIn.value) return { state: LoyaltyWidgetState.GUEST }
    if (store.currentPoints <= 0) return { state: LoyaltyWidgetState.ZERO }
    const { progress, imageSrc, image } = store.progressProperties
    return {
      state: LoyaltyWidgetState.PROGRESS,
      levelName: store.currentLevelData?.name,
      progress,
      imageSrc,
      image,
      currentPoints: formatPoints(store.currentPoints, { hideCurrency: true }),
      requiredPoints: formatPoints(store.nextLevelData?.requiredPoints, { hideCurrency: true }),
    }
  })

  return { loyaltyWidget }
}
