import type { CustomerBonus } from '@/api/types/bonuses/bonuses'
import { useSlipPayerStore } from '@/slip/core/wallet/useSlipPayerStore'

/** Has the next bet paid by the free bet that the customer goes to play, and not by their own money. */
export function playFreeBet({ campaignId }: CustomerBonus): void {
  useSlipPayerStore().missBonus((freeBet) => Number(freeBet.campaignId) === campaignId)
}
