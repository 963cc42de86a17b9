import type { RouteLocationNamedRaw } from 'vue-router'
import type { Promotion } from '@/api/types/promotions/promotions'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { isRouteRegistered } from './useAppRouter'

export type PromotionAddress = Pick<Promotion, 'categoryId' | 'actionUrl'>

/** Nothing for a promotion that lacks a part of its address: the router would throw. */
export function getPromotionDetailsLocation(promotion?: PromotionAddress | null): RouteLocationNamedRaw | undefined {
  const { categoryId, actionUrl } = promotion ?? {}
  if (!categoryId || !actionUrl || !isRouteRegistered(RouteName.PROMOTION_DETAILS)) return undefined
  return { name: RouteName.PROMOTION_DETAILS, params: { categoryId, actionUrl } }
}
