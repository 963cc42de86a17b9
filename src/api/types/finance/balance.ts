/** A recent deposit, for analytics. The server repeats it in later answers. */
export interface DepositMetric {
  status: string
  firstDeposit: boolean
  paymentSystemId: string
  /** In the operator's accounting currency, US dollars. */
  systemAmount: number
  paymentId: number
}

export interface BalanceResult {
  balance: number
  lastModifiedAt: number
  /** The casino bonus wallet. */
  cbcBalance: number | null
  currency: string
  depositMetrics: DepositMetric[] | null
  cashbackBalance?: number | null
  cashbackEndDate?: number | null
}
