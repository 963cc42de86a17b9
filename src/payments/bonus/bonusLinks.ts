/*
 * Builds the routes to a bonus's promotion and to its terms, and opens the promotion with an
 * analytics event. Both builders return undefined when the bonus lacks the needed data or the
 * route is not registered, so callers can tell that there is nothing to link to.
 */
import type { RouteLocationRaw } from 'vue-router'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { DepositBonus } from '@/api/types/finance/payments'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { MarketingEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'

export function getPromotionLink(bonus: DepositBonus | undefined): RouteLocationRaw | undefined {
  const { campaignId, categoryId, actionUrl } = bonus ?? {}
  const name = RouteName.PROMOTION_DETAILS
  // The campaign id is required although it is not part of the address.
  return campaignId && categoryId && actionUrl && isRouteRegistered(name)
    ? { name, params: { categoryId, actionUrl } }
    : undefined
}

export function getTermsLink({ campaignTerms, campaignId, campaignType }: DepositBonus): RouteLocationRaw | undefined {
  const name = RouteName.CMS_PROMO_TERMS
  if (!campaignTerms || !isRouteRegistered(name)) return undefined
  // The type goes along only with an id: a bonus with a type but no campaign id gets an empty
  // query.
  const query = campaignId ? { campaignId, campaignType: campaignType || undefined } : {}
  return { name, params: { cmsKey: campaignTerms }, query }
}

export function openPromotionOfBonus(bonus: DepositBonus, clickText: string): void {
  const link = getPromotionLink(bonus)
  // Without a link there is no click to report either, so the event is skipped together with the
  // navigation.
  if (!link) return
  useAnalyticsService().pushDL(MarketingEvent.PROMO_CARD_CLICK, {
    event_action: EventActionGoogleAnalytics.PROMO_CARD_CLICK,
    click_text: clickText,
    reward_type: bonus.categoryId,
    reward_id: bonus.actionUrl,
  })
  void useAppRouter().push(link)
}
