/*
 * Turns the changes of one digit into an offset along a reel, with flags for the transition and
 * the blur. A change of `amount` leads to `rollTo`, which first brings an offset from the second
 * cycle back to the first and then adds the forward distance. A newer change or the unmount makes
 * a waiting roll give up.
 */
import { nextTick, onBeforeUnmount, ref, watch } from 'vue'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { Timer } from '@/kernel/time/Timer'

export const MOTION_BLUR_MS = 420

/** A reel holds the ten digits twice, so that it can always roll forward. */
export function useJackpotAnimation(props: { amount: number; hasMotionBlur?: boolean }, beginBlur: () => void) {
  const offset = ref(props.amount)
  const isAnimated = ref(false)
  const isBlurred = ref(false)
  const latest = createLatestGuard()
  let blurEnd = 0

  /** Jumps to the same digit in the first cycle. */
  function rewind(): void {
    isAnimated.value = false
    offset.value %= 10
  }

  function blur(): void {
    if (!props.hasMotionBlur || matchMedia('(prefers-reduced-motion: reduce)').matches) return
    isBlurred.value = true
    beginBlur()
    Timer.clearTimeout(blurEnd)
    blurEnd = Timer.setTimeout(() => (isBlurred.value = false), MOTION_BLUR_MS)
  }

  async function rollTo(digit: number): Promise<void> {
    const isLatest = latest.start()
    if (offset.value >= 10) {
      rewind()
      // The jump has to be painted without a transition first. In one update with the roll, going
      // from 12 to 5 would run backwards.
      await nextTick()
      await nextAnimationFrame()
    }
    // From 7 to 2 it is (2 - 7 + 10) % 10 = 5, which leads to the offset 12.
    const distance = (digit - offset.value + 10) % 10
    if (!isLatest() || !distance) return
    isAnimated.value = true
    offset.value += distance
    blur()
  }

  watch(() => props.amount, rollTo)
  onBeforeUnmount(() => {
    latest.cancel()
    Timer.clearTimeout(blurEnd)
  })

  return { offset, isAnimated, isBlurred, rewind }
}
