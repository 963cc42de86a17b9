/*
 * Exercises the animation, the random step curve and the component-bound debounce on fake timers,
 * so that frames and delays pass without real waiting.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { defineComponent, h, KeepAlive, nextTick, ref } from 'vue'
import { RandomIntervals } from './RandomIntervals'
import { RequestAnimationFrame } from './RequestAnimationFrame'
import { useDebounce } from './useDebounce'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test.each([
  { stopsAt: Infinity, drawn: [25, 50, 75, 100] },
  { stopsAt: 50, drawn: [25, 50] },
])('an animation started twice and stopped at $stopsAt draws $drawn', ({ stopsAt, drawn }) => {
  const values: number[] = []
  const animation = new RequestAnimationFrame({
    duration: 64,
    timing: (progress) => progress * 100,
    draw(value) {
      values.push(value)
      if (value === stopsAt) animation.stop()
    },
  })
  animation.start()
  // The second start must be ignored, or values would be drawn twice. Frames 16 ms apart over 64
  // ms give 25, 50, 75 and 100.
  animation.start()
  vi.runAllTimers()
  expect(values).toEqual(drawn)
  expect(animation.animationId).toBe(0)
})

test('a step curve answers with the last cut point reached', () => {
  const curve = new RandomIntervals(30, 30, 100)
  // Steps of 30 out of 100 cut at 0.3, 0.6 and 0.9, so 0.59 is still at 0.3. A progress below
  // every point answers 1.
  expect([0, 0.3, 0.59, 1, -1].map((progress) => curve.query(progress))).toEqual([0, 0.3, 0.3, 0.9, 1])
  expect(new RandomIntervals(10, 100, 100).intervals).toEqual([0])
  expect(new RandomIntervals(0, 0, 100).intervals).toEqual([0])
})

test('a debounced function works only while its component is active', async () => {
  const search = vi.fn<(text: string) => void>()
  const isShown = ref(true)
  let type = (_text: string) => {}
  const Page = defineComponent(() => {
    type = useDebounce(search, 100)
    return () => null
  })
  const wrapper = mount(() => h(KeepAlive, null, [isShown.value ? h(Page) : null]))

  type('pending')
  // `KeepAlive` deactivates the page instead of unmounting it, which must cancel the pending call.
  isShown.value = false
  await nextTick()
  type('hidden')
  vi.runAllTimers()

  isShown.value = true
  await nextTick()
  type('a')
  type('ab')
  vi.runAllTimers()

  type('gone')
  wrapper.unmount()
  vi.runAllTimers()
  expect(search.mock.calls).toEqual([['ab']])
})
