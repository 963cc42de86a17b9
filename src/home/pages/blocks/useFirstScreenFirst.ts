import { computed, ref } from 'vue'
import { BannerLocation } from '@/api/enums/banners'
import { getFilteredBannerGroups } from '@/home/banners/model/bannerFilters'
import { useBannersStore } from '@/home/banners/model/useBannersStore'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { useAppRoute } from '@/routing/useAppRouter'
import type { HeadlineElement } from '@/sportline/data/top/HeadlineFactory'
import { whenUncovered } from '@/stores/first-content/useIsFirstContentShown'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/** A row is never lower than this. */
const ROW_HEIGHT = 120
/** The header, the tabs, the first headlines and the tab bar. */
const HEIGHT_AROUND_THE_ROWS = 280
/** What the banners over the page take, where it has any. */
const BANNER_HEIGHTS = [
  [BannerLocation.TOP, 168],
  [BannerLocation.TOP_SMALL, 64],
] as const

interface ShownSport {
  sportElement: HeadlineElement
  rowLimit?: number
}

/** The sports to draw: first only the rows that can fit on the screen, and all once they show. */
export function useFirstScreenFirst(sportElements: () => readonly HeadlineElement[]) {
  const banners = useBannersStore()
  const route = useAppRoute()
  const { homePageType } = useSiteConfigStore()
  const isUncovered = ref(isPrerendering())
  void whenUncovered().then(() => (isUncovered.value = true))

  // The page holds a place for the large ones before the first answer.
  const hasBanner = (location: BannerLocation) =>
    (banners.isPrefetching && location === BannerLocation.TOP) ||
    getFilteredBannerGroups(banners.bannerGroups, { route, location, customLocationId: '', homePageType }).length > 0

  function getRowsHeight(): number {
    const shown = BANNER_HEIGHTS.filter(([location]) => hasBanner(location))
    return window.innerHeight - HEIGHT_AROUND_THE_ROWS - shown.reduce((sum, [, height]) => sum + height, 0)
  }

  return computed((): ShownSport[] => {
    if (isUncovered.value) return sportElements().map((sportElement) => ({ sportElement }))

    const shown: ShownSport[] = []
    let rowsLeft = Math.max(1, Math.ceil(getRowsHeight() / ROW_HEIGHT))
    for (const sportElement of sportElements()) {
      if (rowsLeft <= 0) break
      shown.push({ sportElement, rowLimit: rowsLeft })
      rowsLeft -= sportElement.sportEvents.length
    }
    return shown
  })
}
