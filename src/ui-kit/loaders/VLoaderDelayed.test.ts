/*
 * Checks on a fake clock that a delayed loader stays empty until its wait is over, and that
 * unmounting it early clears its timer. The wait comes from the prop, then the provided setting,
 * then the built-in default.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { h, nextTick } from 'vue'
import { provideComponentSettings } from './componentSettings'
import VLoaderDelayed from './VLoaderDelayed.vue'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test.each([
  { setting: undefined, delay: undefined, waits: 500 },
  { setting: 300, delay: undefined, waits: 300 },
  { setting: 300, delay: 0, waits: 0 },
])('with the setting $setting and the delay $delay it shows after $waits ms', async ({ setting, delay, waits }) => {
  const page = mount({
    setup() {
      if (setting) provideComponentSettings({ defaultLoaderDelayInMs: () => setting })
      return () => h(VLoaderDelayed, { delay, title: 'Loading' })
    },
  })
  const mountedAt = Date.now()
  await nextTick()
  expect(page.text()).toBe('')

  // The clock jumps to the next timer and moves `Date` along, so the elapsed time is the chosen
  // wait; a delay of 0 still goes through a timer.
  await vi.advanceTimersToNextTimerAsync()
  expect(page.text()).toBe('Loading')
  expect(Date.now() - mountedAt).toBe(waits)
})

test('a loader unmounted early leaves no timer', () => {
  const loader = mount(VLoaderDelayed)
  const pending = vi.getTimerCount()
  loader.unmount()
  expect(vi.getTimerCount()).toBe(pending - 1)
})
