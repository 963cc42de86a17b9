import { onScopeDispose, ref } from 'vue'
import { Timer } from '@/kernel/time/Timer'

const TOOLTIP_MS = 1500

/** The state of a page's own `VTooltip`. Showing it again while it stands does not keep it longer. */
export function useBriefTooltip() {
  const isTooltipShown = ref(false)
  let timer: number | undefined

  function showTooltip() {
    if (isTooltipShown.value) return
    isTooltipShown.value = true
    timer = Timer.setTimeout(() => (isTooltipShown.value = false), TOOLTIP_MS)
  }

  onScopeDispose(() => Timer.clearTimeout(timer))

  return { isTooltipShown, showTooltip }
}
