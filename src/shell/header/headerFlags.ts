/*
 * Offers small flags for the header, each taken from the current route or a store. The fields are
 * read inside a computed, so the header follows navigation and store changes; a value copied out
 * during setup would stay as it was.
 */
import { computed } from 'vue'
import { useAppRoute } from '@/routing/useAppRouter'
import { useNavigationBackButtonStore } from '@/stores/navigation/useNavigationBackButtonStore'
import { SportlineRouteName } from '@/vocabulary/routes/routeNames'

export function useHeaderBarBackButton() {
  const backButton = useNavigationBackButtonStore()
  return { doShowBackButton: computed(() => backButton.isBackButtonAvailable) }
}

export function useHeaderBarCustomBrand() {
  const route = useAppRoute()
  return { doUseESportBrand: computed(() => route.name === SportlineRouteName.SPORTLINE_CYBERSPORT) }
}

/** Whether the header has a menu button, or the back button in its place. */
export function useSidebarToggleVisibleState() {
  const route = useAppRoute()
  return {
    isSidebarToggleVisible: computed(() => Boolean(route.meta.hasPhoneMenu && !route.meta.isLeftSidebarToggleHidden)),
  }
}
