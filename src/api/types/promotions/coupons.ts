/*
 * Types the data of coupon campaigns: their stages and prizes, the customer's own coupons, the
 * list of prizes won and the promotions with coupons. A stage number links these shapes, since
 * details, coupons, prizes and the prize request carry one, and `campaignId` links a request to
 * its campaign. Fields are mostly wrapped in `Sparse`; a few identifying ones stand outside it.
 */
import type {
  CampaignPrizesFilter,
  CouponCampaignState,
  CouponStageStatus,
  CouponType,
  ParticipationStatus,
  ParticipationStepType,
  PromoActionType,
} from '@/api/enums/promotions'
import type { AvatarFields, Sparse, TovuImageFields } from '@/api/types/common'

/**
 * Shared by the main prize and the stage prizes. `Sparse` is applied after the intersection, so it
 * covers these fields as well as the ones that each prize adds.
 */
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
  /**
   * The entries themselves may be null, so a step has to be checked before its `completed` or
   * `type` is read.
   */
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

/**
 * The id stays outside `Sparse` and may be a number or a string, so a strict comparison needs both
 * sides in one form: 7 and "7" are not equal.
 */
export interface CampaignCoupon extends Sparse<{ winning: boolean; stageNumber: number }> {
  id: number | string
}

export interface CampaignCouponsStage extends Sparse<{
  stageStart: number
  couponGenerationEnd: number
  translationStart: number
  translationEnd: number
  currentStage: boolean
  couponCount: number
  superCouponCount: number
  winningCouponCount: number
}> {
  stageNumber: number
}

/** The customer's coupons in one campaign. */
export type CampaignCoupons = Sparse<{
  total: number
  coupons: CampaignCoupon[]
  superCouponsTotal: number
  superCoupons: CampaignCoupon[]
  stages: CampaignCouponsStage[]
  superCouponsEnabled: boolean
  expirationEnabled: boolean
}>

/**
 * `stageNumber` is required whichever filter is chosen, even where the prizes returned are not
 * limited to that stage.
 */
export interface CouponCampaignPrizesInput {
  campaignId: number
  stageNumber: number
  /** The customer's own prizes are those of every stage. */
  filter: CampaignPrizesFilter | 'ALL'
}

export type CouponCampaignPrize = Sparse<{
  prizeName: string
  couponId: number | string
  stageNumber: number
  isCurrentCustomerPrize: boolean
  nickname: string
  tournamentStageName: string
  superCoupon: boolean
  /**
   * `Omit` takes the original `image` out before the narrower one is added. A plain intersection
   * would keep the demands of both, and a picture with just `src` might not fit.
   */
  avatar: Omit<AvatarFields, 'image'> & { image?: Pick<TovuImageFields, 'src'> | null }
}>

export type CouponCampaignPrizeList = Sparse<{ prizes: CouponCampaignPrize[]; hasMorePrizes: boolean }>

/**
 * A prize in this stage has an id and a name but no picture, while `CouponStagePrize` has pictures
 * and no id; the two cannot stand in for each other.
 */
export interface CustomerCouponStage extends Sparse<{
  couponCount: number
  status: CouponStageStatus
  translationStart: number
  translationEnd: number
  translationUrl: string
  /** What the customer has won in it. */
  prizes: Sparse<{ id: number; name: string; superPrize: boolean }>[]
}> {
  stageNumber: number
}

export type CustomerCouponPromotion = Sparse<{
  code: string
  actionUrl: string
  name: string
  categoryId: string
  shortBannerImage: TovuImageFields
  isCustomerParticipating: boolean
  promotionType: PromoActionType
}>

export interface CustomerCouponPromo extends Sparse<{
  couponCount: number
  superCouponCount: number
  hasPrizes: boolean
  superCouponsEnabled: boolean
  expirationEnabled: boolean
  promotion: CustomerCouponPromotion
  stages: CustomerCouponStage[]
}> {
  campaignId: number
  state: CouponCampaignState
}
