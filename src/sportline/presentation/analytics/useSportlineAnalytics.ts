/*
 * Collects the sportline senders in one object, for code that wants to reach them through a single
 * call. The composable adds no logic and holds no state: each entry is the imported function
 * itself. Anything a sender needs, such as the analytics service, is therefore obtained when it is
 * called and not when the object is made.
 */
import {
  sendChangeFavoriteMarketState,
  sendEventStatisticsClick,
  sendEventStatisticsExpandClick,
  sendEventToolbarClick,
  sendLeagueStatisticsExpandClick,
  sendLeagueSwitcherClick,
  sendMarketTabsClick,
  sendStreamActionButton,
} from './detailsEvents'
import {
  sendFavoriteRegionsFilterApplied,
  sendFilterNoResultsClick,
  sendFilterNoResultsView,
  sendLeftSideFilterApplied,
  sendMarketSortingApplied,
  sendShortcutsFilterApplied,
  sendSportlineFilterApplied,
} from './filterEvents'
import {
  sendAllComboClick,
  sendChangeFavoriteEventState,
  sendChangeFavoriteLeagueState,
  sendClickEventDetailsLink,
  sendClickLeagueDetailsLink,
  sendMarketColumnSwipe,
  sendMoreRunnersClick,
  sendSelectHandicapValue,
} from './listEvents'

/** Every report of the line. Code of the first screen imports the one function that it needs instead. */
export function useSportlineAnalytics() {
  // The object is new on each call but the functions in it are the same, so they can be
  // destructured and passed on alone. A new sender has to be added to both the imports and this
  // list.
  return {
    sendChangeFavoriteMarketState,
    sendEventStatisticsClick,
    sendEventStatisticsExpandClick,
    sendEventToolbarClick,
    sendLeagueStatisticsExpandClick,
    sendLeagueSwitcherClick,
    sendMarketTabsClick,
    sendStreamActionButton,
    sendFavoriteRegionsFilterApplied,
    sendFilterNoResultsClick,
    sendFilterNoResultsView,
    sendLeftSideFilterApplied,
    sendMarketSortingApplied,
    sendShortcutsFilterApplied,
    sendSportlineFilterApplied,
    sendAllComboClick,
    sendChangeFavoriteEventState,
    sendChangeFavoriteLeagueState,
    sendClickEventDetailsLink,
    sendClickLeagueDetailsLink,
    sendMarketColumnSwipe,
    sendMoreRunnersClick,
    sendSelectHandicapValue,
  }
}
