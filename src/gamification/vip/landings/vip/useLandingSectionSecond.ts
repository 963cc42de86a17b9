import { ref, useTemplateRef } from 'vue'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import type { VSwiperRef } from '@/ui-kit/swiper/swiperContext'
import type { SwiperScrollEvent } from '@/ui-kit/swiper/swiperProps'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { getVisitorKind, reportVipGoal } from './vipAnalytics'

/** A row of tabs and the slides below it, of which either moves the other. */
export function useLandingSectionSecond() {
  const swiperMain = useTemplateRef<VSwiperRef>('swiperMain')
  const activeIndex = ref(0)
  const visitor = getVisitorKind(useIsLoggedIn().isLoggedIn.value)
  /** The slide that a pressed tab scrolls to. Those passed on the way are not reported as active. */
  let target: number | undefined

  function setActiveSlide(index: number, title_tab: string) {
    target = index === activeIndex.value ? undefined : index
    activeIndex.value = index
    swiperMain.value?.slideToSlide(index, { smooth: true })
    reportVipGoal(YandexEvent.Z_ADVANTAGES_TAB_VIP, { click_on_tab: visitor, title_tab })
  }

  function emitSlideChanged({ activeSlide }: SwiperScrollEvent) {
    if (target === undefined) activeIndex.value = activeSlide
    else if (target === activeSlide) target = undefined
  }

  return {
    swiperMain,
    activeIndex,
    setActiveSlide,
    emitSlideChanged,
    /** A finger on the slides ends the scrolling that a tab began. */
    takeOver: () => void (target = undefined),
    onTabItemContentClick: () => reportVipGoal(YandexEvent.Z_MISCLICK_ADVANTAGES, { advantages_misclick: 'true' }),
  }
}
