/*
 * Shapes the customer's loyalty level as promo banner data, with the props of its progress display
 * beside it. Both are computed from the loyalty store and the login state; nothing is fetched
 * here, so the store has to be filled elsewhere.
 */
import { computed } from 'vue'
import type { PromoBannerData } from '@/api/types/banners'
import { useCasinoLoyaltyStore } from '@/casino/lobby/loyalty/useCasinoLoyaltyStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18n } from '@/stores/i18n/useI18n'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'

export function useCasinoLoyaltyProgramLevelBanner() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const store = useCasinoLoyaltyStore()
  const { isLoggedIn } = useIsLoggedIn()

  // A guest gets the login page as the link, so the address changes with the login state.
  const bannerProps = computed((): PromoBannerData => ({
    bgColor: store.currentLevelData?.background,
    headline: store.currentLevelCardProperties.nextLevelTitle,
    secondaryText: store.secondaryText,
    url: router.resolve({ name: isLoggedIn.value ? CasinoRouteName.CASINO_LOYALTY_PROGRAM : RouteName.LOGIN }).fullPath,
    buttonText: $t('TOVU_LOYALTY_PROGRAM_PAGE_WIDGET_BUTTON'),
  }))

  return { bannerProps, progressProps: computed(() => store.progressProps) }
}
