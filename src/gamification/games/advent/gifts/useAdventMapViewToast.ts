/*
 * Shows one toast at a time over a gift on the map. A toast stays for 2000 ms, is marked as hiding
 * for 200 ms more, and is then removed. Both phases use the same timer, so clearing it stops
 * whichever is running.
 */
import { onBeforeUnmount, ref, shallowRef } from 'vue'
import type { Point } from '@/gamification/games/advent/assets/mapGeometry'
import { AdventMapGiftState } from '@/gamification/games/advent/store/dayStates'
import { Timer } from '@/kernel/time/Timer'
import { useI18n } from '@/stores/i18n/useI18n'
import { type AdventMapGift, GIFT_STATE_TEXTS } from './buildAdventMapGifts'

export interface GiftToast {
  id: number
  text: string
  /** The top centre of the gift, in map units. */
  position: Point
}

const TOAST_SHOW_MS = 2000
const TOAST_HIDE_MS = 200

/** Says why a gift of another day does not open. */
export function useAdventMapViewToast() {
  const { $t } = useI18n()
  const toast = shallowRef<GiftToast>()
  const isToastHiding = ref(false)
  let lastId = 0
  let timer = 0

  function hide() {
    isToastHiding.value = true
    // The toast is kept during this time so that the view still has something to fade out.
    timer = Timer.setTimeout(() => {
      toast.value = undefined
      isToastHiding.value = false
    }, TOAST_HIDE_MS)
  }

  function showGiftToast({ state, rect }: Pick<AdventMapGift, 'state' | 'rect'>) {
    if (state === AdventMapGiftState.TODAY) return
    Timer.clearTimeout(timer)
    // The previous toast may have been hiding already, and the new one would inherit that mark.
    isToastHiding.value = false
    toast.value = {
      id: ++lastId,
      text: $t(GIFT_STATE_TEXTS[state]),
      position: { x: rect.x + rect.width / 2, y: rect.y },
    }
    timer = Timer.setTimeout(hide, TOAST_SHOW_MS)
  }

  onBeforeUnmount(() => Timer.clearTimeout(timer))

  return { toast, isToastHiding, showGiftToast }
}
