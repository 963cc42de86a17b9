/*
 * Checks which touches on a game preview count as a swipe that closes it: a single finger that
 * moves down far enough, with the content at its top when the touch begins.
 */
import { expect, test, vi } from 'vitest'
import { setUpApp } from '@testing/setUpApp'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { useCasinoGamePreviewSwipeListener } from './useCasinoGamePreviewSwipeListener'
import { BusEvent } from '@/kernel/bus/BusEvent'

const touchesAt = (...places: number[]) => places.map((screenY) => ({ screenY }))
const touchEvent = (fields: object) => Object.assign(new TouchEvent('touch'), fields)

// From 100 to 181 is 81 pixels and closes, while 80 is still too short. The other two rows are
// long enough, but fail for a second finger and a scrolled start.
test.each([
  { from: [100], to: [181], closes: true },
  { from: [100], to: [180], closes: false },
  { from: [100, 100], to: [300], closes: false },
  { from: [100], to: [300], scrollTop: 40, closes: false },
])('a swipe %j', async ({ from, to, scrollTop = 0, closes }) => {
  await setUpApp()
  useEventsBus().initialize()
  vi.spyOn(document.documentElement, 'clientWidth', 'get').mockReturnValue(window.innerWidth)
  const onSwipe = vi.fn<() => void>()
  const { touchStart, touchEnd } = mountKeptAlive(() => useCasinoGamePreviewSwipeListener(onSwipe)).result
  const scrollTo = (top: number) =>
    useEventsBus().emit(BusEvent.LAYOUT_CONTENT_SCROLL, { scrollTop: top, offsetHeight: 800, scrollHeight: 2000 })

  scrollTo(scrollTop)
  touchStart(touchEvent({ touches: touchesAt(...from) }))
  // The content is back at its top before the finger lifts, so only the position at the start can
  // stop the last row.
  scrollTo(0)
  touchEnd(touchEvent({ changedTouches: touchesAt(...to) }))
  expect(onSwipe).toHaveBeenCalledTimes(closes ? 1 : 0)
})
