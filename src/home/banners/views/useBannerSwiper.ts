import { type MaybeRefOrGetter, type Ref, ref, toValue } from 'vue'
import type { BannerGroup } from '@/api/types/banners'
import { useWindowResize } from '@/kernel/observers/useWindowResize'
import { useAutoplay } from '@/ui-kit/carousel/useAutoplay'
import { getNextSlideIndexOffset } from '@/ui-kit/swiper/controls/navigationButtons'
import type { VSwiperRef } from '@/ui-kit/swiper/swiperContext'

/** Moves a swiper of banners on, round and round, except while the pointer is over it. */
export function useBannerSwiper(group: MaybeRefOrGetter<BannerGroup>, swiper: Readonly<Ref<VSwiperRef | null>>) {
  const isMouseOver = ref(false)

  function moveOn(): void {
    const row = swiper.value
    if (!row) return
    const count = toValue(group).banners.length
    const active = row.getActiveSlideIndex()
    // The last of several narrow slides never becomes the active one.
    const isAtEnd = active >= count - 1 || row.getStrictVisibleSlideIndexes().includes(count - 1)
    if (isAtEnd) row.slideToSlide(0, { smooth: true })
    else row.slideToNextSlide(getNextSlideIndexOffset(active, count))
  }

  useAutoplay(() => (isMouseOver.value ? 0 : (toValue(group).autoplayDelay ?? 0)), moveOn)
  useWindowResize(({ deltaX }) => {
    if (deltaX) swiper.value?.slideToSlide(swiper.value.getActiveSlideIndex())
  })

  return {
    isMouseOver,
    onMouseEnter: () => (isMouseOver.value = true),
    onMouseLeave: () => (isMouseOver.value = false),
  }
}
