/**
 * Wording of the search screen: hint, popular searches and result groups.
 */
export default {
  TOVU_SEARCH_BY: 'Search by team, player or league.',
  TOVU_SEARCH_TAGS_TITLE: 'Popular searches',
  TOVU_SPORTLINE_LIVE_EVENTS: 'Live',
  TOVU_SPORTLINE_PREMATCH_EVENTS: 'Upcoming',
}
