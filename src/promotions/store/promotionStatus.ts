/*
 * Derives a promotion's status and its time to start and end from its dates, the customer's sport
 * bonus and the coupon steps. The status function picks one of three sources: a sport bonus first,
 * then a coupon campaign, then plain dates. The current time is a parameter that defaults to the
 * server's clock, and a caller that passes it gets results for one and the same moment. The
 * analytics payload combines all of these values.
 */
import { SportWagerResult } from '@/api/enums/bets'
import { SportBonusState } from '@/api/enums/bonuses'
import { ParticipationStatus, PromoActionType } from '@/api/enums/promotions'
import type { CustomerSportBonus, Promotion } from '@/api/types/promotions/promotions'
import { DAY_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'

/**
 * These texts are also sent to analytics as they are, so renaming one changes the reported data.
 */
export type PromotionStatus = 'Not started' | 'In progress' | 'Completed' | 'Expired'

type MaybePromotion = Promotion | null | undefined

/** A coupon campaign of the second generation, which has stages and dates of its own. */
export function isPromoWithCoupons(promotion: MaybePromotion): boolean {
  return promotion?.promotionType === PromoActionType.COUPON && promotion.couponVersion === 'TWO'
}

/**
 * Counts full days only: 47 hours are "1 day" and 23 hours "0 days". Callers pass the distance to
 * a moment still ahead.
 */
function describeDays(distance: number): string {
  const days = Math.floor(distance / DAY_MS)
  return days === 1 ? '1 day' : `${days} days`
}

export function calculateTimeToEnd(promotion: MaybePromotion, now = ServerDate.now()): string | undefined {
  const hasCoupons = isPromoWithCoupons(promotion)
  // A coupon campaign ends, for this purpose, with its coupon generation; the promotion's own end
  // date is not used as a substitute.
  const end = hasCoupons ? promotion?.couponDetails?.couponGenerationEnd : promotion?.endDateNumber
  if (!end) return undefined
  if (now < end) return describeDays(end - now)
  // A coupon campaign gives no text after its end, while other promotions report that they have
  // ended.
  return hasCoupons ? undefined : 'ended'
}

function findStart(promotion: Promotion, now: number): number | null | undefined {
  if (!isPromoWithCoupons(promotion)) {
    return promotion.isShowStartDateCountdown ? promotion.startDateCountdown : promotion.startDateNumber
  }
  const { campaignStartDate, couponGenerationEnd } = promotion.couponDetails ?? {}
  // Without an end of generation the campaign counts as open, so its start is still given. After
  // that end there is no start to report.
  return (couponGenerationEnd ?? Infinity) > now ? campaignStartDate : undefined
}

export function calculateTimeToStart(promotion: MaybePromotion, now = ServerDate.now()): string | undefined {
  const start = promotion && findStart(promotion, now)
  if (!start) return undefined
  return now < start ? describeDays(start - now) : 'started'
}

export function determineSportBonusStatus(bonus: CustomerSportBonus, hasEnded: boolean): PromotionStatus {
  const { state, wager, bonusProgress, bonusRequirements: requirements } = bonus
  // A closed bonus is final, so this comes before the end date: one wagered successfully stays
  // completed after the promotion is over.
  if (state === SportBonusState.CLOSED) return wager?.result === SportWagerResult.SUCCESSFUL ? 'Completed' : 'Expired'
  if (hasEnded) return 'Expired'
  if (!requirements?.length) return 'Not started'
  if (bonusProgress === 100) return 'Completed'
  // A known progress decides alone, even at 0; the single requirements are looked at only when it
  // is missing.
  if (bonusProgress != null) return bonusProgress > 0 ? 'In progress' : 'Not started'
  if (requirements.every(({ satisfied }) => satisfied)) return 'Completed'
  // Values may be text or missing. Number turns undefined into NaN, which is not above 0, so such
  // a step has not begun.
  const hasBegun = requirements.some((step) => Number(step.progressBarValue) > 0 || Number(step.currentValue) > 0)
  return hasBegun ? 'In progress' : 'Not started'
}

export function determineTimeBasedStatus({ startDateNumber, endDateNumber }: Promotion, now: number): PromotionStatus {
  // The end itself still belongs to the promotion. A missing or zero end never expires, and a
  // missing start leaves it not started.
  if (endDateNumber && now > endDateNumber) return 'Expired'
  return startDateNumber && now >= startDateNumber ? 'In progress' : 'Not started'
}

export function determineCouponStatus(
  promotion: Promotion,
  hasEnded: boolean,
  now = ServerDate.now(),
): PromotionStatus {
  if (hasEnded) return 'Expired'
  const info = promotion.couponDetails?.participationInfo
  if (info?.status === ParticipationStatus.FULFILLED) return 'Completed'
  const steps = info?.stepsToParticipate?.filter((step) => step !== null) ?? []
  // Also true for an empty list, so a campaign without steps, or with only null ones, is judged by
  // its dates.
  if (steps.every(({ completed }) => completed)) return determineTimeBasedStatus(promotion, now)
  return steps.some(({ completed }) => completed) ? 'In progress' : 'Not started'
}

export function determinePromotionStatus(promotion: MaybePromotion, now = ServerDate.now()): PromotionStatus {
  if (!promotion) return 'Expired'
  // Only a missing end counts as open here; a 0 is taken as a moment long past, and a promotion
  // with a sport bonus that is not closed is then expired.
  const hasEnded = now > (promotion.endDateNumber ?? Infinity)
  if (promotion.sportBonus) return determineSportBonusStatus(promotion.sportBonus, hasEnded)
  if (isPromoWithCoupons(promotion)) return determineCouponStatus(promotion, hasEnded, now)
  return determineTimeBasedStatus(promotion, now)
}

export function getPromotionRewardAnalyticsPayload(promotion: Promotion) {
  return {
    reward_type: promotion.promotionType ?? undefined,
    reward_id: promotion.actionId ? String(promotion.actionId) : undefined,
    reward_description: promotion.name ?? undefined,
    status: determinePromotionStatus(promotion),
    is_new: promotion.isNew ?? false,
    time_to_start: calculateTimeToStart(promotion),
    time_to_end: calculateTimeToEnd(promotion),
  }
}

/** Whether a countdown counts to the end of the wagering, and not to that of the promotion. */
export function shouldShowWagerTimer(deadline?: number | null, state?: SportBonusState | null): boolean {
  // A missing deadline becomes 0, which has long passed, so no wager timer shows.
  return state !== SportBonusState.CLOSED && ServerDate.now() < (deadline ?? 0)
}
