import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import {
  actionButtonSportlineMetricEvent,
  addToFavoriteEventSportlineMetricEvent,
  addToFavoriteLeagueSportlineMetricEvent,
  addToFavoriteMarketSportlineMetricEvent,
  bbHighlightShownEvent,
  clickEventDetailsLinkSportlineMetricEvent,
  clickLeagueDetailsLinkSportlineMetricEvent,
  favoriteRegionsFilterAppliedMetricEvent,
  filterNoResultsClickMetricEvent,
  filterNoResultsViewMetricEvent,
  leftSideFilterAppliedMetricEvent,
  marketSortingAppliedMetricEvent,
  shortcutsFilterAppliedMetricEvent,
  slotsWidgetViewEvent,
  sportlineFilterAppliedMetricEvent,
} from '@/vocabulary/analytics/sportlineMetricEvents'

/** Pushes a record that the caller built, under one of the line's event names. */
export function useSportlineGTMAnalytics() {
  const { pushDL } = useAnalyticsService()
  const pushAs = (event: string) => (record: object) => pushDL(event, record)

  return {
    pushActionButtonClick: pushAs(actionButtonSportlineMetricEvent),
    pushAddToFavoriteEvent: pushAs(addToFavoriteEventSportlineMetricEvent),
    pushAddToFavoriteLeague: pushAs(addToFavoriteLeagueSportlineMetricEvent),
    pushAddToFavoriteMarket: pushAs(addToFavoriteMarketSportlineMetricEvent),
    pushSportEventDetailsClick: pushAs(clickEventDetailsLinkSportlineMetricEvent),
    pushLeagueDetailsLinkClick: pushAs(clickLeagueDetailsLinkSportlineMetricEvent),
    pushLeftSideFilterApplied: pushAs(leftSideFilterAppliedMetricEvent),
    pushSportlineFilterApplied: pushAs(sportlineFilterAppliedMetricEvent),
    pushFavoriteRegionsFilterApplied: pushAs(favoriteRegionsFilterAppliedMetricEvent),
    pushMarketSortingApplied: pushAs(marketSortingAppliedMetricEvent),
    pushShortcutsFilterApplied: pushAs(shortcutsFilterAppliedMetricEvent),
    pushFilterNoResultsView: pushAs(filterNoResultsViewMetricEvent),
    pushFilterNoResultsClick: pushAs(filterNoResultsClickMetricEvent),
    pushBBHighlightShownGTMEvent: pushAs(bbHighlightShownEvent),
    pushSlotsWidgetView: pushAs(slotsWidgetViewEvent),
  }
}
