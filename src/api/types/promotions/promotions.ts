import type { SportWagerResult } from '@/api/enums/bets'
import type { SportBonusState } from '@/api/enums/bonuses'
import type {
  CategoryType,
  PromoActionType,
  PromotionActionButtonState,
  PromotionActionButtonType,
  PromoUnavailabilityReason,
  Rating,
} from '@/api/enums/promotions'
import type { CustomerBonusRequirement } from '@/api/types/bonuses/bonuses'
import type { Sparse, TovuImageFields } from '@/api/types/common'
import type { CouponDetails } from './coupons'

export interface PromotionActionButton extends Sparse<{
  currencyCode: string
  state: PromotionActionButtonState
  title: string
  value: number
  /** An address in the application. */
  customLink: string
  hintMessage: string
  settings: Sparse<{ key: string; value: string }>[]
}> {
  buttonType: PromotionActionButtonType
}

export type CustomerSportBonus = Sparse<{
  bonusId: number
  campaignId: number
  customerId: number
  customerLogin: string
  state: SportBonusState
  bonusCreatedAt: number
  bonusAmount: number
  transferAmount: number
  withdrawalAmount: number
  currencyCode: string
  bonusRequirements: CustomerBonusRequirement[]
  confirmation: Sparse<{ confirmationRequired: boolean; confirmed: boolean }>
  /** 0 to 100, like the two of the wager. */
  bonusProgress: number
  wagerProgress: number
  wagerProgressPercent: number
  wager: Sparse<{ result: SportWagerResult; expiredAt: number; requirements: CustomerBonusRequirement[] }>
  freebet: Sparse<{ state: string; expiredAt: number }>
  refuseAvailable: boolean
  wagerActive: boolean
  wagerExpiredAt: number
}>

/** The picture is a host and a path without a scheme; the description is HTML. */
export type PromotionBonusItem = Sparse<Record<'bonusItemTitle' | 'bonusItemImage' | 'bonusItemDescription', string>>

/** The description is HTML. */
export type PromotionHowWorksItem = Sparse<Record<'howWorksItemTitle' | 'howWorksItemDescription', string>>

interface CommonFields {
  /** Names the promotion in routes and requests. */
  actionUrl: string
  id: string
  /** The campaign id. */
  actionId: number
  categoryId: string
  promotionType: PromoActionType
  name: string
  shortDescription: string
  /** HTML. */
  description: string
  code: string
  bannerUrl: string
  bannerImage: TovuImageFields
  shortBannerImage: TovuImageFields
  landingPageImage: TovuImageFields
  bgColor: string
  startDateNumber: number
  endDateNumber: number
  isShowStartDateCountdown: boolean
  isShowEndDateCountdown: boolean
  startDateCountdown: number
  isNew: boolean
  isHot: boolean
  /** Shown to developers only. */
  isNT: boolean
  isArchived: boolean
  isBlockParticipationButton: boolean
  likes: number
  dislikes: number
  customerRating: Rating
  leaderBoardSize: number
  nativeScriptDescriptionKey: string
  /** "TWO" for a campaign with stages. */
  couponVersion: string
}

interface ListFields {
  shortBannerUrl: string
  isCustomerParticipating: boolean
  /** The customer's place in a tournament. */
  position: number
  couponCount: number
  superCouponCount: number
  superCouponsEnabled: boolean
  couponCampaignStartDate: number
}

interface DetailsFields {
  metaDescription: string
  /** ISO 8601, like the end. */
  activeTournamentStartDate: string
  activeTournamentEndDate: string
  couponDetails: CouponDetails
  sportBonus: CustomerSportBonus
  actionButton: PromotionActionButton
  /** The content key of the terms. */
  termsOfActions: string
  bonusTitle: string
  bonusItems: PromotionBonusItem[]
  howWorksTitle: string
  howWorksItems: PromotionHowWorksItem[]
  socialLinks: Sparse<{ name: string; url: string }>[]
  /** The past ones. */
  tournaments: { id: number; name?: string | null }[]
  isPromoAvailable: boolean
  unavailabilityReason: PromoUnavailabilityReason
  participationType: string
  howToUseBonusWidget: string
  couponHowItWorks: string
}

/** A promotion as the lists send it. */
export type ListedPromotion = Sparse<CommonFields & ListFields>

/** A promotion as its details send it. */
export type PromotionDetails = Sparse<CommonFields & DetailsFields>

/** What the client has learned of a promotion, by whichever way. */
export type Promotion = ListedPromotion & PromotionDetails

export interface PromotionsInput {
  categoryType: CategoryType
  categoryId: string | null
  ts?: number
}

export type PromotionsResult = Sparse<{ promotions: ListedPromotion[]; result: string }>

export interface PromotionDetailsInput {
  actionUrl: string
  pageSize: number
  ts?: number
}

export type PromotionDetailsResult = Sparse<{
  promotion: PromotionDetails
  isCustomerParticipating: boolean
  result: string
}>

export interface PromotionButtonInput {
  actionUrl: string
  buttonType: PromotionActionButtonType
  ts?: number
}

export interface PromotionRatingInput {
  id: string
  /** `null` takes the customer's rating back. */
  rating: Rating | null
}

export interface GamePromotionsInput {
  gameId: string
  providerId?: string | null
}

export type LinkedPromotion = Pick<
  Promotion,
  | 'categoryId'
  | 'actionUrl'
  | 'name'
  | 'bannerUrl'
  | 'bannerImage'
  | 'shortBannerImage'
  | 'endDateNumber'
  | 'termsOfActions'
  | 'bgColor'
  | 'isCustomerParticipating'
  | 'promotionType'
> &
  Sparse<{
    isAutoParticipating: boolean
    prizePool: Sparse<{ amount: Sparse<{ currency: string; value: number }>; freespinCount: number }>
  }>

export interface MarkAsShownInput extends GamePromotionsInput {
  actionUrl: string
  hideGameForever: boolean
}
