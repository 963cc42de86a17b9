/*
 * Lays out the scrolling map, places the gifts on it and decides which strips load first. A layout
 * pass picks the mode, waits for the DOM, takes the area's width as the scale and measures the
 * road; the computed values for the template follow from those refs. The first pass with a visible
 * area also jumps to today and starts the strips. Later passes come debounced from the resize
 * observer, and a change of days measures again without waiting for a resize.
 */
import { computed, nextTick, ref, shallowRef, useTemplateRef, watch } from 'vue'
import { selectDensityImage } from '@/gamification/games/advent/assets/densityImages'
import type { AdventMapLayout } from '@/gamification/games/advent/assets/mapAssets'
import {
  getAdventMapGiftPoints,
  getAdventMapGiftRect,
  getStripRenderRect,
  intersects,
  MAP_BLEED,
  type Point,
} from '@/gamification/games/advent/assets/mapGeometry'
import { AdventMapMode, detectAdventMapMode } from '@/gamification/games/advent/assets/mapMode'
import { useAdventMapAssets } from '@/gamification/games/advent/assets/useAdventMapAssets'
import { useDebounce } from '@/kernel/async/useDebounce'
import { getPixelRatio } from '@/kernel/dom/measurements'
import { useLifecycleResizeObserver } from '@/kernel/observers/resizeObservers'
import { useAdventMapStripsLoader } from './useAdventMapStripsLoader'
import { useAdventMapTodayVisibility } from './useAdventMapTodayVisibility'

export interface AdventMapCanvasProps {
  /** How many gifts lie on the road. */
  totalDays: number
  /** Counted from 1; 0 when no day is today. */
  todayDay: number
}

/** What the canvas tells the content of its slots. */
export interface AdventMapSlotProps {
  /** One a day, in map units. */
  points: readonly Point[]
  /** Counted from 1; 0 when no day is today. */
  todayDay: number
  /** Which layout is drawn. */
  mode: AdventMapMode
  /** The map's measures. */
  layout: AdventMapLayout
  /** Pixels per map unit. */
  scale: number
}

/** What its owner may ask of the canvas. */
export interface AdventMapCanvasHandle {
  scrollToDay(day: number): void
  isMapFullyVisible(): boolean
  isDesktopMode(): boolean
}

/**
 * Shares of the area's height: the first jump puts today in the middle, a requested scroll puts
 * the day nearer the top.
 */
const INITIAL_DAY_OFFSET_RATIO = 0.5
const SCROLL_TO_DAY_OFFSET_RATIO = 0.3
const RESIZE_DEBOUNCE_MS = 250

export function useAdventMapCanvas(props: AdventMapCanvasProps, onTodayVisibility: (isVisible: boolean) => void) {
  const scrollArea = useTemplateRef<HTMLElement>('scrollArea')
  const roadPath = useTemplateRef<SVGPathElement>('roadPath')
  const { mapAssets } = useAdventMapAssets()
  const { stripStates, startLoading, onStripSettled } = useAdventMapStripsLoader()

  const pixelRatio = getPixelRatio() ?? 1
  const mode = ref(detectAdventMapMode())
  const mapWidth = ref(0)
  // Shallow, because the array is replaced as a whole and its points are not changed in place.
  const points = shallowRef<Point[]>([])
  // Stays false until the area has had a width and a height, and never goes back.
  let isLaidOut = false

  const layout = computed(() => mapAssets.value[mode.value] ?? mapAssets.value.mobile)
  // Zero until the first measurement. An area 375 pixels wide over a map of 1500 units gives 0.25.
  const scale = computed(() => mapWidth.value / layout.value.width)
  const isDesktopMode = () => mode.value === AdventMapMode.DESKTOP

  const renderedStrips = computed(() => {
    const { strips, stripSeamOverlap } = layout.value
    return strips.map((strip, index) => ({
      key: `${mode.value}-${index}`,
      href: selectDensityImage(strip.images, pixelRatio),
      placeholder: strip.placeholder,
      rect: getStripRenderRect(strip, strips, stripSeamOverlap),
    }))
  })

  // Unless the layout has fixed points, this needs the path element in the DOM; without it the
  // result is an empty list.
  function measurePoints() {
    points.value = getAdventMapGiftPoints(props.totalDays, layout.value.giftPoints, roadPath.value)
  }

  /** The scroll position at which a day stands at this share of the area's height. */
  function getTop(area: HTMLElement, day: number, ratio: number): number | undefined {
    // Days count from 1, so day 0 reads index -1 and gives undefined, as does a day beyond the
    // last gift.
    const point = points.value[day - 1]
    // At scale 0.25, a point at 4000 in an area 600 high gives 1000 - 300 = 700 for the ratio 0.5
    // and 820 for 0.3. Gifts near the top would give a negative position, hence the floor of 0.
    return point && Math.max(0, point.y * scale.value - area.clientHeight * ratio)
  }

  // Without a day for today the map goes to its top.
  function jumpToToday(area: HTMLElement) {
    area.scrollTo({ left: 0, top: getTop(area, props.todayDay, INITIAL_DAY_OFFSET_RATIO) ?? 0, behavior: 'instant' })
  }

  function scrollToDay(day: number) {
    const area = scrollArea.value
    const top = area ? getTop(area, day, SCROLL_TO_DAY_OFFSET_RATIO) : undefined
    if (top !== undefined) area?.scrollTo({ left: 0, top, behavior: 'smooth' })
  }

  // Pixels are divided by the scale to compare them with the strips in map units. At scale 0.25,
  // an area 600 high scrolled to 700 shows 2800 to 5200, which touches the strips with index 1, 2
  // and 3. The scale must not be 0 here.
  function loadStrips({ scrollTop, clientHeight }: HTMLElement) {
    const inSight = { x: 0, y: scrollTop / scale.value, width: layout.value.width, height: clientHeight / scale.value }
    const visible = renderedStrips.value.flatMap(({ rect }, index) => (intersects(rect, inSight) ? [index] : []))
    startLoading(renderedStrips.value.length, visible)
  }

  async function layOut() {
    const before = { mode: mode.value, width: mapWidth.value }
    mode.value = detectAdventMapMode()
    // The road is measured from the drawn path, so the new mode has to reach the DOM before the
    // measuring below.
    await nextTick()
    const area = scrollArea.value
    mapWidth.value = area?.clientWidth ?? 0
    measurePoints()
    // A hidden area ends the pass here. If none has succeeded yet, the next resize tries again at
    // once, without the debounce.
    if (!area?.clientWidth || !area.clientHeight) return

    const isFirst = !isLaidOut
    isLaidOut = true
    // A change of height alone keeps the visitor's scroll position; a new width or mode changes
    // the scale or layout, so the old position would show another place.
    if (isFirst || mode.value !== before.mode || mapWidth.value !== before.width) jumpToToday(area)
    // Follows the jump, since it reads the scroll position to find the strips in sight. Running it
    // again would reset the state of strips already loaded.
    if (isFirst) loadStrips(area)
  }

  const layOutLater = useDebounce(layOut, RESIZE_DEBOUNCE_MS)
  useLifecycleResizeObserver(scrollArea, () => void (isLaidOut ? layOutLater() : layOut()))
  useAdventMapTodayVisibility(scrollArea, useTemplateRef<Element>('todayAnchor'), onTodayVisibility)

  // Runs after the DOM update, because the measuring reads the path element.
  watch(
    [() => props.totalDays, () => props.todayDay],
    () => {
      measurePoints()
      if (isLaidOut && scrollArea.value) jumpToToday(scrollArea.value)
    },
    { flush: 'post' },
  )

  const handle: AdventMapCanvasHandle = {
    scrollToDay,
    isDesktopMode,
    // Always false in mobile mode, even if the map would fit.
    isMapFullyVisible: () =>
      isDesktopMode() && layout.value.height * scale.value <= (scrollArea.value?.clientHeight ?? 0),
  }

  return {
    layout,
    renderedStrips,
    stripStates,
    onStripSettled,
    handle,
    fillRect: computed(() => {
      // Reaches 3 units past each edge: a map of 1500 by 9700 is filled from -3 with 1506 by 9706.
      const { width, height } = layout.value
      return { x: -MAP_BLEED, y: -MAP_BLEED, width: width + 2 * MAP_BLEED, height: height + 2 * MAP_BLEED }
    }),
    todayAnchorRect: computed(() => {
      const point = points.value[props.todayDay - 1]
      return point && getAdventMapGiftRect(point, layout.value.giftBox)
    }),
    slotProps: computed((): AdventMapSlotProps => ({
      points: points.value,
      todayDay: props.todayDay,
      mode: mode.value,
      layout: layout.value,
      scale: scale.value,
    })),
  }
}
