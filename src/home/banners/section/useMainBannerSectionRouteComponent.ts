import { computed, onActivated, shallowRef, watch } from 'vue'
import { BannerLocation } from '@/api/enums/banners'
import type { BannerGroup } from '@/api/types/banners'
import { type BannerPlace, getFilteredBannerGroups, pickGroupByWeight } from '@/home/banners/model/bannerFilters'
import { useBannersStore } from '@/home/banners/model/useBannersStore'
import { onComponentDeactivated } from '@/kernel/lifecycle/activity'
import { Timer } from '@/kernel/time/Timer'
import { getRouteName } from '@/routing/routePredicates'
import { useAppRouter } from '@/routing/useAppRouter'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/** The banners of a page stay until the overlay has covered them. */
const OVERLAY_DELAY_MS = 310

/** Draws one group for a place: anew for each route, each return to the page and each change of the held groups. */
export function useMainBannerSectionRouteComponent(props: Partial<BannerPlace>) {
  const { currentRoute } = useAppRouter()
  const store = useBannersStore()
  const siteConfig = useSiteConfigStore()
  const currentGroup = shallowRef<BannerGroup>()
  let isActive = true
  let delayedPick = 0

  function pick(): void {
    currentGroup.value = pickGroupByWeight(
      getFilteredBannerGroups(store.bannerGroups, {
        route: currentRoute.value,
        location: props.location ?? BannerLocation.TOP,
        customLocationId: props.customLocationId ?? '',
        homePageType: siteConfig.homePageType,
      }),
    )
  }

  watch([() => store.bannerGroups, () => props.location, () => props.customLocationId], pick, { immediate: true })
  watch(currentRoute, ({ meta }) => {
    if (!isActive) return
    Timer.clearTimeout(delayedPick)
    if (meta.transition === 'overlay-in') delayedPick = Timer.setTimeout(pick, OVERLAY_DELAY_MS)
    else pick()
  })
  onActivated(() => {
    if (!isActive) pick()
    isActive = true
  })
  onComponentDeactivated(() => {
    isActive = false
    Timer.clearTimeout(delayedPick)
  })

  return {
    currentGroup,
    /** The same while the same group is drawn again, or each refreshed sport banner would start its view anew. */
    bannerComponentKey: computed(() => `${getRouteName(currentRoute.value) ?? ''}-${currentGroup.value?.id ?? ''}`),
  }
}
