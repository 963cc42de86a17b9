/*
 * Holds the chosen slide in a ref and copies each saved choice to local storage; a storage failure
 * is logged and leaves the ref as set.
 */
import { readonly, ref } from 'vue'
import { logger } from '@/kernel/logging/logger'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { HeadlineSlideName } from '@/sportline/event-details/headline/HeadlineSlideName'

const LocalStorageWidgetPositionKey = 'sportline-event-headline-slide'

/** The chosen slide of the headline. It is stored but not read back: every event opens on its information. */
export function useActiveSlideStoreComposable() {
  const storage = useLocalStorageManager()
  const slideId = ref(HeadlineSlideName.Info)

  // Without a name, the ref goes back to Info and the stored entry is removed.
  function saveSwiperSlideId(name?: HeadlineSlideName | null): void {
    slideId.value = name ?? HeadlineSlideName.Info
    try {
      if (name) storage.setItem(LocalStorageWidgetPositionKey, name)
      else storage.removeItem(LocalStorageWidgetPositionKey)
    } catch (error) {
      logger.error('Failed to store the slide of the event headline', error)
    }
  }

  return {
    defaultSwiperSlideId: readonly(slideId),
    saveSwiperSlideId,
    // Leaves the stored entry alone, unlike saving without a name.
    resetSwiperSlideId: () => void (slideId.value = HeadlineSlideName.Info),
  }
}
