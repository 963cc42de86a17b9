/*
 * Feeds scroll positions through the events bus and checks after each one whether the page counts
 * as scrolled down.
 */
import { expect, test } from 'vitest'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { setUpApp } from '@testing/setUpApp'
import { useIsScrolledDown } from './useScrollStore'

test('scrolling down counts from the second report on, and at the bottom', async () => {
  await setUpApp()
  const bus = useEventsBus()
  bus.initialize()
  const isScrolledDown = useIsScrolledDown()

  // The first report has nothing to compare with. 1200 plus the height of 800 reaches the bottom
  // at 2000, and 1100 is upward again.
  const seen = [100, 200, 150, 0, 1200, 1250, 1100].map((scrollTop) => {
    bus.emit(BusEvent.LAYOUT_CONTENT_SCROLL, { scrollTop, offsetHeight: 800, scrollHeight: 2000 })
    return isScrolledDown.value
  })
  expect(seen).toEqual([false, true, false, false, true, true, false])
})
