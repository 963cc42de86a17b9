import { onBeforeUnmount, onMounted, ref, watch } from 'vue'
import { randomInRange } from '@/kernel/values/random'
import { AmountAnimator, type NumberRange } from './AmountAnimator'

export interface AmountClimbProps {
  /** The real amount. */
  amount: number
  /** The milliseconds of one climb; 0 leaves the amount standing. */
  duration?: number
  /** The milliseconds between two jumps. */
  timeRange?: NumberRange
  /** The growth in a second. */
  stepRange?: NumberRange
  /** After each climb another starts at the real amount. */
  isInfinite?: boolean
}

export interface AmountAnimatorProps extends AmountClimbProps {
  /** The climb rests. */
  isHidden?: boolean
}

/** The time over which a lobby lets a jackpot grow. */
export const JACKPOT_CLIMB_MS = 15_000
const TIME_RANGE = { min: 700, max: 1800 }
const STEP_RANGE = { min: 0.02, max: 0.07 }

/** Where the amount may be after `duration`. */
export function createFakeValue(duration: number, stepRange: NumberRange, base: number): number {
  return base + (duration / 1000) * randomInRange(stepRange.min, stepRange.max)
}

export function useVAmountAnimator(props: AmountAnimatorProps) {
  const animatedValue = ref(0)
  let animator: AmountAnimator | undefined

  function climb(): void {
    const { amount, duration = JACKPOT_CLIMB_MS, timeRange = TIME_RANGE, stepRange = STEP_RANGE } = props
    animator?.stop()
    animator = undefined
    if (!amount || duration <= 0) return

    animator = new AmountAnimator({
      duration,
      timeRange,
      values: { from: amount, to: createFakeValue(duration, stepRange, amount) },
      callback(value, isFinished) {
        animatedValue.value = value
        if (isFinished && props.isInfinite) climb()
      },
    })
    if (!props.isHidden) animator.start()
  }

  function restart(): void {
    animatedValue.value = props.amount
    climb()
  }

  onMounted(restart)
  watch(() => props.amount, restart)
  watch(
    () => props.isHidden,
    (isHidden) => (isHidden ? animator?.stop() : animator?.start()),
  )
  onBeforeUnmount(() => animator?.stop())

  return { animatedValue }
}
