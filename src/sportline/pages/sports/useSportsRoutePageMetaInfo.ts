/*
 * Feeds the sports page's SEO parameters from the store. The parameters come from a getter with
 * three outcomes: nothing selected, the zero margin tab with its events, or a plain sport.
 */
import type { MetaParameterConfig } from '@/analytics/seo/metaParameters'
import { useSeoMetaParameters } from '@/analytics/seo/useSeoMetaParameters'
import { CustomFilter } from '@/sportline/data/model/CustomFilter'
import { flatMapSportElementsList } from '@/sportline/data/model/treeTransforms'
import {
  getSportEventSeoMetaInfo,
  type SportEventSeoMetaInfo,
} from '@/sportline/pages/addresses/getSportEventSeoMetaInfo'
import { useSportlineSportsStore } from './store/useSportlineSportsStore'

export function useSportsRoutePageMetaInfo(): void {
  const store = useSportlineSportsStore()

  // Flattens the zero margin tree to events, describes each together with its place in the tree,
  // and drops those without a name. When several sources give this parameter, merge joins the
  // lists, earlier entries first, instead of replacing them.
  function describeZeroMarginEvents(): MetaParameterConfig<SportEventSeoMetaInfo[]> {
    const value = flatMapSportElementsList(store.zeroMarginEventsList)
      .map(({ eventElement, ...place }) => getSportEventSeoMetaInfo({ ...place, ...eventElement }))
      .filter(({ name }) => name)
    return { value, merge: (earlier, later) => [...earlier, ...later] }
  }

  useSeoMetaParameters(() => {
    // Explicit nulls for the three fields; the zero margin case spreads them and then overrides
    // the family.
    const nothing = { sport: null, sportFamily: null, sportEmoji: null }
    if (!store.selectedSportFamily) return nothing
    if (store.isZeroMarginEventsTabSelected) {
      return { ...nothing, sportFamily: CustomFilter.ZeroMargin, sportEvents: describeZeroMarginEvents() }
    }
    const sport = store.activeListFilterSportElement?.sport
    return {
      sport: sport?.name,
      sportFamily: sport?.navigationParameters.urlName,
      sportEmoji: sport?.representation.emoji,
    }
  })
}
