/*
 * Covers the two top bars: the transparent one, which forces the status bar colour while its page
 * is active, and the plain one with its back button. The first test takes a kept-alive page
 * through showing, scrolling, parking and unmounting, and compares every forced value in order.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { useThemeStore } from '@/stores/theme/useThemeStore'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpApp } from '@testing/setUpApp'
import { useTransparentSmartTopBar } from './useTransparentSmartTopBar'
import VTopBar from './VTopBar.vue'

beforeEach(async () => void (await setUpApp()))
afterEach(() => void vi.useRealTimers())

test.each([
  { hasOverlay: true, forced: [true, false, true, false] },
  { hasOverlay: false, forced: [] },
])('with overlay $hasOverlay, showing, scrolling and leaving force the status bar: $forced', async (row) => {
  const setColor = vi.spyOn(useThemeStore(), 'setCustomStatusbarColor').mockReturnValue()
  const bus = useEventsBus()
  bus.initialize()
  vi.useFakeTimers()
  const { result, park, unmount } = mountKeptAlive(() => useTransparentSmartTopBar(row.hasOverlay))
  // The colour is set only after a tick and an animation frame; this lets the first `true` land
  // before the scrolling starts.
  await vi.advanceTimersByTimeAsync(100)

  // Scrolling to 10 forces `false`, and returning to 0 forces `true` again.
  for (const scrollTop of [10, 0]) {
    bus.emit(BusEvent.LAYOUT_CONTENT_SCROLL, { scrollTop, offsetHeight: 800, scrollHeight: 2000 })
    expect(result.isScrolled.value).toBe(scrollTop > 0)
  }
  await park()
  // Dropping a parked page must not undo what the page now shown has forced.
  unmount()
  // Gives a late call from the unmounting time to show up as a fifth value.
  await vi.advanceTimersByTimeAsync(100)

  expect(setColor.mock.calls.flat()).toEqual(row.forced)
})

test('the back button is reached by the keyboard, and as a link it only emits', async () => {
  const bar = mount(VTopBar)
  await bar.get('span[tabindex="0"]').trigger('keydown', { key: 'Enter' })
  await bar.setProps({ prefixHref: '#/promotions' })
  // It must be cancelable, or `defaultPrevented` would stay false whatever the handler does.
  const click = new MouseEvent('click', { cancelable: true })
  bar.get('a').element.dispatchEvent(click)

  expect(bar.emitted('click-prefix')).toHaveLength(2)
  expect(click.defaultPrevented).toBe(true)
})
