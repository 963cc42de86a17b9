// An event's markets are the first screen of a shared link, and their row of tabs is centred as soon as it is drawn.
export default [
  'WEB_ALL_MARKETS',
  'TOVU_MARKETS_TAB_FAVORITES',
  'TOVU_MARKETS_TAB_STATISTIC',
  'TOVU_MARKETS_TAB_STATISTIC_WIDGET',
  'TOVU_SPORT_EVENTS_EARLY_PAYOUT',
  'TOVU_SHOW_MORE',
  'TOVU_SHOW_LESS',
]
