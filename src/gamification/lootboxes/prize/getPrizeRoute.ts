import type { RouteLocationRaw } from 'vue-router'
import { RewardType } from '@/api/enums/loyalty'
import { getRewardCategory } from '@/bonuses/my-bonuses/getRewardCategory'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** Where the prize is used. Points lead to the shop, and so does whatever holds nothing to use. */
export function getPrizeRoute(type?: RewardType): RouteLocationRaw {
  const category = getRewardCategory(type)
  if (category) return { name: RouteName.BONUSES, query: { category } }
  return { name: type === RewardType.BONUS ? RouteName.BONUSES : RouteName.LOYALTY_PROGRAM }
}
