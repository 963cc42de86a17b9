/*
 * Describes the reward programmes that rest on the bonus, promotion, cashback, loyalty point and
 * coupon stores. An entry may have a `load`, which the reward centre's store calls on opening, and
 * has a `describe` that reads the stores and the site config anew at each call. A computed that
 * calls `describe` therefore follows their changes. Figures that are not known yet stay undefined,
 * which keeps them apart from a true 0.
 */
import { RewardCenterId } from '@/api/enums/loyalty'
import { CategoryType, CouponCampaignState } from '@/api/enums/promotions'
import { CashbackStatusType } from '@/bonuses/cashback/CashbackStatusType'
import { useCashbackStore } from '@/bonuses/cashback/useCashbackStore'
import { useBonusLoyaltyStore } from '@/bonuses/loyalty/points/useBonusLoyaltyStore'
import { useBenefitProgramStore } from '@/bonuses/loyalty/useBenefitProgramStore'
import { useProfileBonusesStore } from '@/bonuses/my-bonuses/useProfileBonusesStore'
import { usePromoCouponStore } from '@/promotions/coupons/usePromoCouponStore'
import { usePromotionsStore } from '@/promotions/store/usePromotionsStore'
import { isRouteRegistered } from '@/routing/useAppRouter'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { bonusCurrency } from '@/stores/money/Currency'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import { calculateProgress, type RewardSources } from './rewardProgramme'

/** Bonuses, promotions, the cashback, loyalty points and coupons. */
export function useBonusSources(): RewardSources {
  const siteConfig = useSiteConfigStore()
  const formatMoney = useFormatMoney()
  const bonuses = useProfileBonusesStore()
  const promotions = usePromotionsStore()
  const cashback = useCashbackStore()
  const points = useBonusLoyaltyStore()
  const benefits = useBenefitProgramStore()
  const coupons = usePromoCouponStore()

  // Their stores cannot tell "none" from "not loaded".
  const bonusLoad = useCustomerLoad(() => bonuses.fetchBonuses())
  const promotionLoad = useCustomerLoad(() => promotions.fetchPromotions({ categoryType: CategoryType.ALL }))

  return {
    [RewardCenterId.MY_BONUSES]: {
      load: bonusLoad.refresh,
      // A `value` of 0 means loaded and empty; before the load is ready, or after it failed, the
      // card has no figure. The offer rests on the site's setting alone, so a failed load does not
      // remove the card.
      describe: () => ({
        isOffered: !!siteConfig.bonusesEnable,
        value: bonusLoad.status.value === 'ready' ? bonuses.totalBonusesLength : undefined,
        navigationRouteName: RouteName.BONUSES,
      }),
    },

    [RewardCenterId.BONUS_CODE]: {
      // Nothing to load and no figure, so the card falls back to the label from its look.
      describe: () => ({
        isOffered: !!siteConfig.bonusCodeInputFormStatus,
        navigationRouteName: RouteName.BONUS_CODE_ENTER,
      }),
    },

    [RewardCenterId.PROMOTIONS]: {
      load: promotionLoad.refresh,
      // Offered to each customer, so the site's own `isActive` on the item decides whether the
      // card shows.
      describe: () => ({
        isOffered: true,
        value: promotionLoad.status.value === 'ready' ? promotions.allPromos.length : undefined,
        navigationRouteName: RouteName.PROMOTIONS,
      }),
    },

    [RewardCenterId.CASHBACK]: {
      load: () => cashback.getCashback(true),
      describe() {
        // The details page is reached with both values, so the cashback is not offered while
        // either is missing, even during wagering when the card leads elsewhere.
        const { cashbackPromotionUrl: actionUrl, cashbackPromotionCategoryId: categoryId } = cashback
        // While wagering the card leads to the casino lobby without params; in the other states it
        // leads to the promotion's details.
        const isWagering = cashback.cashbackRewardCenterStatus === CashbackStatusType.WAGERING
        // With 25 wagered out of 200 the progress is 12.5; a required amount of 0 gives 0 instead
        // of a division by zero.
        return {
          isOffered: !!(siteConfig.isTovuBonusCashbackWidgetEnabled && actionUrl && categoryId),
          navigationRouteName: isWagering ? CasinoRouteName.CASINO_LOBBY : RouteName.PROMOTION_DETAILS,
          routeParams: isWagering ? {} : { actionUrl, categoryId },
          cashbackStatus: cashback.cashbackRewardCenterStatus,
          progressValue: calculateProgress(cashback.cashbackWagerCurrentAmount, cashback.cashbackWagerRequiredAmount),
        }
      },
    },

    [RewardCenterId.LOYALTY_PROGRAM]: {
      load: () => points.fetchBonusLoyalty(undefined, true),
      describe() {
        // The detour to FAMILY needs all three: the setting is on, the customer has not confirmed,
        // and the route is registered. Without the last check the card could name a route that the
        // router does not know. `isLoyaltyEnabled` only picks the route here, while
        // `isLoyaltyEnabledMain` decides the offer.
        const mustJoin = siteConfig.isLoyaltyEnabled && !benefits.confirmed && isRouteRegistered(RouteName.FAMILY)
        // The amount is held back until `bonusLoaded`, so that a starting value is not shown as
        // the customer's balance.
        return {
          isOffered: !!siteConfig.isLoyaltyEnabledMain,
          value: points.bonusLoaded ? formatMoney(points.amountNumber, { currency: bonusCurrency }) : undefined,
          navigationRouteName: mustJoin ? RouteName.FAMILY : RouteName.LOYALTY_PROGRAM,
        }
      },
    },

    [RewardCenterId.COUPON_STORAGE]: {
      // Opening the reward centre does not ask for coupons, as there is no `load`. While the list
      // is missing the figure is undefined, an empty list gives 0, and three coupons of which two
      // are ACTIVE give 2.
      describe: () => ({
        isOffered: !!siteConfig.isPromotionsCouponStorageEnabled,
        value: coupons.customerCoupons?.filter(({ state }) => state === CouponCampaignState.ACTIVE).length,
        navigationRouteName: RouteName.COUPONS_STORAGE,
      }),
    },
  }
}
