/*
 * Builds the breadcrumb trail from the sports tree elements in the breadcrumbs store, along with
 * the regions or leagues that its menu can offer. Whether the page is a league page decides both
 * which crumb carries a link and which of the two lists is filled.
 */
import { computed } from 'vue'
import {
  resolveRegionPageLink,
  resolveSportsPageLink,
  type SportlinePageLink,
} from '@/sportline/presentation/links/pageLinks'
import { useNavigationSportsTree } from '@/sportline/pages/tree/useNavigationSportsTree'
import { useSportlineBreadcrumbsStore } from './useSportlineBreadcrumbsStore'

export interface Breadcrumb {
  key: 'sport' | 'region' | 'league'
  title: string
  /** The page's own level has none. */
  to?: SportlinePageLink
}

/** The way from the sport down to the page, and the other regions or leagues on the page's own level. */
export function useSportlineBreadcrumbs() {
  const store = useSportlineBreadcrumbsStore()
  useNavigationSportsTree()

  // Decided by the identifier alone, so it holds even while the league is not found in the tree.
  const isLeaguePage = computed(() => !!store.pageIdentifier.leagueId)

  const crumbs = computed((): Breadcrumb[] => {
    const sport = store.sportElement?.sport
    const region = store.regionElement?.region
    const league = store.leagueElement?.league
    // Without a sport element, as before the tree has loaded, there is no trail at all.
    if (!sport) return []

    const way: Breadcrumb[] = [
      { key: 'sport', title: sport.name, to: resolveSportsPageLink(sport.navigationParameters) },
    ]
    if (region) {
      // The region is a link only from a league page; on its own page it is the last crumb.
      const to = isLeaguePage.value ? resolveRegionPageLink(region.navigationParameters) : undefined
      way.push({ key: 'region', title: region.name, to })
    }
    if (league) way.push({ key: 'league', title: league.name })
    return way
  })

  // The list is not filtered, so the page's own region is among its entries, and likewise the own
  // league below.
  const otherRegions = computed(() => (isLeaguePage.value ? [] : (store.sportElement?.regions ?? [])))
  const otherLeagues = computed(() => (isLeaguePage.value ? (store.regionElement?.leagues ?? []) : []))

  // At least one of the two lists is empty, so the sum is the length of the other. Two entries are
  // needed to expand, since a single one may be the page itself.
  return {
    crumbs,
    otherRegions,
    otherLeagues,
    canExpand: computed(() => otherRegions.value.length + otherLeagues.value.length > 1),
  }
}
