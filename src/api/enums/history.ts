/** Filters of the customer's history lists. */
export enum HistoryFilter {
  ALL = 'ALL',
  ALL_BETS = 'ALL_BETS',
  ALL_BONUS = 'ALL_BONUS',
  ALL_CBC = 'ALL_CBC',
  ALL_DEPOSITS = 'ALL_DEPOSITS',
  ALL_EGS = 'ALL_EGS',
  ALL_PAYMENTS = 'ALL_PAYMENTS',
  ALL_SBC = 'ALL_SBC',
  ALL_WITHDRAWALS = 'ALL_WITHDRAWALS',
  COMPLETED = 'COMPLETED',
  COMPLETED_BETS = 'COMPLETED_BETS',
  COMPLETED_DEPOSITS = 'COMPLETED_DEPOSITS',
  COMPLETED_EGS = 'COMPLETED_EGS',
  COMPLETED_PAYMENTS = 'COMPLETED_PAYMENTS',
  COMPLETED_WITHDRAWALS = 'COMPLETED_WITHDRAWALS',
  ZERADURO = 'ZERADURO',
  LOTTERY = 'LOTTERY',
  PENDING = 'PENDING',
  PENDING_BETS = 'PENDING_BETS',
  PENDING_EGS = 'PENDING_EGS',
  PENDING_WITHDRAWALS = 'PENDING_WITHDRAWALS',
}

/** Unit of a history date filter. */
export enum CustomerHistoryFilterType {
  DAY = 'DAY',
  HOUR = 'HOUR',
  MONTH = 'MONTH',
}

/** Status of a history item: bet states, lottery states, payment states. The server may know more values. */
export enum AccountHistoryStatus {
  BET_CALCULATED = 'BET_CALCULATED',
  BET_CALCULATED_CASHOUT = 'BET_CALCULATED_CASHOUT',
  BET_WAITING = 'BET_WAITING',
  LOTTERY_FINISHED = 'LOTTERY_FINISHED',
  LOTTERY_IN_PROGRESS = 'LOTTERY_IN_PROGRESS',
  LOTTERY_REGISTERED = 'LOTTERY_REGISTERED',
  LOTTERY_REGISTRATION_FAILED = 'LOTTERY_REGISTRATION_FAILED',
  PAY_CANCELLED = 'PAY_CANCELLED',
  PAY_PROCESSING = 'PAY_PROCESSING',
  PAY_STARTED = 'PAY_STARTED',
  PAY_WAITING = 'PAY_WAITING',
}

/** Group of a history transaction. */
export enum TransactionGroup {
  BET = 'BET',
  EGS = 'EGS',
  EGSOW = 'EGSOW',
  EWGS = 'EWGS',
  EWGST = 'EWGST',
  ZERADURO = 'ZERADURO',
  MARKETING = 'MARKETING',
  MG = 'MG',
  PAYMENT = 'PAYMENT',
}

/** Colour class of an outcome in the history: negative, pending, positive. The server may know more values. */
export enum StatusColor {
  NEGATIVE = 'NEGATIVE',
  PENDING = 'PENDING',
  POSITIVE = 'POSITIVE',
}

/**
 * Operation type of a transaction in the customer's history: purchase, payout, refund. The server may know more
 * values.
 */
export enum NliOperationType {
  PAYOUT = 'PAYOUT',
  PURCHASE = 'PURCHASE',
  REFUND = 'REFUND',
}
