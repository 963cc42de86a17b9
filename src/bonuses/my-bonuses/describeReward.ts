import type { CustomerBonus } from '@/api/types/bonuses/bonuses'
import { ProfileButtonsTab } from './ProfileButtonsTab'

/** How the data layer names a bonus. */
export function describeReward(bonus: CustomerBonus, tab: ProfileButtonsTab | undefined) {
  return {
    reward_type: tab === ProfileButtonsTab.SPORTS ? 'Sport bonus' : 'Egs bonus',
    reward_id: bonus.bonusId,
    reward_description: bonus.campaignName,
  }
}
