/*
 * Describes the promotions and landing blocks. Both belong to `settingBlocks`, so a field name
 * used here must not occur in another block there.
 */
import { flag, image, number, text, typed } from '@/api/site-config/shape'

/**
 * The two `number | string` members need converting before arithmetic, since '5' + 1 gives '51'.
 * `unavailablePromotionLinksDetails` has no fields, so `selectShape` leaves it out.
 */
export const promotionsShape = {
  promotionsHomepageCategoryId: text,
  leaderboardPageSize: number,
  isLeaderboardV2Enabled: flag,
  leaderboardV2ItemsNumber: typed<number | string>(),
  isPromotionsLeaderboardArchiveEnabled: flag,
  isCashbackLoyaltyModalEnabled: flag,
  isPromotionsCouponStorageEnabled: flag,
  couponCampaignPrizesPreviewLimit: typed<number | string>(),
  isTempCouponFeatureEnabled: flag,
  isPromotionsHighlightLinkEnabled: flag,
  isPromotionsLikeEnabled: flag,
  /** Seconds. */
  promotionsLikeFeedbackCountdown: number,
  isPromotionsRequestNicknameEnabled: flag,
  isPromotionsTournamentGamesEnabled: flag,
  unavailablePromoSupportLink: text,
  unavailablePromotionLinksDetails: {},
}

/**
 * Each `image` member expands to a selection of its own, from `src` to `x3webp`.
 */
export const landingShape = {
  isLandingFestivalEnabled: flag,
  isLandingPlainEnabled: flag,
  isLandingPrevipEnabled: flag,
  isLandingVipEnabled: flag,
  isLandingWcEnabled: flag,
  landingVipFaqItems: [{ title: text, description: text }],
  landingCouponsBackground: image,
  landingCouponsMainImage: image,
  landingCouponsSecondaryImage: image,
}
