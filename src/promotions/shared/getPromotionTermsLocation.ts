/*
 * Builds the location of a promotion's terms page; the campaign type goes into the query only
 * together with a campaign id.
 */
import type { RouteLocationNamedRaw } from 'vue-router'
import { RouteName } from '@/vocabulary/routes/routeNames'

export function getPromotionTermsLocation(
  cmsKey: string,
  campaignId?: number | string | null,
  campaignType?: string | null,
): RouteLocationNamedRaw {
  const query = campaignId ? { campaignId, ...(campaignType && { campaignType }) } : undefined
  return { name: RouteName.CMS_PROMO_TERMS, params: { cmsKey }, query }
}
