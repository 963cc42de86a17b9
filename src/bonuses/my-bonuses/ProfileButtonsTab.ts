/*
 * Gives the two tabs their string ids and maps each to its campaign type; without a tab the result
 * is undefined.
 */
import { BonusCampaignType } from '@/api/enums/bonuses'

/** The tabs of the customer's bonuses. */
export enum ProfileButtonsTab {
  SPORTS = '0',
  EGS = '1',
}

export function getTabCampaignType(tab: ProfileButtonsTab | undefined): BonusCampaignType | undefined {
  if (tab === ProfileButtonsTab.SPORTS) return BonusCampaignType.SPORT
  return tab === ProfileButtonsTab.EGS ? BonusCampaignType.EGS : undefined
}
