/** The screens that can ask for the customer's favourite ids and stream ids to be kept fresh. */
export enum CustomerBasedIdsBackgroundUpdateKey {
  HOME = 'home',
  SIDEBAR = 'sidebar',
  LIVE = 'live',
  PREMATCH = 'prematch',
  CYBERSPORT = 'cybersport',
  DETAILS = 'details',
  REGION = 'region',
  LEAGUE = 'league',
  FAV_LEAGUES_LIST = 'favLeaguesList',
  FAV_EVENTS_LIST = 'favEventsList',
}
