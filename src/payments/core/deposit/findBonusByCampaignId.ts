/** The choice of no bonus. Before any choice, the selection is 0. */
export const NO_BONUS_ID = -1

export function findBonusByCampaignId<Bonus extends { campaignId: number }>(
  list: readonly Bonus[] | null | undefined,
  campaignId: number | null | undefined,
): Bonus | undefined {
  return list?.find((bonus) => bonus.campaignId === campaignId)
}
