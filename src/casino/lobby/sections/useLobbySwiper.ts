/*
 * Drives a lobby swiper: cuts the records into slides, decides which slides are filled, and tells
 * when a further page is due. The layout from useLobbyGrid and the measured width give the
 * columns, these give the tiles per slide, and from that follow the slides. The swiper reports
 * which slides are visible, and this moves the range of filled ones and may ask for the next page.
 * A change of width recomputes the chain and then restores the place.
 */
import { computed, type EmitFn, nextTick, type Ref, ref, shallowRef } from 'vue'
import { LobbyItemType } from '@/api/enums/casino'
import { isEgsPromotion } from '@/casino/lobby/data/lobbyItems'
import { usePromotionViews } from '@/casino/lobby/promotions/usePromotionViews'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { onComponentActivated } from '@/kernel/lifecycle/activity'
import { useWindowResize } from '@/kernel/observers/useWindowResize'
import type { VSwiperRef } from '@/ui-kit/swiper/swiperContext'
import type { SwiperScrollEvent } from '@/ui-kit/swiper/swiperProps'
import { LAYOUT_SHAPES } from './gridLayouts'
import type { LobbySwiperProps, LobbyTilesEvents } from './sectionProps'
import { getColumnCount, getSlidesLimit, toSlides } from './swiperSlides'
import { useLobbyGrid } from './useLobbyGrid'

export type LobbySwiperEvents = LobbyTilesEvents & {
  'swiper-scroll': [state: SwiperScrollEvent]
  'retry-page': []
}

/** In a wide window the application keeps to a column. */
function getAppWidth(): number {
  // Without the property parseFloat gives NaN, which becomes Infinity here, so the window's width
  // stands.
  const column = Number.parseFloat(getComputedStyle(document.documentElement).getPropertyValue('--AppWidth'))
  return Math.min(window.innerWidth, column || Infinity)
}

export function useLobbySwiper(
  props: LobbySwiperProps,
  emit: EmitFn<LobbySwiperEvents>,
  swiper: Readonly<Ref<VSwiperRef | null>>,
) {
  const grid = useLobbyGrid(props)
  const shape = computed(() => LAYOUT_SHAPES[grid.gridType.value])
  const width = ref(getAppWidth())
  // Turns true once and stays so, which raises the limit from 10 slides to 1000.
  const wasNear = ref(false)
  const columns = computed(() => getColumnCount(props, !!shape.value.isSquare, width.value))
  // Missing or zero rows count as one, since toSlides divides by this size. Two rows of three
  // columns make 6 tiles a slide.
  const gridSize = computed(() => (props.rowsNumber || 1) * columns.value)
  const swiperItems = computed(() => toSlides(props.items ?? [], gridSize.value, getSlidesLimit(wasNear.value)))
  // Compares with the final limit and not the current one, or a swiper cut to its first 10 slides
  // would pass for full.
  const isAtLimit = computed(() => swiperItems.value.length >= getSlidesLimit(true))

  const slidesInView = computed(() => (props.isSwiperBlock ? 1 : Math.ceil(100 / shape.value.slideWidth)))
  const firstInView = shallowRef(0)

  /** Only the slides in view, and as many to either side, hold tiles. The others keep just their width. */
  function isFilled(index: number): boolean {
    // If the list has become shorter, the old index may lie past its end; the clamp keeps the last
    // slides filled.
    const first = Math.min(firstInView.value, swiperItems.value.length)
    // With 3 slides in view from index 6, the slides 3 to 11 are filled. Prerendering fills them
    // all.
    return isPrerendering() || (index >= first - slidesInView.value && index < first + 2 * slidesInView.value)
  }

  async function keepPlace(): Promise<void> {
    const oldSize = gridSize.value
    // The old size and the active slide must be read before the width is set, because gridSize
    // changes with it at once.
    const active = swiper.value?.getActiveSlideIndex() ?? 0
    width.value = getAppWidth()
    // Goes by the number of tiles up to the end of the active slide. At index 2 with 6 tiles a
    // slide these are 18; with 4 a slide, 18 / 4 rounds down to 4, and the target is index 3.
    const target = Math.floor((oldSize * (active + 1)) / gridSize.value) - 1
    if (target === active) return
    // The slides of the new size must be in the DOM before the swiper can move to one.
    await nextTick()
    swiper.value?.slideToSlide(target)
  }

  function emitSwiperScroll(state: SwiperScrollEvent): void {
    if (!isAtLimit.value) emit('swiper-scroll', state)
  }

  function onVisibleSlidesChange(indexes: number[]): void {
    const [activeSlide] = indexes
    const row = swiper.value?.$el.querySelector<HTMLElement>('.swiper__wrapper')
    // A parked swiper has no slide in view.
    if (activeSlide === undefined || !row) return
    firstInView.value = activeSlide
    // A row that is too short to scroll would show the skeleton of its next page for ever.
    const { scrollLeft, offsetWidth, scrollWidth } = row
    // The index after the last slide is the place of the further page, so seeing it asks for that
    // page without any scroll.
    if (indexes.includes(swiperItems.value.length))
      emitSwiperScroll({ scrollLeft, offsetWidth, scrollWidth, activeSlide })
  }

  onComponentActivated(() => (width.value = getAppWidth()))
  // A change of height alone is ignored, as the columns depend on the width.
  useWindowResize(({ deltaX }) => void (deltaX && keepPlace()))

  // A function, so that each call reads the current slides and not those of the setup.
  const getPromotionSlides = () =>
    swiperItems.value.map((slide) => slide.filter((item) => isEgsPromotion(item, props.lobbyItemType)))

  // The sight callback fires once, 100 pixels before the swiper comes into view. Whether slides
  // are tracked as promotions is settled at setup, by the item type of that moment.
  return {
    ...grid,
    gridSize,
    swiperItems,
    isFilled,
    hasNextSlide: computed(() => !!props.hasNext && !isAtLimit.value),
    style: computed(() => ({ '--Columns': columns.value, '--SlideWidth': `${shape.value.slideWidth}%` })),
    sight: { callback: () => (wasNear.value = true), rootMargin: '100px 100px 100px 100px', once: true },
    getSlideRef:
      props.lobbyItemType === LobbyItemType.PROMOTIONS ? usePromotionViews(getPromotionSlides) : () => undefined,
    onVisibleSlidesChange,
    emitSwiperScroll,
  }
}
