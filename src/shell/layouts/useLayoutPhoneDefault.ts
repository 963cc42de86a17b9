import { computed, onMounted, provide, ref } from 'vue'
import { type RouteLocationNormalizedLoaded, routerViewLocationKey } from 'vue-router'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { useIsAuthorized } from '@/shell/controllers/useIsAuthorized'
import { useIsSideMenuWanted } from '@/shell/side-menu/useIsSideMenuWanted'
import { useIsFirstContentShown } from '@/stores/first-content/useIsFirstContentShown'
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

/** The page on show stays until the one that replaces it, and those before it, has come. */
function useSteadyViews() {
  const { currentRoute } = useAppRouter()
  const store = useRouterStore()
  provide(
    routerViewLocationKey,
    computed((shown?: RouteLocationNormalizedLoaded) => (shown && store.isPassingPages ? shown : currentRoute.value)),
  )
}

export function useLayoutPhoneDefault() {
  const route = useAppRoute()
  const siteConfig = useSiteConfigStore()
  const { restoreScrollPosition } = useLayoutScroll()
  const { isOverlayMoving, ...pageTransition } = usePageTransition(restoreScrollPosition)
  const isAuthorized = useIsAuthorized()
  const isFirstContentShown = useIsFirstContentShown()
  useSnackbarsPostponeController()
  useSteadyViews()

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
