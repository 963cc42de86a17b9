/** What the amount in a withdrawal's success dialog is. */
export enum PaymentsWithdrawalsType {
  /** The balance that is left. */
  DEFAULT = 'DEFAULT',
  /** The payout after tax. */
  INCOME_TAX = 'INCOME_TAX',
}
