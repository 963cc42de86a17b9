import { watch } from 'vue'
import type { PromoBannerData } from '@/api/types/banners'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { createSlideVisibilityHandler } from '@/ui-kit/swiper/tracking/createSlideVisibilityHandler'
import { useSwiperIntersectionTracking } from '@/ui-kit/swiper/tracking/useSwiperIntersectionTracking'
import { useLobbyPromotionsStore } from './useLobbyPromotionsStore'

/** Reports the promotions of a swiper that have been seen. Each slide takes the reference of its index. */
export function usePromotionViews(getSlides: () => readonly (readonly PromoBannerData[])[]) {
  const store = useLobbyPromotionsStore()
  const visibleSlides = new Set<string>()
  const { onSlideIntersection } = useSwiperIntersectionTracking({
    getResetKey: () => getSlides().flat(),
    eventType: BusEvent.PROMOTION_ACTIVITY_EVENT,
  })

  function report(index: string): void {
    const ids = getSlides()[Number(index)]?.flatMap(({ url }) => store.getPromotionId(url) ?? []) ?? []
    onSlideIntersection(visibleSlides.has(index), index, ids)
  }

  const { setSlideRef } = createSlideVisibilityHandler((isVisible, _slide, index) => {
    if (isVisible) visibleSlides.add(index)
    else visibleSlides.delete(index)
    report(index)
  })

  // A card has no id until the promotions have loaded.
  watch([() => store.arePromotionsLoaded, getSlides], () => visibleSlides.forEach(report), { flush: 'post' })

  return (index: number) => setSlideRef(String(index))
}
