import type { Sparse } from '@/api/types/common'

export type AffiliateGeneralStats = Sparse<{
  balance: number
  /** What the pages show as the balance. */
  pendingBalance: number
  /** The partner's share of the profit. */
  percent: number
  affiliatedCustomersCount: number
  profitForPeriod: number
  profit: number
}>

export type AffiliateOperation = {
  /** Seconds. */
  date: number
  balance: number
} & Sparse<{
  debit: number
  credit: number
  pendingDebit: number
  pendingCredit: number
  pendingBalance: number
  typeId: number
}>

export interface AffiliateStatsInput {
  page: number
  /** A number of days, or a month as "m03/2025". */
  range: string
}

export interface AffiliateStatsResult {
  operations: AffiliateOperation[] | null
  stats: AffiliateGeneralStats | null
  totalCount: number | null
}

export interface AffiliateBonusCode {
  id: number
  bonusCode: string
  /** The partner's link with this code. */
  link: string
}

export interface AffiliatedCustomer {
  login: string
  bonusCode: string | null
  /** Seconds. */
  createdAt: number | null
}

export interface AffiliatedCustomersInput {
  isDepositedOnly: boolean
  range: string
  bonusCode: string
}
