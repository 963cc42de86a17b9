import { computed } from 'vue'
import { BannerLocation } from '@/api/enums/banners'
import { useBannersStore } from '@/home/banners/model/useBannersStore'
import { useMainBannerSectionRouteComponent } from '@/home/banners/section/useMainBannerSectionRouteComponent'
import { getRouteName } from '@/routing/routePredicates'
import { isRouteRegistered, useAppRoute } from '@/routing/useAppRouter'
import { useIsUnderSplash } from '@/stores/first-content/useIsFirstContentShown'
import { useRootNavigationStore } from '@/stores/navigation/useRootNavigationStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

declare module 'vue-router' {
  interface RouteMeta {
    /** A casino lobby, whose banners are taller. */
    isEgsLobbyPage?: boolean
  }
}

export function useTopBanners() {
  const route = useAppRoute()
  const store = useBannersStore()
  const navigation = useRootNavigationStore()
  const siteConfig = useSiteConfigStore()
  const isUnderSplash = useIsUnderSplash()
  const { currentGroup: mainGroup } = useMainBannerSectionRouteComponent({ location: BannerLocation.TOP })
  const { currentGroup: smallGroup } = useMainBannerSectionRouteComponent({ location: BannerLocation.TOP_SMALL })

  return {
    hasMainBanner: computed(() => !!mainGroup.value),
    smallGroup,
    hasVipBanner: computed(
      () =>
        route.name === RouteName.HOME &&
        !!siteConfig.isVipFastTrackSmallBannerEnabled &&
        isRouteRegistered(RouteName.VIP),
    ),
    /** The banners' code and pictures load once the page's first odds can be seen, not beside them. */
    canLoad: computed(
      () => store.isSeeded || (!isUnderSplash.value && !navigation.isRouteContentLoading[getRouteName(route) ?? '']),
    ),
    /** Until the first answer says which pages have banners, the home page is taken to have them. */
    isAwaited: computed(
      () => store.isPrefetching && (route.name === RouteName.HOME || route.name === RouteName.SPORTLINE_TOP_EVENTS),
    ),
    isEgsLobby: computed(() => !!route.meta.isEgsLobbyPage),
    isBannersV4ViewEnabled: computed(() => !!siteConfig.isBannersV4ViewEnabled),
  }
}
