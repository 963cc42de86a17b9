/** Kind of a placed bet: accumulator (EXPRESS), single or system. */
export enum BetType {
  EXPRESS = 'EXPRESS',
  SINGLE = 'SINGLE',
  SYSTEM = 'SYSTEM',
}

/** Kind of bet that the server offers for a slip. The server may know more values. */
export enum SlipTypeId {
  EXPRESS = 'EXPRESS',
  SINGLE = 'SINGLE',
  SYSTEM = 'SYSTEM',
}

/** Whether the server can accept the slip in its present form, and if not, why. The server may know more values. */
export enum SlipStatus {
  DUPLICATE_COMPETITOR = 'DUPLICATE_COMPETITOR',
  DUPLICATE_EVENT = 'DUPLICATE_EVENT',
  DUPLICATE_LEAGUE = 'DUPLICATE_LEAGUE',
  DUPLICATE_SPORT = 'DUPLICATE_SPORT',
  INCOMPATIBLE_BETLINES = 'INCOMPATIBLE_BETLINES',
  INCOMPATIBLE_LEAGUES = 'INCOMPATIBLE_LEAGUES',
  INCOMPATIBLE_SPORTS = 'INCOMPATIBLE_SPORTS',
  INVALID_BET_BUILDER = 'INVALID_BET_BUILDER',
  MARKETS_CHANGED = 'MARKETS_CHANGED',
  OK = 'OK',
  SINGLE_BETTING_ONLY = 'SINGLE_BETTING_ONLY',
}

/** Status of the market of a slip entry. */
export enum MarketStatus {
  CLOSED = 'CLOSED',
  DUPLICATE = 'DUPLICATE',
  LIMIT = 'LIMIT',
  MISSING = 'MISSING',
  PRICE_DOWN = 'PRICE_DOWN',
  PRICE_UP = 'PRICE_UP',
  SUSPENDED = 'SUSPENDED',
}

/** What the `errorCode` of a rejected bet contains. The server may know more values. */
export enum BetErrorCode {
  FREEBET_EXPIRED = 'free-bet-expired',
  FREEBET_INVALID = 'freebet.validation.failed',
  INSUFFICIENT_FUNDS = 'betting.insufficient-funds',
  LIMIT_EXCEEDED = 'bets-limit-exceeded',
  REJECTED = 'betting.rejected',
  SELF_EXCLUDED = 'customer.self-excluded',
  STAKE_OUT_OF_RANGE = 'betting.stake-out-of-range',
  WAGER_INVALID = 'wager.validation.failed',
}

/** The error of a whole placement whose outcome must be read with `getLastBetResult`. */
export const ANOTHER_BET_RESULT_CODE = 'ANOTHER_BET_RESULT'

/** State of one outcome of a bet in the customer's history. */
export enum OutcomeState {
  IN_PLAY = 'IN_PLAY',
  LOSE = 'LOSE',
  LOSE_HALF = 'LOSE_HALF',
  PRE_GAME = 'PRE_GAME',
  RETURN = 'RETURN',
  UNDEFINED = 'UNDEFINED',
  WIN = 'WIN',
  WIN_HALF = 'WIN_HALF',
}

/**
 * What the customer accepts when odds change while a bet is placed: any change, increases only, no change. The server
 * may know more values.
 */
export enum PriceChangePolicy {
  ALLOW_CHANGES = 'ALLOW_CHANGES',
  ALLOW_INCREASE = 'ALLOW_INCREASE',
  DENY_CHANGES = 'DENY_CHANGES',
  UNDEFINED = 'UNDEFINED',
}

/**
 * Why a cash-out was not completed at once: the amount changed, it is done, it is waiting. The server may know more
 * values.
 */
export enum CashOutReason {
  AMOUNT_CHANGED = 'AMOUNT_CHANGED',
  DONE = 'DONE',
  WAITING = 'WAITING',
}

/** Status of a cash-out answer. The server may know more values. */
export enum CashOutStatus {
  ERROR = 'ERROR',
  OK = 'OK',
}

/** Result of an operation on a sport wager. The server may know more values. */
export enum SportWagerResult {
  SUCCESSFUL = 'SUCCESSFUL',
}
