import { onBeforeUnmount, ref, watch } from 'vue'
import { Timer } from '@/kernel/time/Timer'
import { FULL_TURN, getTargetRotation, type WheelGeometry } from './wheelGeometry'

/** The wheel stands this long before its result is told. */
const PAUSE = 1000

export interface WheelTurnProps {
  /** The place of the won reward on the wheel, from 1; 0 when it has none. */
  rewardId: number
  /** Turning it on starts a turn. */
  isDataLoaded?: boolean
}

/** A turn is one transition of the spinner, which must pass its end events to `onTransitionEnd`. */
export function useWheelTurn(props: WheelTurnProps, getGeometry: () => WheelGeometry, onStopped: () => void) {
  const rotation = ref(getGeometry().rest)
  const isSpinning = ref(false)
  let pause: number | undefined

  function turn() {
    isSpinning.value = true
    rotation.value = getTargetRotation(getGeometry(), props.rewardId)
  }

  function onTransitionEnd({ target, currentTarget }: Event) {
    if (target !== currentTarget || !isSpinning.value) return
    // The spinner has a transition only while it spins, so this step back is not seen.
    rotation.value %= FULL_TURN
    isSpinning.value = false
    pause = Timer.setTimeout(onStopped, PAUSE)
  }

  watch(
    () => props.isDataLoaded,
    (isLoaded) => isLoaded && turn(),
  )
  onBeforeUnmount(() => Timer.clearTimeout(pause))

  return { rotation, isSpinning, onTransitionEnd }
}
