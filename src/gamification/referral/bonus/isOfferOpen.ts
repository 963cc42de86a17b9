import { ProgramParticipationStatus } from '@/api/enums/referral'
import type { ReferralRecord } from '@/api/types/gamification/referral'

/** The customer was invited, and the invitation still leads to a bonus. */
export function isOfferOpen({ referralDetails }: ReferralRecord): boolean {
  if (!referralDetails || referralDetails.bonusClosed || referralDetails.bonusExpired) return false
  const { status } = referralDetails
  return status !== ProgramParticipationStatus.EXPIRED && status !== ProgramParticipationStatus.COMPLETED
}
