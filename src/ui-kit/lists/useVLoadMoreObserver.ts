/*
 * Asks for the next page whenever a sentinel element comes into view, and offers a button if it
 * stays there or the browser has no `IntersectionObserver`. Observation runs only while the
 * component is active.
 */
import { computed, ref, shallowRef } from 'vue'
import { onComponentActivated, onComponentDeactivated } from '@/kernel/lifecycle/activity'
import { Timer } from '@/kernel/time/Timer'
import { useI18n } from '@/stores/i18n/useI18n'
import { observeVisibility } from '@/ui-kit/directives/observeVisibility'

/**
 * Widens the observed area, so loading starts before the sentinel is actually on screen.
 */
const LOOK_AHEAD = '200px'
const STALLED_AFTER_MS = 2000

export function useVLoadMoreObserver(emit: (event: 'load-more') => void) {
  const { $t } = useI18n()
  const collision = shallowRef<HTMLElement | null>(null)
  // A short or failed page leaves the sentinel in view, where it would never be reported again.
  const isStalled = ref(false)
  let timer = 0
  let stopObserving: (() => void) | undefined

  function onVisibilityChange(isVisible: boolean) {
    // Any new report cancels the old countdown, so a sentinel that has left cannot raise the
    // button.
    Timer.clearTimeout(timer)
    isStalled.value = false
    if (!isVisible) return
    timer = Timer.setTimeout(() => (isStalled.value = true), STALLED_AFTER_MS)
    emit('load-more')
  }

  onComponentActivated(() => {
    if (collision.value)
      stopObserving = observeVisibility(collision.value, { rootMargin: LOOK_AHEAD }, onVisibilityChange)
  })
  onComponentDeactivated(() => {
    stopObserving?.()
    // Clears the countdown and hides the button without asking for another page.
    onVisibilityChange(false)
  })

  return {
    collision,
    buttonText: computed(() => $t('TOVU_SHOW_MORE')),
    showFallbackButton: computed(() => isStalled.value || typeof IntersectionObserver === 'undefined'),
  }
}
