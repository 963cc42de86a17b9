/** Where a selection was added from. Reports filter on these exact texts. */
export enum BetAddLabel {
  PROMO_BANNER = 'Promo banner',
  LOAD_SLIP = 'Load coupon',
  // The two combo labels begin with a Cyrillic letter, and so do the filters of the reports.
  DAILY_COMBO_MODAL = '\u0421ombo filter modal',
  DAILY_COMBO = '\u0421ombo popup modal',
  HOME_PAGE = 'Home page',
  EVENT_DETAILS = 'Event details',
  RELATED_EVENTS = 'Related events',
  LEAGUE_LIST = 'League list',
  TOP_LEAGUE_FROM_HOME = 'Top league from home',
  WIDGET = 'Widget',
  LIVE_PAGE = 'Live page',
  VIRTUAL_SPORT_PAGE = 'Virtual sport page',
  MATCH_OF_THE_DAY = 'Match of the day',
  LIVE_STREAM_BETS = 'Live stream bets',
  SAVED_SLIP = 'Saved slip',
  FORGOTTEN_SLIP = 'Saved Slip Push',
  PROMO_LEADER_BOARD = 'Promo leader board',
  REBET = 'Rebet',
  WORLD_CUP_LANDING_SPORTLINE = 'Line from landing world cup',
}

/** Which kind of control added the selection. */
export enum RunnerOrigin {
  Default = 'default',
  CardSwiper = 'card_swiper',
  CardBottomSheet = 'card_bottom_sheet',
}

/** What analytics wants to know about the tap that added a selection. */
export interface SlipAddGtmData {
  gtmAddSourceLabel?: BetAddLabel
  topLeagueCarouselEventPosition?: number
  runnerOrigin?: RunnerOrigin
}

/** By slip entry id. */
export type StoredSlipAddGtmData = Readonly<Record<string, SlipAddGtmData>>
