/** Kind of a banner: jackpot, promotion, sport event. */
export enum ApiBannerType {
  JACKPOT = 'JACKPOT',
  PROMO = 'PROMO',
  SPORT = 'SPORT',
}

/** Where a banner leads: an outside address, a page of the application, the loyalty shop. */
export enum PathType {
  EXTERNAL_PATH = 'EXTERNAL_PATH',
  INTERNAL_PATH = 'INTERNAL_PATH',
  MARKETING_ZERADURO = 'MARKETING_ZERADURO',
}

/** The placement of a banner on a page. */
export enum BannerLocation {
  TOP = 'top',
  BOTTOM = 'bottom',
  RIGHT = 'right',
  /** Within a page, at the place that the banner's `customLocationId` names. */
  CUSTOM = 'custom',
  TOP_LEFT = 'top_left',
  TOP_RIGHT = 'top_right',
  TOP_BIG = 'top_big',
  TOP_SMALL = 'top_small',
  PROMO_BOTTOM_BANNERS = 'promo_bottom_banners',
  TOURNAMENTS_BOTTOM_BANNERS = 'tournaments_bottom_banners',
  TOP_CUSTOM_HOME_PAGE = 'top_custom_home_page',
}
