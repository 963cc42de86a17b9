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
