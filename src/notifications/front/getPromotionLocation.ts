import type { RouteLocationNamedRaw } from 'vue-router'
import { isRouteRegistered } from '@/routing/useAppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** Where a notice about a bonus leads: to its promotion, else to the customer's bonuses. */
export function getPromotionLocation(link: {
  categoryId?: string | null
  actionUrl?: string | null
}): RouteLocationNamedRaw | undefined {
  const { categoryId, actionUrl } = link
  if (categoryId && actionUrl && isRouteRegistered(RouteName.PROMOTION_DETAILS)) {
    return { name: RouteName.PROMOTION_DETAILS, params: { categoryId, actionUrl } }
  }
  return isRouteRegistered(RouteName.BONUSES) ? { name: RouteName.BONUSES } : undefined
}
