import type { CouponType, ParticipationStatus, ParticipationStepType } from '@/api/enums/promotions'
import type { Sparse, TovuImageFields } from '@/api/types/common'

interface PrizeLook {
  name: string
  imageData: TovuImageFields
  lightBackground: string
  darkBackground: string
}

export type CouponMainPrize = Sparse<PrizeLook & { description: string }>

export type CouponStagePrize = Sparse<PrizeLook & { prizeCount: number; superPrize: boolean }>

/** A "translation" is the broadcast of a draw. */
export type CouponDetailsStage = Sparse<{
  /** From 1. */
  stageNumber: number
  couponGenerationEnd: number
  translationStart: number
  translationEnd: number
  translationUrl: string
  prizes: CouponStagePrize[]
}>

export type CouponParticipationStep = Sparse<{ completed: boolean; type: ParticipationStepType }>

export type CouponParticipationInfo = Sparse<{
  status: ParticipationStatus
  stepsToParticipate: (CouponParticipationStep | null)[]
}>

export type CouponDetails = Sparse<{
  campaignId: number
  campaignStartDate: number
  countingType: CouponType
  couponGenerationEnd: number
  participationInfo: CouponParticipationInfo
  stages: CouponDetailsStage[]
  mainPrize: CouponMainPrize
  translationStart: number
  translationEnd: number
  /** The customer has won something. */
  hasPrizes: boolean
  superCouponsEnabled: boolean
  /** Coupons count for their own stage only. */
  expirationEnabled: boolean
  couponNumberPerSuperCoupon: number
}>
