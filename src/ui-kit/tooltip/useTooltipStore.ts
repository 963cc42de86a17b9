/*
 * Holds at most one tooltip for the whole app and empties itself three seconds after the latest
 * call.
 */
import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import { Timer } from '@/kernel/time/Timer'

export interface Tooltip {
  notificationText: string
  isProfileModalTooltip?: boolean
}

const TOOLTIP_MS = 3000

/** The one short confirmation that the modal host shows. */
export const useTooltipStore = defineStore('tooltip', () => {
  const tooltip = shallowRef<Tooltip>()
  let timer: number | undefined

  function showTooltip(next: Tooltip) {
    tooltip.value = next
    // Without this, a text shown at 2000 ms would vanish at 3000 ms with its predecessor's timer.
    Timer.clearTimeout(timer)
    timer = Timer.setTimeout(() => (tooltip.value = undefined), TOOLTIP_MS)
  }

  return { tooltip, showTooltip }
})
