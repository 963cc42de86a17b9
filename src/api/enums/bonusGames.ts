/** Kind of a fortune-wheel prize. The server may know more values. */
export enum FortuneWheelRewardType {
  BONUS = 'BONUS',
  FREEBET = 'FREEBET',
  FREESPIN = 'FREESPIN',
  RELOAD = 'RELOAD',
}

/** Kind of a bonus-game reward. The server may know more values. */
export enum BonusGameRewardType {
  BONUS = 'BONUS',
  FREEBET = 'FREEBET',
  FREESPIN = 'FREESPIN',
  MULTIPLIER = 'MULTIPLIER',
}

/** State of a fortune-wheel campaign. */
export enum CampaignState {
  ACTIVE = 'ACTIVE',
  AVAILABLE = 'AVAILABLE',
  CLOSED = 'CLOSED',
}

/** State of a pack in a list of packs. The server may know more values. */
export enum PackListState {
  ACTIVE = 'ACTIVE',
  CLOSED = 'CLOSED',
  UPCOMING = 'UPCOMING',
}

/** State of a pack. The server may know more values. */
export enum PackState {
  CALCULATED = 'CALCULATED',
}
