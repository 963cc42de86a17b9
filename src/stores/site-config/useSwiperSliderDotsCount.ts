import { computed } from 'vue'
import { useSiteConfigStore } from './useSiteConfigStore'

/** How many pagination dots a slider shows at a time. */
export function useSwiperSliderDotsCount() {
  const siteConfig = useSiteConfigStore()
  return { dotsCount: computed(() => siteConfig.bannerSliderDotsCount ?? 3) }
}
