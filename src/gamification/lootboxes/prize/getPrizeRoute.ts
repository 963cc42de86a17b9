import type { RouteLocationRaw } from 'vue-router'
import { RewardType } from '@/api/enums/loyalty'
import { ProfileBonusesActiveTab } from '@/bonuses/my-bonuses/ProfileBonusesActiveTab'
import { RouteName } from '@/vocabulary/routes/routeNames'

const bonusesOf = (category: ProfileBonusesActiveTab) => ({ name: RouteName.BONUSES, query: { category } })

const BONUS_ROUTES = new Map<RewardType | undefined, RouteLocationRaw>([
  [RewardType.FREESPIN, bonusesOf(ProfileBonusesActiveTab.GAME)],
  [RewardType.FREEBET, bonusesOf(ProfileBonusesActiveTab.SPORT)],
  [RewardType.RELOAD, bonusesOf(ProfileBonusesActiveTab.SPORT)],
  [RewardType.BONUS, { name: RouteName.BONUSES }],
])

/** Where the prize is used. Points lead to the shop, and so does whatever holds nothing to use. */
export function getPrizeRoute(type?: RewardType): RouteLocationRaw {
  return BONUS_ROUTES.get(type) ?? { name: RouteName.LOYALTY_PROGRAM }
}
