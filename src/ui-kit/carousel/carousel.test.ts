/*
 * Mounts the fade carousel with real slides and compares the indexes it emits with the expected
 * ones; the points window is checked as a plain function. Time is faked, so autoplay periods and
 * swipe speeds pass only when a test moves the clock. The slide count is a ref read inside the
 * slot, which lets a test add or remove slides after mounting.
 */
import { enableAutoUnmount, mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { h, nextTick, ref } from 'vue'
import { getPointsWindow } from './getPointsWindow'
import type { VFadeCarouselProps } from './useVFadeCarousel'
import VFadeCarousel from './VFadeCarousel.vue'
import VFadeCarouselSlide from './VFadeCarouselSlide.vue'

enableAutoUnmount(afterEach)
beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

function mountCarousel(slides: number, props: VFadeCarouselProps = {}) {
  const count = ref(slides)
  const carousel = mount(VFadeCarousel, {
    props,
    slots: {
      default: () =>
        Array.from({ length: count.value }, (_, key) => h(VFadeCarouselSlide, { key, currentSlideIndex: key })),
    },
  })
  return {
    carousel,
    count,
    holder: carousel.get('.swiper'),
    getChanges: () => carousel.emitted('slide-changed')?.flat() ?? [],
  }
}

test('an index out of range is ignored, and the active one is clamped when slides go', async () => {
  const { carousel, count, getChanges } = mountCarousel(4)
  // Only 3 gets through: 4 and -1 lie outside 0 to 3, 1.5 is not whole, and 0 is already active.
  for (const index of [4, -1, 1.5, 0, 3]) carousel.vm.moveToSlide(index)
  count.value = 2
  await nextTick()
  // The clamp from 3 to 1 happens in the update hook and changes state again, so a further render
  // must finish before the active class is checked.
  await nextTick()
  expect(getChanges()).toEqual([3, 1])
  expect(carousel.findAll('.fade-carousel-slide--active')).toHaveLength(1)
})

test('nothing moves without slides, and the first index waits for them', async () => {
  const { count, getChanges } = mountCarousel(0, { autoplayTimeout: 1000, initSlideIndex: 1 })
  // Autoplay ticks three times here, but a move among 0 slides does nothing. Index 1 survives, and
  // the first tick after the slides arrive goes to 2.
  vi.advanceTimersByTime(3000)
  count.value = 3
  await nextTick()
  vi.advanceTimersByTime(1000)
  expect(getChanges()).toEqual([2])
})

test('autoplay waits under the pointer and while the app is paused, then runs a full period', async () => {
  const { carousel, holder, getChanges } = mountCarousel(2, { autoplayTimeout: 1000 })
  await holder.trigger('pointerenter')
  vi.advanceTimersByTime(2500)
  await holder.trigger('pointerleave')
  // One millisecond short of a fresh period, so the pause falls just before a move would come.
  vi.advanceTimersByTime(999)
  document.dispatchEvent(new Event('pause'))
  vi.advanceTimersByTime(2500)
  expect(getChanges()).toEqual([])

  document.dispatchEvent(new Event('resume'))
  vi.advanceTimersByTime(2000)
  expect(getChanges()).toEqual([1, 0])
  carousel.unmount()
  expect(vi.getTimerCount()).toBe(0)
})

// The slow case sits on the limit: 50 pixels in 1000 ms is 0.05 a millisecond, and the speed must
// exceed that. The short one is fast enough, at 9 pixels in 10 ms, so it has to fail on distance.
test.each([
  { name: 'to the left', x: -80, y: 0, ms: 100, changes: [1] },
  { name: 'to the right', x: 80, y: 20, ms: 100, changes: [2] },
  { name: 'mostly down', x: -40, y: 60, ms: 100, changes: [] },
  { name: 'too slow', x: -50, y: 0, ms: 1000, changes: [] },
  { name: 'too short', x: -9, y: 0, ms: 10, changes: [] },
])('a swipe $name gives $changes', async ({ x, y, ms, changes }) => {
  const { holder, getChanges } = mountCarousel(3)
  await holder.trigger('mousedown', { clientX: 100, clientY: 100 })
  vi.advanceTimersByTime(ms)
  await holder.trigger('mousemove', { clientX: 100 + x, clientY: 100 + y })
  await holder.trigger('mouseup')
  expect(getChanges()).toEqual(changes)
})

test('a drag that leaves the carousel, so that no click ends it, does not stop autoplay for good', async () => {
  const { holder, getChanges } = mountCarousel(3, { autoplayTimeout: 1000 })
  await holder.trigger('mousedown', { clientX: 100, clientY: 0 })
  await holder.trigger('mousemove', { clientX: 0, clientY: 0 })
  await holder.trigger('mouseleave')
  // The drag itself moved to 1. Autoplay reaches 2 only if the drag flag was cleared on leaving.
  vi.advanceTimersByTime(1000)
  expect(getChanges()).toEqual([1, 2])
})

// A star marks the active point and "s" a small one.
test.each([
  { active: 5, count: 10, max: 4, points: '3s 4 5* 6s' },
  { active: 1, count: 10, max: 4, points: '1* 2 3 4s' },
  { active: 10, count: 10, max: 4, points: '7s 8 9 10*' },
  { active: 5, count: 10, max: 3, points: '4 5* 6' },
  { active: 1, count: 1, max: 4, points: '' },
])('slide $active of $count has the points "$points"', ({ active, count, max, points }) => {
  const drawn = getPointsWindow(active, count, max).map(
    ({ index, isActive, isSmall }) => `${index}${isActive ? '*' : ''}${isSmall ? 's' : ''}`,
  )
  expect(drawn.join(' ')).toBe(points)
})
