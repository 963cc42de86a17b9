/*
 * Flicks the wheel's pointer in time with the turn. While `isSpinning` is on, a loop of animation
 * frames reads the spinner's rendered angle and starts a flick whenever the sector has changed;
 * turning it off cancels the frame still due.
 */
import { type Ref, watch } from 'vue'
import { FULL_TURN } from '@/gamification/games/wheels/shared/wheelGeometry'

const TICK = [{ transform: 'rotate(-22deg)' }, { transform: 'rotate(0deg)' }]
const TICK_TIME = 160

type ElementRef = Readonly<Ref<HTMLElement | null>>

/** While the wheel turns, the pointer is flicked by each border that passes it. */
export function usePointerTick(
  spinner: ElementRef,
  pointer: ElementRef,
  isSpinning: Ref<boolean>,
  prizeSlice: Readonly<Ref<number>>,
): void {
  let lastSector = 0
  let frame = 0

  function step() {
    const matrix = spinner.value && /^matrix\(([^,]+),([^,]+)/.exec(getComputedStyle(spinner.value).transform)
    // Without an element or a 2D matrix the loop ends, and only the next spin starts it again.
    if (!matrix) return
    const degrees = Math.round((Math.atan2(Number(matrix[2]), Number(matrix[1])) * 180) / Math.PI)
    // `atan2` gives -180 to 180, so a full turn is added first: with sectors of 60 degrees, -90
    // becomes 270 and falls in sector 4.
    const sector = Math.floor(((degrees + FULL_TURN) % FULL_TURN) / prizeSlice.value)
    if (sector !== lastSector) pointer.value?.animate(TICK, { duration: TICK_TIME, easing: 'ease-out' })
    lastSector = sector
    frame = requestAnimationFrame(step)
  }

  watch(isSpinning, (isOn, _wasOn, onCleanup) => {
    if (!isOn) return
    frame = requestAnimationFrame(step)
    onCleanup(() => cancelAnimationFrame(frame))
  })
}
