/** Direction of a payment. */
export enum PaymentType {
  DEPOSIT = 'DEPOSIT',
  WITHDRAWAL = 'WITHDRAWAL',
}

/** Where a payment system opens its page: in a frame, in a new window, or in the same window. */
export enum OpenIn {
  IFRAME = 'IFRAME',
  NEW_WINDOW = 'NEW_WINDOW',
  SAME_WINDOW = 'SAME_WINDOW',
}

/**
 * The screen or item from which a pending withdrawal is cancelled; sent with the cancellation. The server may know
 * more values.
 */
export enum WithdrawalCancelSource {
  ACCOUNT_SUMMARY_CARD = 'ACCOUNT_SUMMARY_CARD',
  DEPOSIT_METHODS_SCREEN = 'DEPOSIT_METHODS_SCREEN',
  DEPOSIT_SCREEN_ACTIVE_WITHDRAWAL = 'DEPOSIT_SCREEN_ACTIVE_WITHDRAWAL',
  TRANSACTION_DETAILS_SCREEN = 'TRANSACTION_DETAILS_SCREEN',
  TRANSACTION_LIST_ITEM = 'TRANSACTION_LIST_ITEM',
  WITHDRAWAL_CANCELLATION_MODAL = 'WITHDRAWAL_CANCELLATION_MODAL',
  WITHDRAWAL_METHODS_SCREEN = 'WITHDRAWAL_METHODS_SCREEN',
  WITHDRAWAL_SUCCESS_SCREEN = 'WITHDRAWAL_SUCCESS_SCREEN',
}

/** A wallet: the main account, the casino bonus account (CBC) or the sport bonus account (SBC). */
export enum UiAccountType {
  CBC = 'CBC',
  MAIN = 'MAIN',
  SBC = 'SBC',
}
