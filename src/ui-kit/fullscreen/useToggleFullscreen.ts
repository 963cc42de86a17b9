/*
 * Ties the shared full-screen store to one element. The target is resolved when it is needed, not
 * at setup, and `isFullscreen` is true only while the store holds that very element.
 */
import { computed } from 'vue'
import { resolveElement, type ElementTarget } from '@/kernel/observers/elementTarget'
import { useAppFullscreenStore } from './useAppFullscreenStore'

/** Full screen for one component's element. */
export function useToggleFullscreen(target: ElementTarget) {
  const store = useAppFullscreenStore()

  async function exitFullscreen() {
    // Outside full screen this does nothing, so callers need not check first.
    if (store.isAppInFullscreenMode) await store.exitFromFullscreen()
  }

  return {
    isFullscreenApiSupported: store.isApiSupported,
    isFullscreen: computed(() => store.isAppInFullscreenMode && store.fullscreenElement === resolveElement(target)),
    /** Leaves full screen whichever element holds it. */
    toggleFullscreen: () =>
      store.isAppInFullscreenMode ? exitFullscreen() : store.enterFullscreen(resolveElement(target)),
    exitFullscreen,
  }
}
