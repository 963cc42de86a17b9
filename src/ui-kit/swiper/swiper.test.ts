/*
 * Checks the swiper through its mounted component, and the arrow and point arithmetic by direct
 * calls. `mountRow` builds a row with fixed measurements, fires a scroll so that the state is
 * computed from them, and hands back the navigation that a descendant injects. Moves are judged by
 * the offset passed to a mocked `scrollTo`, so the row itself stays where it was put.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { h, ref } from 'vue'
import { getNextSlideIndexOffset, getPreviousSlideIndexOffset } from './controls/navigationButtons'
import { getCurrentPoint } from './controls/pointSelection'
import type { VSwiperProps } from './swiperProps'
import { useSwiperNavigation } from './useSwiperNavigation'
import VSwiperCss from './VSwiperCss.vue'
import VSwiperSlide from './VSwiperSlide.vue'

// Gives back the real `innerWidth` after the arrow test, which would otherwise leak into later
// tests.
afterEach(() => vi.unstubAllGlobals())

type Navigation = ReturnType<typeof useSwiperNavigation>

/** Six slides of 100 pixels in a view of 250. */
async function mountRow(scrollLeft: number, props: VSwiperProps = {}) {
  const count = ref(6)
  const found: Navigation[] = []
  // Injection works only during the setup of a descendant, so this control, which draws nothing,
  // captures the navigation there.
  const Control = { setup: () => (found.push(useSwiperNavigation()), () => null) }
  const swiper = mount(VSwiperCss, {
    props,
    slots: {
      default: () => Array.from({ length: count.value }, (_, key) => h(VSwiperSlide, { key })),
      'pagination-footer': () => h(Control),
    },
  })
  const row = swiper.get('.swiper__wrapper')
  // Defines the values on the element itself, where they hide the inherited layout properties.
  // They are not writable, so a test chooses its scroll position once, through `mountRow`.
  const setBox = (element: Element, box: object) =>
    Object.entries(box).forEach(([name, value]) => Object.defineProperty(element, name, { value }))
  const scrollTo = vi.fn<(options: ScrollToOptions) => void>()
  // The content is 600 wide and the view 250, so the end of the row lies at a scroll position of
  // 350.
  setBox(row.element, { scrollLeft, offsetWidth: 250, scrollWidth: 600, scrollTo })
  swiper
    .findAll('.swiper-slide')
    .forEach(({ element }, index) => setBox(element, { offsetLeft: index * 100, offsetWidth: 100 }))
  // The elements get their boxes only after mounting, so whatever was computed before that has to
  // be computed again.
  await row.trigger('scroll')
  await flushPromises()
  const [navigation] = found
  if (!navigation) throw new Error('The control was not mounted')
  // Yields undefined when nothing has scrolled the row, which is how the missing slide is
  // recognised.
  return { swiper, row, count, navigation, getTarget: () => scrollTo.mock.lastCall?.[0].left }
}

// At 50 with a rate of 0.5, slide 0 counts up to 0 + 100 * 0.5 = 50, which is not past 50, so
// slide 1 is the first visible one. At 349.6 only 0.4 is left to the end, less than the tolerance
// of 1, so the last slide is active.
test.each([
  { at: 0, rate: undefined, active: 0, visible: [0, 1, 2], back: false, forward: true },
  { at: 60, rate: undefined, active: 0, visible: [0, 1, 2, 3], back: true, forward: true },
  { at: 50, rate: 0.5, active: 1, visible: [1, 2], back: true, forward: true },
  { at: 349.6, rate: undefined, active: 5, visible: [3, 4, 5], back: true, forward: false },
])('at $at with rate $rate slide $active is active', async ({ at, rate, active, visible, back, forward }) => {
  const { swiper, row, navigation } = await mountRow(at, { slideVisibilityRate: rate })
  // A second scroll at the same position must not report the visible slides again, hence the
  // single emission expected below.
  await row.trigger('scroll')
  expect(swiper.vm.getActiveSlideIndex()).toBe(active)
  expect(swiper.emitted('visible-slides-change')).toEqual([[visible]])
  expect(navigation.swiperState?.isPreviousButtonAllowed.value).toBe(back)
  expect(navigation.swiperState?.isNextButtonAllowed.value).toBe(forward)
})

// Centring slide 3 leaves (250 - 100) / 2 = 75 on its left, so 300 becomes 225. The next page from
// 50 starts at slide 2, whose right edge at 300 meets the end of the view. The previous page from
// 350 looks for the point 100, which slide 1 is the first to reach beyond.
test.each<[string, number, (navigation: Navigation) => void, number | undefined]>([
  ['centring a slide', 0, (go) => go.slideToSlide(3, { isCentered: true }), 225],
  ['centring the first slide', 90, (go) => go.slideToSlide(0, { isCentered: true }), 0],
  ['a missing slide', 0, (go) => go.slideToSlide(6), undefined],
  ['a step past the end', 300, (go) => go.slideToNextSlide(4), 500],
  ['a step past the start', 100, (go) => go.slideToPreviousSlide(2), 0],
  ['the next page', 50, (go) => go.slideToNextVisibleSlide(), 200],
  ['the previous page', 350, (go) => go.slideToPreviousVisibleSlide(), 100],
  ['the previous page near the start', 40, (go) => go.slideToPreviousVisibleSlide(), 0],
])('%s from %d', async (_name, from, move, target) => {
  const { navigation, getTarget } = await mountRow(from)
  move(navigation)
  expect(getTarget()).toBe(target)
})

test('slides are counted as they come and go', async () => {
  const { swiper, count } = await mountRow(0)
  expect(swiper.vm.getNumberOfSlides()).toBe(6)
  count.value = 2
  await flushPromises()
  expect(swiper.vm.getNumberOfSlides()).toBe(2)
})

// Holding on 2 leaves two points for the last two slides: slides 2 to 7 share point 2, then 8 and
// 9 take points 3 and 4.
test.each([
  { holdOn: 2, points: [0, 1, 2, 2, 2, 2, 2, 2, 3, 4] },
  { holdOn: undefined, points: [0, 1, 2, 3, 4, 4, 4, 4, 4, 4] },
])('five points stand for ten slides, holding on $holdOn', ({ holdOn, points }) => {
  expect(points.map((_, active) => getCurrentPoint({ total: 10, active, cap: 5, holdOn }))).toEqual(points)
})

// `findIndex` gives -1 where no slide takes a double step, as on a narrow window.
test.each([
  { width: 390, forward: -1, back: -1 },
  { width: 1100, forward: 6, back: 0 },
  { width: 1280, forward: 5, back: 7 },
])('at $width px the banner arrows step twice from slides $forward and $back of eight', ({ width, forward, back }) => {
  vi.stubGlobal('innerWidth', width)
  const slides = [0, 1, 2, 3, 4, 5, 6, 7]
  expect(slides.findIndex((active) => getNextSlideIndexOffset(active, 8) === 2)).toBe(forward)
  expect(slides.findIndex((active) => getPreviousSlideIndexOffset(active, 8) === 2)).toBe(back)
})
