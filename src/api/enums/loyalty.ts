/** How a loyalty or VIP benefit is measured: an amount, yes or no, a percentage. The server may know more values. */
export enum BenefitType {
  AMOUNT = 'AMOUNT',
  BOOLEAN = 'BOOLEAN',
  PERCENTAGE = 'PERCENTAGE',
}

/** State of the fast track to VIP. The server may know more values. */
export enum VipFastTrackStatus {
  AVAILABLE = 'AVAILABLE',
  NOT_LOGGED_IN = 'NOT_LOGGED_IN',
  VIP = 'VIP',
}

/** Verification step of the fast track to VIP. The server may know more values. */
export enum VerificationStatus {
  NEEDS_VERIF = 'NEEDS_VERIF',
  VERIFIED = 'VERIFIED',
  VERIF_PENDING = 'VERIF_PENDING',
  VERIF_STARTED = 'VERIF_STARTED',
}

/** Deposit step of the fast track to VIP. The server may know more values. */
export enum DepositStatus {
  DEPOSIT_PENDING = 'DEPOSIT_PENDING',
  DEPOSIT_SUCCESS = 'DEPOSIT_SUCCESS',
  NEEDS_DEPOSIT = 'NEEDS_DEPOSIT',
  UNAVAILABLE = 'UNAVAILABLE',
}

/** Status of an order in the loyalty shop. The server may know more values. */
export enum ShopOrderStatus {
  CANCELLED = 'CANCELLED',
}

/** Sections of the reward centre. The server may know more values. */
export enum RewardCenterId {
  ACHIEVEMENTS = 'ACHIEVEMENTS',
  ADVENT_CALENDAR = 'ADVENT_CALENDAR',
  BONUS_CODE = 'BONUS_CODE',
  CASHBACK = 'CASHBACK',
  COUPONS = 'COUPONS',
  COUPON_STORAGE = 'COUPON_STORAGE',
  EGS_LEVEL = 'EGS_LEVEL',
  LOYALTY_PROGRAM = 'LOYALTY_PROGRAM',
  LOYALTY_PROGRAM_V2 = 'LOYALTY_PROGRAM_V2',
  MY_BONUSES = 'MY_BONUSES',
  PATH_TO_VIP = 'PATH_TO_VIP',
  PRE_VIP = 'PRE_VIP',
  PROMOTIONS = 'PROMOTIONS',
  REFERRAL_PROGRAM = 'REFERRAL_PROGRAM',
  SMARTICO = 'SMARTICO',
  ZEREZ_EVOZUD = 'ZEREZ_EVOZUD',
  WHEEL_OF_FORTUNE = 'WHEEL_OF_FORTUNE',
}

/** Kind of a lootbox prize; EMPTY is no prize. The server may know more values. */
export enum RewardType {
  BONUS = 'BONUS',
  EMPTY = 'EMPTY',
  FREEBET = 'FREEBET',
  FREESPIN = 'FREESPIN',
  LOYALTY_POINTS = 'LOYALTY_POINTS',
  RELOAD = 'RELOAD',
}
