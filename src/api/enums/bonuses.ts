/** Category of a bonus; CBC is a casino bonus, SBC a sport bonus. */
export enum BonusCategory {
  ACCUMULATIVE = 'ACCUMULATIVE',
  CBC = 'CBC',
  FIRST_DEPOSIT = 'FIRST_DEPOSIT',
  SBC = 'SBC',
  UNKNOWN = 'UNKNOWN',
}

/** State of a bonus of a bonus campaign. */
export enum BonusState {
  ACTIVE = 'ACTIVE',
  CANCELLED = 'CANCELLED',
  EMPTY = 'EMPTY',
  PENDING_BET_RESULTS = 'PENDING_BET_RESULTS',
  SUCCESSFUL = 'SUCCESSFUL',
  SUCCESSFUL_WITH_ACTIVE_BONUS = 'SUCCESSFUL_WITH_ACTIVE_BONUS',
}

/** Status of a customer's bonus while its wagering runs. The server may know more values. */
export enum BonusStatus {
  PENDING_BET_RESULTS = 'PENDING_BET_RESULTS',
  UNKNOWN = 'UNKNOWN',
  WAIT_WAGERING_COMPLETE = 'WAIT_WAGERING_COMPLETE',
}

/** The step a customer's bonus is at. */
export enum BonusStep {
  FREEBET = 'FREEBET',
  FREESPIN = 'FREESPIN',
  REQUIREMENTS = 'REQUIREMENTS',
  TRANSFER = 'TRANSFER',
  WAGER = 'WAGER',
}

/** Side of a bonus campaign: casino (EGS), sport, none. */
export enum BonusCampaignType {
  EGS = 'EGS',
  NONE = 'NONE',
  SPORT = 'SPORT',
}

/** What a bonus grants. */
export enum AvailableBonusType {
  BONUS_AMOUNT = 'BONUS_AMOUNT',
  FREEBET = 'FREEBET',
  FREESPIN = 'FREESPIN',
  MAX_BONUS_AMOUNT = 'MAX_BONUS_AMOUNT',
}

/** State of a customer's bonus: active or available to take. */
export enum CustomerBonusState {
  ACTIVE = 'ACTIVE',
  AVAILABLE = 'AVAILABLE',
}

/** State of a sport bonus. */
export enum SportBonusState {
  ACTIVE = 'ACTIVE',
  CLOSED = 'CLOSED',
}

/** Kind of requirement of a bonus or promotion. */
export enum RequirementType {
  BET_AMOUNT = 'BET_AMOUNT',
  BET_COUNT = 'BET_COUNT',
  BONUS_CODE_CONFIRMATION = 'BONUS_CODE_CONFIRMATION',
  BONUS_DEPOSIT = 'BONUS_DEPOSIT',
  CLOSE_ACTIVE_BONUS = 'CLOSE_ACTIVE_BONUS',
  COMPLEX = 'COMPLEX',
  CONFIRMATION = 'CONFIRMATION',
  DEPOSIT = 'DEPOSIT',
  DEPOSIT_AMOUNT = 'DEPOSIT_AMOUNT',
  DEPOSIT_BONUS_CODE = 'DEPOSIT_BONUS_CODE',
  IDENTIFICATION = 'IDENTIFICATION',
  UNKNOWN = 'UNKNOWN',
}

/** Unit of a requirement: a count or money. */
export enum RequirementValueType {
  COUNT = 'COUNT',
  MONEY = 'MONEY',
}

/** What refusing a bonus does. The server may know more values. */
export enum RefuseBonusType {
  FREEBET_CANCEL = 'FREEBET_CANCEL',
  FREESPIN_CANCEL = 'FREESPIN_CANCEL',
  ONLY_WRITEOFF = 'ONLY_WRITEOFF',
  WRITEOFF_AND_DEPOSIT_RETURN = 'WRITEOFF_AND_DEPOSIT_RETURN',
}

/** What a freebet pays out: its own amount, the net win, or both. The server may know more values. */
export enum TransferType {
  BONUS = 'BONUS',
  WIN = 'WIN',
  WIN_PLUS_BONUS = 'WIN_PLUS_BONUS',
}

/** Wallet that wagering draws on. The server may know more values. */
export enum WagerSourceWalletType {
  EGS = 'EGS',
  MAIN = 'MAIN',
  SPORT = 'SPORT',
}

/** The customer's answer to a cashback offer. */
export enum CashbackConfirmationState {
  CONFIRMED = 'CONFIRMED',
  DECLINED = 'DECLINED',
  NOT_CONFIRMED = 'NOT_CONFIRMED',
  REFUSED = 'REFUSED',
}
