/** Kind of promotion. */
export enum PromoActionType {
  BONUS_PACK = 'BONUS_PACK',
  CBC = 'CBC',
  COUPON = 'COUPON',
  EGS = 'EGS',
  EGS_CASHBACK = 'EGS_CASHBACK',
  FORTUNE_WHEEL = 'FORTUNE_WHEEL',
  LEADERBOARD_EG = 'LEADERBOARD_EG',
  LEADERBOARD_SPORTS = 'LEADERBOARD_SPORTS',
  NO_PARTICIPATION = 'NO_PARTICIPATION',
  PLAIN_CONFIRM = 'PLAIN_CONFIRM',
  QUEST_CAMPAIGN = 'QUEST_CAMPAIGN',
  SBC = 'SBC',
  SPORT = 'SPORT',
  STATIC = 'STATIC',
}

/** Kind of the action button of a promotion. */
export enum PromotionActionButtonType {
  CLAIM = 'CLAIM',
  CUSTOM = 'CUSTOM',
  DEPOSIT = 'DEPOSIT',
  EXCHANGE = 'EXCHANGE',
  EXCHANGED = 'EXCHANGED',
  FREESPIN = 'FREESPIN',
  GET_COUPON = 'GET_COUPON',
  GO_TO_BROADCAST = 'GO_TO_BROADCAST',
  IDENTIFICATION_NEEDED = 'IDENTIFICATION_NEEDED',
  LEADERBOARD = 'LEADERBOARD',
  LOGIN = 'LOGIN',
  MAKE_BET = 'MAKE_BET',
  NONE = 'NONE',
  ON_BONUS_WALLET = 'ON_BONUS_WALLET',
  PARTICIPATE = 'PARTICIPATE',
  PARTICIPATING = 'PARTICIPATING',
  PARTICIPATION_PROCESSING = 'PARTICIPATION_PROCESSING',
  PLAY = 'PLAY',
  PLAY_COMPLEX = 'PLAY_COMPLEX',
  WATCH_RESULTS = 'WATCH_RESULTS',
}

/** State of the action button of a promotion. The server may know more values. */
export enum PromotionActionButtonState {
  INFO = 'INFO',
}

/** Why a promotion is not available to the customer. The server may know more values. */
export enum PromoUnavailabilityReason {
  ACCOUNT_RESTRICTED = 'ACCOUNT_RESTRICTED',
  CAMPAIGN_FINISHED = 'CAMPAIGN_FINISHED',
  CAMPAIGN_FINISHED_PARTICIPANT = 'CAMPAIGN_FINISHED_PARTICIPANT',
  GENERIC = 'GENERIC',
  LOYALTY_LEVEL = 'LOYALTY_LEVEL',
  REGISTRATION = 'REGISTRATION',
  WHITE_LIST_OR_INSTANT = 'WHITE_LIST_OR_INSTANT',
}

/** Kind of a promotions category. */
export enum CategoryType {
  ALL = 'ALL',
  ARCHIVED = 'ARCHIVED',
  BONUS_WALLET = 'BONUS_WALLET',
  COMPLEX = 'COMPLEX',
  CUSTOM = 'CUSTOM',
  CUSTOMER = 'CUSTOMER',
  CUSTOMER_ARCHIVED = 'CUSTOMER_ARCHIVED',
}

/** Filter of a coupon campaign's prizes: the customer's own. The server may know more values. */
export enum CampaignPrizesFilter {
  MINE = 'MINE',
}

/** State of a coupon campaign. The server may know more values. */
export enum CouponCampaignState {
  ACTIVE = 'ACTIVE',
  CLOSED = 'CLOSED',
}

/** Status of a stage of a coupon campaign. The server may know more values. */
export enum CouponStageStatus {
  COUPON_GENERATION = 'COUPON_GENERATION',
  TRANSLATION = 'TRANSLATION',
  TRANSLATION_FINISHED = 'TRANSLATION_FINISHED',
  TRANSLATION_NEXT = 'TRANSLATION_NEXT',
}

/** What earns a coupon: casino bets, sport bets, both. The server may know more values. */
export enum CouponType {
  EGS_BET = 'EGS_BET',
  SPORT_BET = 'SPORT_BET',
  SPORT_EGS_BET = 'SPORT_EGS_BET',
}

/** Kind of a leaderboard prize. The server may know more values. */
export enum LeaderBoardRewardType {
  BONUS = 'BONUS',
  CASH = 'CASH',
  FREEBET = 'FREEBET',
  FREESPIN = 'FREESPIN',
  PRIZE = 'PRIZE',
  TEXT = 'TEXT',
}

/** State of the customer's participation in a promotion. The server may know more values. */
export enum ParticipationStatus {
  FULFILLED = 'FULFILLED',
}

/** A step the customer must take to take part: log in, confirm, deposit, bet. The server may know more values. */
export enum ParticipationStepType {
  AUTHORIZATION = 'AUTHORIZATION',
  BET = 'BET',
  CONFIRMATION = 'CONFIRMATION',
  DEPOSIT = 'DEPOSIT',
}

/** The customer's rating of a promotion. */
export enum Rating {
  NEGATIVE = 'NEGATIVE',
  POSITIVE = 'POSITIVE',
}
