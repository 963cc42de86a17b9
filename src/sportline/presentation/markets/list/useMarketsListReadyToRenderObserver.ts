import { nextTick, ref, watch } from 'vue'
import type { ElementTarget } from '@/kernel/observers/elementTarget'
import { useIntersectionObserver } from '@/kernel/observers/useIntersectionObserver'

/** Holds the markets back until their place is on screen. */
export function useMarketsListReadyToRenderObserver({
  marketHolder,
  recalculateColumnsLayout,
}: {
  marketHolder: ElementTarget
  recalculateColumnsLayout: () => void
}) {
  // Without an observer nothing would ever say so.
  const isReadyToRender = ref(typeof IntersectionObserver === 'undefined')
  const isActivated = ref(false)

  useIntersectionObserver(
    marketHolder,
    (isIntersecting) => (isReadyToRender.value ||= isIntersecting),
    { rootMargin: '0px', threshold: 0.05 },
    true,
  )
  watch([isReadyToRender, isActivated], () => nextTick(recalculateColumnsLayout))

  return { isReadyToRender, setIsActivated: (flag: boolean) => void (isActivated.value = flag) }
}
