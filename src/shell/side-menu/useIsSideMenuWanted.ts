import { ref, watch } from 'vue'
import { useIsFirstContentShown } from '@/stores/navigation/useIsFirstContentShown'
import { usePhoneMenuStore } from './usePhoneMenuStore'

/** The menu's code loads after the first content, or at once when somebody asks for the menu before that. */
export function useIsSideMenuWanted() {
  const menu = usePhoneMenuStore()
  const isContentShown = useIsFirstContentShown()
  const isWanted = ref(false)

  watch(
    () => isContentShown.value || menu.isOpened,
    (isAskedFor) => (isWanted.value ||= isAskedFor),
    { immediate: true },
  )

  return isWanted
}
