import type { DepositStatus, VerificationStatus, VipFastTrackStatus } from '@/api/enums/loyalty'
import type { Sparse } from '@/api/types/common'

/** How far the customer has come on the fast track to VIP. */
export type VipFastTrackState = Sparse<{
  status: VipFastTrackStatus
  verificationStatus: VerificationStatus
  depositStatus: DepositStatus
  /** What the deposit must come to, in `depositCurrency` or else the customer's currency. */
  depositAmount: number
  depositCurrency: string
}>
