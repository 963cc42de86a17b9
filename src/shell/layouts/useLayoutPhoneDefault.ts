import { computed, onMounted, ref } from 'vue'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { useAppRoute } from '@/routing/useAppRouter'
import { useIsAuthorized } from '@/shell/controllers/useIsAuthorized'
import { useIsSideMenuWanted } from '@/shell/side-menu/useIsSideMenuWanted'
import { useIsFirstContentShown } from '@/stores/navigation/useIsFirstContentShown'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useLayoutScroll } from './useLayoutScroll'
import { usePageTransition } from './usePageTransition'
import { useSnackbarsPostponeController } from './useSnackbarsPostponeController'

/** Turns true once the page has been painted, for the parts that the first paint does not need. */
function usePostponedContentLoad() {
  const isMainContentLoaded = ref(false)
  onMounted(async () => {
    await nextAnimationFrame()
    isMainContentLoaded.value = true
  })
  return isMainContentLoaded
}

export function useLayoutPhoneDefault() {
  const route = useAppRoute()
  const siteConfig = useSiteConfigStore()
  const { restoreScrollPosition } = useLayoutScroll()
  const { isOverlayMoving, ...pageTransition } = usePageTransition(restoreScrollPosition)
  const isAuthorized = useIsAuthorized()
  const isFirstContentShown = useIsFirstContentShown()
  useSnackbarsPostponeController()

  const meta = computed(() => route.meta)
  /** The header and the bars are shown: on an ordinary page, and under a modal page for as long as it slides. */
  const showLayout = computed(() => !meta.value.hasTopBar || isOverlayMoving.value)

  return {
    ...pageTransition,
    meta,
    showLayout,
    routeName: computed(() => String(route.name ?? '')),
    isMainContentLoaded: usePostponedContentLoad(),
    isSideMenuWanted: useIsSideMenuWanted(),
    areAlertsWanted: computed(() => isAuthorized.value && isFirstContentShown.value),
    isFooterVisible: computed(() => (showLayout.value || !!meta.value.isFooterVisible) && !meta.value.isFooterHidden),
    isTabBarVisible: computed(() => showLayout.value || !!meta.value.isTabBarVisible),
    isStoriesEnabled: computed(() => siteConfig.isStoriesEnabled),
  }
}
