/*
 * Derives the region tabs of the favourites from the favourite events. Regions are gathered by
 * family, and a tap reports the choice to analytics before handing the family to the caller. The
 * selection itself is kept by the caller: it comes back through `selectedRegionFamily`, which
 * marks the active tab and so gives the index for the swiper.
 */
import { computed, type MaybeRefOrGetter, toValue, useTemplateRef } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { type Region, SportSegmentId } from '@/sportline/data/model/catalog'
import type { SportDateTimeFilter } from '@/sportline/data/model/dateTimeFilter'
import type { SportElement } from '@/sportline/data/model/elements'
import { sendFavoriteRegionsFilterApplied } from '@/sportline/presentation/analytics/filterResultEvents'
import { getGTMEventScheduleByDateTimeFilter } from '@/sportline/presentation/analytics/filterLabels'
import { useI18n } from '@/stores/i18n/useI18n'
import type { VSwiperRef } from '@/ui-kit/swiper/swiperContext'
import { useSwiperToActiveScroll } from '@/ui-kit/swiper/useSwiperToActiveScroll'

export interface FavoriteRegionTab {
  key: string
  title: string
  isActive: boolean
  isCyberSport: boolean
  /** The tab of all regions has none. */
  region?: Region
  onClick: (tab: FavoriteRegionTab, index: number) => void
}

/**
 * If only the events of the selected region were passed in, fewer than two families would remain
 * and the tabs would vanish after the first choice.
 */
interface FavoriteRegionTabsOptions {
  /** All the favourites, not only those of the selected region. */
  favoriteEventsList: OptionalSource<readonly SportElement[]>
  selectedRegionFamily: OptionalSource<string>
  dateTimeFilter?: OptionalSource<SportDateTimeFilter>
  /**
   * Null stands for all regions.
   */
  selectRegionFamily: (family: string | null) => void
}

/** One tab for each region family behind one for all; none while there is nothing to choose between. */
export function useFavoriteRegionFilterTabs(options: FavoriteRegionTabsOptions) {
  const { $t } = useI18n()

  function onClick({ title, region }: FavoriteRegionTab) {
    // Read at the time of the tap, so the event carries the date filter in force then.
    const scheduled = getGTMEventScheduleByDateTimeFilter(toValue(options.dateTimeFilter))
    sendFavoriteRegionsFilterApplied({ clickText: title, scheduled })
    options.selectRegionFamily(region?.regionFamily ?? null)
  }

  const favoriteRegionsTabs = computed((): FavoriteRegionTab[] => {
    const selected = toValue(options.selectedRegionFamily)
    // A map keeps the order of insertion, so the tabs follow the order in which the families first
    // appear in the events.
    const tabs = new Map<string, FavoriteRegionTab>()
    for (const { sport, regions } of toValue(options.favoriteEventsList) ?? []) {
      const isCyberSport = sport.segment.id === SportSegmentId.CyberSport
      for (const { region } of regions) {
        const key = region.regionFamily
        // The first region of a family provides the title and the `region` of its tab. Regions of
        // the families a, b, a give two tabs, a and b, behind the one for all.
        if (tabs.has(key)) continue
        tabs.set(key, { key, title: region.name, isActive: key === selected, isCyberSport, region, onClick })
      }
    }
    // A single family would show the same events as the tab for all, so there are no tabs at all.
    if (tabs.size < 2) return []
    const title = $t('JSP_SPORT_NAV_DEFAULT_REGION')
    // Active while no family is selected. If the selected family has no favourites left, no tab is
    // active.
    return [{ key: 'all-regions', title, isActive: !selected, isCyberSport: false, onClick }, ...tabs.values()]
  })

  // The index counts the tab for all as 0, so with the families a and b, a selected b gives 2. It
  // is -1 when no tab is active or there are none.
  return {
    favoriteRegionsTabs,
    activeTabIndex: computed(() => favoriteRegionsTabs.value.findIndex(({ isActive }) => isActive)),
  }
}

/** The component marks its swiper `ref="swiper"`. */
export function useFavoriteRegionFilterSwiper({ selectedIndex }: { selectedIndex: MaybeRefOrGetter<number> }) {
  // Has to be called during the component's setup, where the template ref is bound by its name.
  return useSwiperToActiveScroll(selectedIndex, useTemplateRef<VSwiperRef>('swiper'))
}
