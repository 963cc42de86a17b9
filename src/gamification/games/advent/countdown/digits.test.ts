/*
 * Drives both kinds of digit through two quick changes under fake timers and checks them just
 * before and just after their delays end.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { nextTick, reactive } from 'vue'
import { useAdventMapFlipDigit, useAdventMapReelDigit } from './digits'

test('the reel rolls on and rewinds unseen, and the leaf follows the last change', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const props = reactive({ digit: 0 })
  const reel = useAdventMapReelDigit(props)
  const flip = useAdventMapFlipDigit(props)

  for (const digit of [9, 5]) {
    props.digit = digit
    await nextTick()
    vi.advanceTimersByTime(300)
  }
  // From cell 20 the reel goes 1 step to 19 for the 9, then 4 to 15.
  expect([reel.cellIndex.value, reel.isAnimated.value, flip.bottomDigit.value]).toEqual([15, true, 0])
  vi.advanceTimersByTime(60)
  // The rewind adds 20.
  expect([reel.cellIndex.value, reel.isAnimated.value, flip.bottomDigit.value]).toEqual([35, false, 5])
})
