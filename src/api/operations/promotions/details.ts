import { defineMutation, defineQuery } from '@/api/documents/defineOperation'
import { customerSportBonusFields } from '@/api/fragments/bonuses'
import { tovuImageFields } from '@/api/fragments/common'
import { promotionActionButtonFields } from '@/api/fragments/promotions'
import type { PromotionVizPageInput, PromotionVizPageResult } from '@/api/types/support/cms'
import type { ParticipationInput } from '@/api/types/bonuses/bonuses'
import type { Acknowledgement } from '@/api/types/common'
import type {
  PromotionActionButton,
  PromotionButtonInput,
  PromotionDetailsInput,
  PromotionDetailsResult,
  PromotionRatingInput,
} from '@/api/types/promotions/promotions'

/** One promotion with all its details. */
export const getPromotionDetails = defineQuery<PromotionDetailsInput, PromotionDetailsResult>({
  name: 'getPromotionDetails',
  path: 'promotions.getPromotion',
  input: 'PromotionRequest!',
  select: `
    promotion {
      sportBonus { ...CustomerSportBonusFields }
      howToUseBonusWidget termsOfActions bonusTitle
      bonusItems { bonusItemTitle bonusItemImage bonusItemDescription }
      howWorksTitle
      howWorksItems { howWorksItemTitle howWorksItemDescription }
      actionId actionUrl bannerUrl
      bannerImage { ...TovuImageFields }
      code description metaDescription isArchived leaderBoardSize name shortDescription nativeScriptDescriptionKey
      activeTournamentStartDate activeTournamentEndDate startDateNumber endDateNumber isNew
      socialLinks { name url }
      participationType promotionType
      actionButton { ...PromotionActionButtonFields }
      tournaments { name id }
      isNT isShowEndDateCountdown isShowStartDateCountdown startDateCountdown isHot isBlockParticipationButton id
      likes dislikes customerRating categoryId
      shortBannerImage { ...TovuImageFields }
      bgColor
      landingPageImage { ...TovuImageFields }
      couponVersion
      couponDetails {
        campaignId campaignStartDate countingType couponGenerationEnd
        participationInfo { status stepsToParticipate { completed type } }
        stages {
          couponGenerationEnd
          prizes { darkBackground lightBackground imageData { ...TovuImageFields } name prizeCount superPrize }
          stageNumber translationStart translationEnd translationUrl
        }
        mainPrize { description name lightBackground darkBackground imageData { ...TovuImageFields } }
        translationStart translationEnd hasPrizes superCouponsEnabled expirationEnabled couponNumberPerSuperCoupon
      }
      isPromoAvailable couponHowItWorks unavailabilityReason
    }
    isCustomerParticipating result
  `,
  fragments: [customerSportBonusFields, tovuImageFields, promotionActionButtonFields],
})

/** The page content of a promotion. */
export const getPromotionVizPage = defineQuery<PromotionVizPageInput, PromotionVizPageResult>({
  name: 'getPromotionVizPage',
  path: 'viz.getPromotionVizPage',
  input: 'PromotionVizQueryRequest!',
  select: 'content',
})

/** Sets whether the customer takes part in a promotion. */
export const doPromotionParticipation = defineMutation<ParticipationInput, { confirmed: boolean | null }>({
  name: 'doPromotionParticipation',
  path: 'promotions.setParticipation',
  input: 'SetParticipationRequest!',
  select: 'confirmed',
  sendOnce: false,
})

/** Presses a promotion's action button and answers its next state. */
export const doButtonMutation = defineMutation<PromotionButtonInput, { actionButton: PromotionActionButton | null }>({
  name: 'doButtonMutation',
  path: 'promotions.updatePromotion',
  input: 'UpdatePromotionRequest!',
  select: 'actionButton { ...PromotionActionButtonFields }',
  fragments: [promotionActionButtonFields],
  sendOnce: true,
})

/** Likes or dislikes a promotion. */
export const doPromotionRate = defineMutation<PromotionRatingInput, Acknowledgement>({
  name: 'doPromotionRate',
  path: 'promotions.rate',
  input: 'RatePromotionRequest!',
  select: 'result',
  sendOnce: true,
})
