import type { ReferralRecord } from '@/api/types/gamification/referral'
import { isOfferOpen } from '@/gamification/referral/bonus/isOfferOpen'

export const isAllSatisfied = ({ referralDetails }: ReferralRecord) =>
  !referralDetails?.requirements?.some(({ satisfied }) => satisfied === false)

/** An offer that has lapsed must not ask for a deposit any more. A reward that is earned is told all the same. */
export const isOfferWorthShowing = (referral: ReferralRecord) =>
  !!referral.referralDetails && (isOfferOpen(referral) || isAllSatisfied(referral))
