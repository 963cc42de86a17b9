/** Requirement of the referral programme. */
export enum ProgramRequirementType {
  BET = 'BET',
  CONFIRMATION = 'CONFIRMATION',
  DEPOSIT = 'DEPOSIT',
  EGS_BET_AMOUNT = 'EGS_BET_AMOUNT',
  EGS_BET_COUNT = 'EGS_BET_COUNT',
  IDENTIFICATION = 'IDENTIFICATION',
  REGISTRATION = 'REGISTRATION',
  SPORT_BET_AMOUNT = 'SPORT_BET_AMOUNT',
  SPORT_BET_COUNT = 'SPORT_BET_COUNT',
}

/** Reward of the referral programme. */
export enum ProgramRewardType {
  FREEBET = 'FREEBET',
  FREESPIN = 'FREESPIN',
}

/** State of the customer's participation in the referral programme. The server may know more values. */
export enum ProgramParticipationStatus {
  AVAILABLE = 'AVAILABLE',
  COMPLETED = 'COMPLETED',
  EXPIRED = 'EXPIRED',
  PENDING = 'PENDING',
}

/** State of the customer's partner (affiliate) account. */
export enum AffiliatePartnerStatus {
  CLOSED = 'CLOSED',
  DISABLED = 'DISABLED',
  NO = 'NO',
  YES = 'YES',
}

/** The fixed ranges of the partner's lists, as the server takes them. */
export enum DateRangeDefaultDay {
  OneDay = '1',
  ThreeDays = '3',
  SevenDays = '7',
  FifteenDays = '15',
  ThirtyDays = '30',
}

/** Kind of an operation on the partner's balance. */
export enum OperationTypeMappingType {
  BetId = 1,
  PartnerId = 2,
  SportBonusWithdrawalId = 3,
  AdminFeeId = 4,
}

export enum AffiliateErrors {
  /** The account has moved to an outside partner system. */
  PROFILE_MIGRATED_ERROR = 'PROFILE_MIGRATED_ERROR',
}
