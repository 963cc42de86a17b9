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
