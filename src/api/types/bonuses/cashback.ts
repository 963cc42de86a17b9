/*
 * Models a customer's cashback campaign: its period and current round, the amounts by round, the
 * confirmation, and the wagering progress of a bonus.
 */
import type { CashbackConfirmationState } from '@/api/enums/bonuses'
import type { Sparse } from '@/api/types/common'

/** Dates are ISO texts. */
export type Cashback = Sparse<{
  campaignStartDate: string
  campaignEndDate: string
  actualRoundStartDate: string
  actualRoundEndDate: string
  confirmation: Sparse<{
    confirmationState: CashbackConfirmationState
    confirmedAt: string
    canceled_at: string
    declineReason: string
  }>
  rounds: Sparse<{ roundStartDate: string; roundEndDate: string; cashbackAmount: number }>[]
  currency: string
  actionUrl: string
  categoryId: string
  /** Nothing accrues while the bonus of an earlier round is being wagered. */
  suspended: boolean
  bonusAutoTransferEnabled: boolean
  /**
   * The finished share is `currentAmount / requiredAmount`, so 250 of 1000 is a quarter; catch a
   * missing or zero requirement before dividing.
   */
  wagerProgress: Sparse<{ bonusId: number; currentAmount: number; requiredAmount: number }>
  refuseAvailable: boolean
}>

export interface CashbackResult {
  cashback?: Cashback | null
}
