import type { WatchSource } from 'vue'
import { watchWhenActive } from '@/kernel/lifecycle/activity'
import { useThemeColorStore, type HeaderColorSource } from './useThemeColorStore'

/** Sets the modal header's colour type while the calling component is shown and `isActive` holds. */
export function useCustomModalHeaderColorType(type?: HeaderColorSource, isActive: WatchSource<boolean> = () => true) {
  const store = useThemeColorStore()
  watchWhenActive(
    isActive,
    (active, _previous, onCleanup) => {
      if (active && type) onCleanup(store.startModalHeaderTypeWatcher(type))
    },
    { immediate: true },
  )
}
