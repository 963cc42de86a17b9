import { type Ref, ref, watch } from 'vue'
import { SwipeDirection, trackSwipes } from '@/ui-kit/gestures/trackSwipes'

const CLOSING_DISTANCE = 96
/** Pixels a millisecond. */
const CLOSING_VELOCITY = 0.6

/** Lets the sheet follow a finger that pulls its head down. Gives how far it is pulled. */
export function useSheetDrag(head: Readonly<Ref<HTMLElement | null>>, onPulledAway: () => void) {
  const offset = ref(0)

  watch(head, (element, _, onCleanup) => {
    if (!element) return
    const stop = trackSwipes(element, {
      onMove({ deltaY }, event) {
        offset.value = Math.max(0, -deltaY)
        // Otherwise the browser flings as well, and spends the next tap on stopping that.
        if (offset.value > 0 && event.cancelable) event.preventDefault()
      },
      onEnd({ velocity, directionY }) {
        const isFlung = offset.value > 0 && directionY === SwipeDirection.BOTTOM && velocity > CLOSING_VELOCITY
        if (isFlung || offset.value > CLOSING_DISTANCE) onPulledAway()
        offset.value = 0
      },
    })
    onCleanup(stop)
  })

  return offset
}
