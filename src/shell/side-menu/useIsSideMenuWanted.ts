import { ref, watch } from 'vue'
import { useHasSpareTime } from '@/stores/first-content/spareTime'
import { usePhoneMenuStore } from './usePhoneMenuStore'

/** The menu's code loads in spare time, or at once when somebody asks for the menu before. */
export function useIsSideMenuWanted() {
  const menu = usePhoneMenuStore()
  const hasSpareTime = useHasSpareTime()
  const isWanted = ref(false)

  watch(
    () => hasSpareTime.value || menu.isOpened,
    (isAskedFor) => (isWanted.value ||= isAskedFor),
    { immediate: true },
  )

  return isWanted
}
