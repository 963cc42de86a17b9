import { onBeforeUnmount, watch } from 'vue'
import { useSlipViewSettingsStore } from '@/slip/core/view/useSlipViewSettingsStore'
import { usePreferredReducedMotion, useTimeoutFn } from '@vueuse/core'

/** As long as the sheet slides. */
const ANIMATION_MS = 240

/**
 * Reports the end of every showing and hiding. A finished bet leaves the slip only on that report, so it goes by the
 * clock: there is no transition event over a stream, with reduced motion, or once the view has gone.
 */
export function useDisplayAnimationEnd(onEnd: (isFullyVisible: boolean) => void): void {
  const view = useSlipViewSettingsStore()
  const motion = usePreferredReducedMotion()
  const report = () => onEnd(!view.isHidden)
  const { start, isPending } = useTimeoutFn(report, () => (motion.value === 'reduce' ? 0 : ANIMATION_MS), {
    immediate: false,
  })

  const isUnreported = () => view.isLeaveEnterAnimationPlaying || view.isFullyShownOnMobile === view.isHidden

  watch([() => view.isHidden, isUnreported], () => isUnreported() && start(), { immediate: true })
  onBeforeUnmount(() => (isPending.value || isUnreported()) && report())
}
