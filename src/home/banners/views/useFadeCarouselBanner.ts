/*
 * Holds the state behind a fading carousel: which slide is active, which ones are drawn, when the
 * next one may load its pictures, and when a banner counts as viewed. The carousel reports each
 * move through onSlideChanged, which restarts the preparation timer and passes the index on. The
 * sight callback feeds isInSight, and a view is reported from that together with the active slide.
 */
import { computed, type EmitFn, onBeforeUnmount, type Ref, ref, watch } from 'vue'
import { reportBannerView } from '@/home/banners/model/bannerActivity'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { Timer } from '@/kernel/time/Timer'
import { useAppRoute } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useHeaderOverlapRootMargin } from '@/stores/layout/useHeaderOverlapRootMargin'
import { PaginationLocation } from '@/ui-kit/carousel/carouselContext'
import { VIEW_VISIBILITY_THRESHOLD } from '@/ui-kit/swiper/tracking/createSlideVisibilityHandler'
import { type BannerViewEvents, type BannerViewProps, useAbstractBanner } from './useAbstractBanner'

/** The next slide's pictures start loading this long before autoplay brings it. */
const PREPARE_AHEAD_MS = 3000

/** The slides that are drawn: the shown one and its two neighbours. */
export function getReadySlides(count: number, active: number): Set<number> {
  // With 5 slides and 0 active, -1, 0 and 1 become 4, 0 and 1. Adding the count keeps the
  // remainder from going negative, and the set merges repeats when there are fewer than three
  // slides. An empty group is handled apart, as a remainder by 0 is NaN.
  return new Set(count === 0 ? [] : [active - 1, active, active + 1].map((index) => (index + count) % count))
}

export function useFadeCarouselBanner(
  props: BannerViewProps,
  emit: EmitFn<BannerViewEvents>,
  carousel: Readonly<Ref<{ moveToSlide(index: number): void } | null>>,
) {
  const route = useAppRoute()
  const { isLoggedIn } = useIsLoggedIn()
  const { rootMargin } = useHeaderOverlapRootMargin()
  const { banners, autoplayTimeout, getItemProps } = useAbstractBanner(props, emit)
  const activeSlideIndex = ref(0)
  // Starts at 0 so that the first slide is not hidden.
  const nextVisibleIndex = ref(0)
  const isInSight = ref(false)
  let preparation = 0

  function prepareNextSlide(): void {
    Timer.clearTimeout(preparation)
    preparation = Timer.setTimeout(
      () => {
        // On the last slide nothing is prepared; the index stays as it was.
        if (activeSlideIndex.value + 1 < banners.value.length) nextVisibleIndex.value = activeSlideIndex.value + 1
      },
      Math.max(1, autoplayTimeout.value - PREPARE_AHEAD_MS),
    )
  }

  function onSlideChanged(index: number): void {
    activeSlideIndex.value = index
    prepareNextSlide()
    emit('slide-changed', index)
  }

  prepareNextSlide()
  onBeforeUnmount(() => Timer.clearTimeout(preparation))

  watch([isLoggedIn, () => props.bannerGroup.name, () => banners.value.length, () => route.path], () =>
    carousel.value?.moveToSlide(0),
  )
  // Watches the id, not the banner object, so fresh data for the same banner is no new view. Out
  // of sight the value is false, so coming back reports the banner again.
  watch(
    () => isInSight.value && banners.value[activeSlideIndex.value]?.bannerId,
    (bannerId) => bannerId && reportBannerView(bannerId),
    { flush: 'post' },
  )

  return {
    banners,
    autoplayTimeout,
    getItemProps,
    activeSlideIndex,
    readySlides: computed(() => getReadySlides(banners.value.length, activeSlideIndex.value)),
    paginationLocation: computed(() =>
      banners.value.some(({ bannerVersion }) => bannerVersion === 'V3')
        ? PaginationLocation.RIGHT
        : PaginationLocation.CENTER,
    ),
    sight: computed(() => ({
      threshold: VIEW_VISIBILITY_THRESHOLD,
      rootMargin: rootMargin.value,
      callback: (isVisible: boolean) => (isInSight.value = isVisible),
    })),
    isSlideHidden: (index: number, wasShown: boolean) =>
      !isPrerendering() && !wasShown && index !== nextVisibleIndex.value,
    onSlideChanged,
  }
}
