import { defineQuery } from '@/api/documents/defineOperation'
import type {
  CampaignCoupons,
  CouponCampaignPrizeList,
  CouponCampaignPrizesInput,
} from '@/api/types/promotions/coupons'

/** The customer's coupons in a campaign, by stage. */
export const getCampaignCouponsV2 = defineQuery<{ campaignId: number }, CampaignCoupons>({
  name: 'getCampaignCouponsV2',
  path: 'bonusGame.getCampaignCouponsV2',
  input: 'CampaignCouponsRequest!',
  select: `
    total type
    coupons { id winning stageNumber }
    actionUrl categoryId showButton couponDescription superCouponsEnabled expirationEnabled superCouponsTotal
    superCoupons { id winning stageNumber }
    stages {
      stageNumber couponGenerationEnd translationStart translationEnd stageStart currentStage couponCount
      superCouponCount winningCouponCount
    }
  `,
})

/** One page of the prizes drawn in a coupon campaign. */
export const getCouponCampaignPrizes = defineQuery<CouponCampaignPrizesInput, CouponCampaignPrizeList>({
  name: 'getCouponCampaignPrizes',
  path: 'bonusGame.getCouponCampaignPrizes',
  input: 'CouponCampaignPrizesRequest!',
  select: `
    prizes {
      prizeName couponId stageNumber isCurrentCustomerPrize nickname tournamentStageName superCoupon
      avatar { image { src } background name isDefault }
    }
    hasMorePrizes
  `,
})
