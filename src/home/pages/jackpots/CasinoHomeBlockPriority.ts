/** A place on the sports home. */
export enum CasinoHomeBlockPriority {
  Jackpots = 'Jackpots',
  Promotions = 'Promotions',
}
