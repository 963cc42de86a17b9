import type { CustomerBonus } from '@/api/types/bonuses/bonuses'
import { useSlipPayerStore } from '@/slip/core/wallet/useSlipPayerStore'

/** Has the next bet paid by the free bet or bonus wallet that the customer goes to play, and not by their own money. */
export function playBonus({ campaignId }: CustomerBonus): void {
  useSlipPayerStore().missBonus({ campaignId })
}
