/*
 * Reads the server's coupon answers against expected shapes before the rest of the code uses them.
 * The small guards at the top describe optional fields, and each reader combines them into the
 * shape of its answer. Nested lists are read separately with their own shapes.
 */
import { CouponCampaignState } from '@/api/enums/promotions'
import type { CampaignCoupons, CouponCampaignPrizeList, CustomerCouponPromo } from '@/api/types/promotions/coupons'
import { isNumber, isString } from '@/kernel/guards/guards'
import { keepReadable, listOf, optional, readNullableList, readRecord } from '@/kernel/guards/readAnswer'
import { sortCurrentCustomerPrizesFirst } from './couponStages'

const count = optional(isNumber)
const text = optional(isString)
/**
 * A number can still be no date: `new Date(9e15)` is beyond the range JavaScript allows and gives
 * NaN, which this guard turns down.
 */
const moment = optional((value: unknown) => isNumber(value) && !Number.isNaN(new Date(value).getTime()))

export const isCouponNumber = (value: unknown): value is number | string => isNumber(value) || isString(value)

export function readCampaignCoupons(answer: CampaignCoupons | null) {
  const record = readRecord(answer, { total: isNumber, superCouponsTotal: count })
  // Missing totals become 0 and missing flags false, so callers need no null checks for them.
  return {
    total: record.total ?? 0,
    superCouponsTotal: record.superCouponsTotal ?? 0,
    superCouponsEnabled: !!record.superCouponsEnabled,
    expirationEnabled: !!record.expirationEnabled,
    coupons: readNullableList(record.coupons, { id: isCouponNumber }),
    superCoupons: keepReadable(record.superCoupons, { id: isCouponNumber }),
    stages: keepReadable(record.stages, {
      stageNumber: isNumber,
      stageStart: moment,
      couponCount: count,
      superCouponCount: count,
      winningCouponCount: count,
    }),
  }
}

export function readPrizes(answer: CouponCampaignPrizeList | null) {
  const shape = { prizeName: text, nickname: text, tournamentStageName: text, couponId: optional(isCouponNumber) }
  // Spreading a null answer adds nothing, so the result still has `prizes`. The customer's own
  // prizes move to the front, with the order otherwise kept.
  return { ...answer, prizes: sortCurrentCustomerPrizesFirst(readNullableList(answer?.prizes, shape)) }
}

export function readCustomerCoupons(campaigns: CustomerCouponPromo[] | null | undefined): CustomerCouponPromo[] {
  const stage = {
    stageNumber: isNumber,
    couponCount: count,
    translationStart: moment,
    prizes: optional(listOf({ name: text })),
  }
  return readNullableList(campaigns, {
    campaignId: isNumber,
    // Any state other than these two fails the guard, so a state added to the enum must be added
    // here as well.
    state: (state) => state === CouponCampaignState.ACTIVE || state === CouponCampaignState.CLOSED,
    couponCount: count,
    superCouponCount: count,
    promotion: optional({ name: text, actionUrl: text, categoryId: text }),
  }).map((campaign) => ({ ...campaign, stages: keepReadable(campaign.stages, stage) }))
}
