import { defineQuery, type EmptyInput, type NoInput } from '@/api/documents/defineOperation'
import { tovuImageFields } from '@/api/fragments/common'
import type { WheelCampaign } from '@/api/types/gamification/fortuneWheels'
import type { LoyaltyProgramAccessResult, LoyaltyProgramCampaignsResult } from '@/api/types/gamification/pathToVip'
import type { CustomerCouponPromo } from '@/api/types/promotions/coupons'
import type { PromotionsInput, PromotionsResult } from '@/api/types/promotions/promotions'

/** The promotions of a category. */
export const getPromotions = defineQuery<PromotionsInput, PromotionsResult>({
  name: 'getPromotions',
  path: 'promotions.getPromotions',
  input: 'GetPromotionsRequest!',
  select: `
    promotions {
      position description code actionUrl name shortDescription bannerUrl shortBannerUrl
      bannerImage { ...TovuImageFields }
      shortBannerImage { ...TovuImageFields }
      landingPageImage { ...TovuImageFields }
      isNew endDateNumber startDateNumber actionId nativeScriptDescriptionKey leaderBoardSize isArchived
      isCustomerParticipating categoryId isNT isHot isShowEndDateCountdown isShowStartDateCountdown startDateCountdown
      isBlockParticipationButton id likes dislikes customerRating promotionType bgColor couponVersion couponCount
      couponCampaignStartDate superCouponsEnabled superCouponCount
    }
    result
  `,
  fragments: [tovuImageFields],
})

/** The campaigns that the customer is in or may join. */
export const getActiveOrAvailableCampaigns = defineQuery<NoInput, { campaigns: WheelCampaign[] | null }>({
  name: 'getActiveOrAvailableCampaigns',
  path: 'promotions.getActiveOrAvailableCampaigns',
  select: 'campaigns { actionUrl categoryId type campaignId state showNotification }',
})

/** The coupon promotions that the customer takes part in. */
export const getCustomerCouponPromos = defineQuery<EmptyInput, { coupons: CustomerCouponPromo[] | null }>({
  name: 'getCustomerCouponPromos',
  path: 'promotions.getCustomerCouponPromos',
  input: 'CustomerCouponPromosRequest!',
  select: `
    anchorIgnore
    coupons {
      campaignId state couponCount hasPrizes superCouponCount superCouponsEnabled expirationEnabled
      promotion {
        code actionUrl name categoryId
        shortBannerImage { ...TovuImageFields }
        isCustomerParticipating promotionType
      }
      stages {
        couponCount stageNumber status translationStart translationEnd translationUrl
        prizes { id name superPrize }
      }
    }
  `,
  fragments: [tovuImageFields],
})

/** Whether the loyalty programme is open to the customer. */
export const getLoyaltyProgramAccess = defineQuery<NoInput, LoyaltyProgramAccessResult>({
  name: 'getLoyaltyProgramAccess',
  path: 'promotions.getLoyaltyProgramAccess',
  select: 'programEnabled',
})

/** The promotions that are tied to loyalty levels. */
export const getLoyaltyProgramCampaigns = defineQuery<EmptyInput, LoyaltyProgramCampaignsResult>({
  name: 'getLoyaltyProgramCampaigns',
  path: 'promotions.getLoyaltyProgramCampaigns',
  input: 'EmptyQueryRequest!',
  select: `
    campaigns {
      promotion {
        actionUrl name shortDescription
        shortBannerImage { ...TovuImageFields }
        categoryId promotionType isNew startDateNumber endDateNumber actionId
      }
      isPromoAvailable levelName
    }
  `,
  fragments: [tovuImageFields],
})
