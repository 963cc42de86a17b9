/**
 * Holds the English texts around the list of markets, looked up by key: the tabs, the favourites
 * and the tutorial about badges. The early payout has one text per sport, as the lead it promises
 * differs: two goals in football, three in ice hockey, and a wording without a number as the
 * fallback.
 */
export default {
  WEB_ALL_MARKETS: 'All',
  TOVU_MARKETS_TABS_LABEL: 'Markets',
  TOVU_MARKETS_TAB_FAVORITES: 'Favourite markets',
  TOVU_MARKETS_TAB_STATISTIC: 'Statistics',
  TOVU_MARKETS_TAB_STATISTIC_WIDGET: 'Match centre',
  TOVU_FAVORITE_MARKET_LABEL: 'Favourite market',
  TOVU_MARKET_BADGES_TUTORIAL_HEADING: 'Special offers',
  TOVU_MARKET_BADGES_TUTORIAL_DESCRIPTION:
    'A badge marks a market with better terms. They apply to your bet automatically.',
  TOVU_MARKET_BADGES_TUTORIAL_HIGHEST_ODDS_TITLE: 'Improved odds',
  TOVU_MARKET_BADGES_TUTORIAL_HIGHEST_ODDS_DESCRIPTION:
    'We take no margin on this market, so its odds are the highest that we offer.',
  TOVU_MARKET_BADGES_TUTORIAL_EARLY_PAYOUT_TITLE: 'Early payout',
  TOVU_MARKET_BADGES_TUTORIAL_EARLY_PAYOUT_SOCCER:
    'Your bet wins as soon as your team goes two goals ahead, however the match ends.',
  TOVU_MARKET_BADGES_TUTORIAL_EARLY_PAYOUT_ICE_HOCKEY:
    'Your bet wins as soon as your team goes three goals ahead, however the game ends.',
  TOVU_MARKET_BADGES_TUTORIAL_EARLY_PAYOUT_FALLBACK:
    'Your bet wins as soon as your side has a clear lead, however the event ends.',
  TOVU_MARKET_BADGES_TUTORIAL_BUTTON: 'Got it',
}
