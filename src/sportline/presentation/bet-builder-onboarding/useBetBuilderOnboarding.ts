/*
 * Ties the onboarding store to a page: while the page is active and the store finds the tutorial
 * due, the slide is loaded and the modal opened.
 */
import { toRef } from 'vue'
import { watchWhenActive } from '@/kernel/lifecycle/activity'
import { logger } from '@/kernel/logging/logger'
import { useBetBuilderOnboardingStore } from './useBetBuilderOnboardingStore'

export function useBetBuilderOnboarding() {
  const store = useBetBuilderOnboardingStore()

  watchWhenActive(
    () => store.isVisible,
    async (isVisible, _before, onCleanup) => {
      if (!isVisible) return
      // Each run has its own flag, so an answer that arrives after the cleanup opens nothing.
      let isWanted = true
      // A customer who leaves the page has not confirmed the tutorial, and gets it again.
      onCleanup(() => {
        isWanted = false
        store.hideModal()
      })
      try {
        await store.loadSlide()
        if (isWanted) store.show()
      } catch (error) {
        logger.warn('Bet builder onboarding could not be loaded', error)
      }
    },
    { immediate: true },
  )

  function close(): Promise<void> {
    // The modal goes at once, without waiting for the mark to be saved.
    store.hideModal()
    return store.markShown()
  }

  return { isModalVisible: toRef(() => store.isModalVisible), close }
}
