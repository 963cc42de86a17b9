import { storeToRefs } from 'pinia'
import { computed, onUpdated } from 'vue'
import type { DepositBonus } from '@/api/types/payments'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { findBonusByCampaignId, NO_BONUS_ID } from '@/payments/core/deposit/findBonusByCampaignId'

/** The deposit bonuses of a page. While there are none, none is chosen. */
export function usePaymentsBonuses() {
  const bonuses = useBonusStore()
  const { paymentBonuses: depositBonusList } = storeToRefs(bonuses)
  const isPaymentBonuses = computed(() => depositBonusList.value.length > 0)

  onUpdated(() => {
    if (!bonuses.isPaymentBonusesLoading && !isPaymentBonuses.value) bonuses.setBonusSelection(NO_BONUS_ID)
  })

  return { depositBonusList, isPaymentBonuses }
}

/** The offer behind a campaign id of the address. */
export function findPaymentBonus(campaignId: string | null | undefined): DepositBonus | undefined {
  return campaignId ? findBonusByCampaignId(useBonusStore().paymentBonuses, Number(campaignId)) : undefined
}
