/*
 * Holds the state behind two ways of changing a digit: a reel that moves along a long track, and a
 * leaf that flips. Each watches its digit and finishes the change with a timer, which the next
 * change cancels.
 */
import { ref, watch } from 'vue'
import { Timer } from '@/kernel/time/Timer'

const DIGITS_IN_ROUND = 10
const MIN_SAFE_CELL = 20
const REWIND_CELLS = 20
const REWIND_DELAY_MS = 360
const FLIP_MS = 340

/** The reel's fifty cells, one a line. */
export const REEL_TRACK = Array.from({ length: 50 }, (_, cell) => cell % DIGITS_IN_ROUND).join('\n')

/** A reel only rolls through falling digits. */
export const getRollSteps = (from: number, to: number) => (to < from ? from - to : from + DIGITS_IN_ROUND - to)

export function useAdventMapReelDigit(props: { digit: number }) {
  const cellIndex = ref(MIN_SAFE_CELL + props.digit)
  const isAnimated = ref(false)

  // To the same digit further down, unseen, so that the track never runs out.
  function rewind() {
    // The animation goes off together with the move. Twenty cells are two whole rounds, so cell 15
    // and cell 35 both show 5.
    isAnimated.value = false
    cellIndex.value += REWIND_CELLS
  }

  watch(
    () => props.digit,
    (digit, previous, onCleanup) => {
      isAnimated.value = true
      // From 0 to 9 is 1 step and from 9 to 5 is 4, each towards lower cells.
      cellIndex.value -= getRollSteps(previous, digit)
      // A change that cancels a pending rewind lands lower still, so it passes this check and
      // schedules its own.
      if (cellIndex.value >= MIN_SAFE_CELL) return
      const timer = Timer.setTimeout(rewind, REWIND_DELAY_MS)
      onCleanup(() => Timer.clearTimeout(timer))
    },
  )

  return { cellIndex, isAnimated }
}

export function useAdventMapFlipDigit(props: { digit: number }) {
  const topDigit = ref(props.digit)
  const bottomDigit = ref(props.digit)
  const previousDigit = ref(props.digit)
  const flipId = ref(0)
  const isFlipping = ref(false)

  watch(
    () => props.digit,
    (digit, previous, onCleanup) => {
      previousDigit.value = previous
      topDigit.value = digit
      flipId.value += 1
      isFlipping.value = true
      // Until the flip ends the bottom half keeps its old digit.
      const timer = Timer.setTimeout(() => {
        bottomDigit.value = digit
        isFlipping.value = false
      }, FLIP_MS)
      onCleanup(() => Timer.clearTimeout(timer))
    },
  )

  return { topDigit, bottomDigit, previousDigit, flipId, isFlipping }
}
