import { computed } from 'vue'
import { useSportlineBreadcrumbsStore } from '@/sportline/pages/breadcrumbs/useSportlineBreadcrumbsStore'
import { useNavigationSportsTree } from './useNavigationSportsTree'

/** The slice of the sports tree around the page. A page that names no sport gets the first. */
export function useSlicedTree() {
  const place = useSportlineBreadcrumbsStore()
  const sports = useNavigationSportsTree()

  return {
    sports,
    sportElement: computed(() => (place.pageIdentifier.sportFamily ? place.sportElement : sports.value?.[0])),
    activeRegionId: computed(() => place.regionElement?.region.id),
    activeLeagueId: computed(() => place.leagueElement?.league.id),
  }
}
