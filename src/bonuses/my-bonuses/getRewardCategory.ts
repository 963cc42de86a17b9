import { ProfileBonusesActiveTab } from './ProfileBonusesActiveTab'

/** Bonus money can be for either side, so it has no line here. */
const CATEGORIES = new Map<string | null | undefined, ProfileBonusesActiveTab>([
  ['FREEBET', ProfileBonusesActiveTab.SPORT],
  ['RELOAD', ProfileBonusesActiveTab.SPORT],
  ['FREESPIN', ProfileBonusesActiveTab.GAME],
])

/** The tab of the customer's bonuses on which a prize of this kind lies, as far as its kind tells. */
export function getRewardCategory(rewardType?: string | null): ProfileBonusesActiveTab | undefined {
  return CATEGORIES.get(rewardType)
}
