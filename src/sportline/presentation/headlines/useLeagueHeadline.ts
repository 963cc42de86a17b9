/*
 * Gathers all that a league's headline shows and does into one flat object: folding, titles,
 * column names, the star's report and the catalog click. Props reach the smaller composables as
 * getters, so a changed prop is seen without setting anything up again. Column names take the
 * longest path: the injected column picks one of the league's market types, whose sign and runners
 * then decide the titles.
 */
import { computed, type EmitFn } from 'vue'
import { useSportlineCatalogClick } from '@/sportline/data/catalog-links/useSportlineCatalogClick'
import type { Region, Sport } from '@/sportline/data/model/catalog'
import type { LeagueElement } from '@/sportline/data/model/elements'
import {
  type ExpandableHeadlineEvents,
  type ExpandableHeadlineProps,
  useExpandableHeadline,
} from '@/sportline/presentation/expandable/useExpandableHeadline'
import { getMarketTypeColumnsCount, placeRunnersToColumns } from '@/sportline/presentation/market-columns/runnerPlaces'
import { useInjectSelectedColumn } from '@/sportline/presentation/market-columns/selectedColumn'
import { selectMarketTypeByColumn } from '@/sportline/presentation/market-columns/selectMarketTypeByColumn'
import { useColumnsNames } from './useColumnsNames'
import { useLeagueHeadlineTitle } from './useLeagueHeadlineTitle'
import { useToggleFavoriteStateAnalytics } from './useToggleFavoriteStateAnalytics'

/** In pixels, without column titles. */
export const LEAGUE_HEADLINE_HEIGHT = 56

export interface LeagueHeadlineProps extends ExpandableHeadlineProps {
  sport?: Sport
  region?: Region
  /** The league, with the market types of its events and the filter that picked them. */
  leagueElement: Pick<LeagueElement, 'league' | 'marketTypes' | 'usedFilter'>
  /** The title names the filter instead of the league. */
  isFilterActive?: boolean
  /** The block whose market column gives the column titles. */
  basisKey?: string
  /** Shows the star. */
  isShowAddLeagueToFavorite?: boolean
  /** No column titles. */
  isColumnNamesDisplayDisabled?: boolean
}

/**
 * Must run during setup, as it injects the selected column that the host provides for this
 * basisKey.
 */
function useLeagueColumnsNames(props: LeagueHeadlineProps) {
  const block = useInjectSelectedColumn({ basisKey: () => props.basisKey })
  const marketTypes = computed(() => props.leagueElement.marketTypes)
  const sportFamily = () => props.sport?.representation.family
  // Recomputed when the user picks another column or the league's market types change. With no
  // sign here, useColumnsNames falls back to the sign of the selected column.
  const actualMarketType = computed(() =>
    selectMarketTypeByColumn({
      columns: block.columns.value,
      selectedColumnId: block.selectedColumnId.value,
      allMarketsTypes: marketTypes.value,
    }),
  )

  return useColumnsNames({
    isColumnNamesDisplayDisabled: () => props.isColumnNamesDisplayDisabled,
    // The number of places found here comes first when titles are looked up by count. The default
    // size below is used only when this is empty or missing.
    runnersPlaces: () => placeRunnersToColumns({ marketType: actualMarketType.value, sportFamily: sportFamily() }),
    actualMarketType,
    defaultColumnSign: block.selectedColumnSign,
    // A selected size of 2 is used as it is, while 0 or a missing size gives way to the count for
    // the sport's family, hence || and not ??.
    defaultColumnSize: () =>
      block.selectedColumnSize.value || getMarketTypeColumnsCount({ sportFamily: sportFamily() }),
  })
}

export function useLeagueHeadline(props: LeagueHeadlineProps, emit: EmitFn<ExpandableHeadlineEvents>) {
  const league = () => props.leagueElement.league
  const region = () => props.region

  // The parts are spread into one object, so a name returned by two of them would be taken from
  // the later one.
  return {
    ...useExpandableHeadline(
      { expandKey: () => props.expandKey, isExpanded: () => props.isExpanded, countEvents: () => props.countEvents },
      emit,
    ),
    ...useLeagueHeadlineTitle({
      doUseFilter: () => props.isFilterActive,
      league,
      region,
      filter: () => props.leagueElement.usedFilter,
    }),
    ...useLeagueColumnsNames(props),
    ...useToggleFavoriteStateAnalytics({ sport: () => props.sport, region, league }),
    ...useSportlineCatalogClick({ leagueId: () => league().id }),
  }
}
