import { storeToRefs } from 'pinia'
import { computed, onUpdated } from 'vue'
import type { DepositBonus } from '@/api/types/finance/payments'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { findBonusByCampaignId, NO_BONUS_ID } from '@/payments/core/deposit/findBonusByCampaignId'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'

/** The deposit bonuses of a page. While there are none, none is chosen, unless the opened system's own form shows it. */
export function usePaymentsBonuses() {
  const bonuses = useBonusStore()
  const deposit = useDepositStore()
  const { paymentBonuses: depositBonusList } = storeToRefs(bonuses)
  const isPaymentBonuses = computed(() => depositBonusList.value.length > 0)

  onUpdated(() => {
    const isShownInForm = !!deposit.currentBonus && deposit.depositPaymentBonuses.length > 0
    if (bonuses.isPaymentBonusesLoading || isPaymentBonuses.value || isShownInForm) return
    bonuses.setBonusSelection(NO_BONUS_ID)
  })

  return { depositBonusList, isPaymentBonuses }
}

/** The offer behind a campaign id of the address. */
export function findPaymentBonus(campaignId: string | null | undefined): DepositBonus | undefined {
  return campaignId ? findBonusByCampaignId(useBonusStore().paymentBonuses, Number(campaignId)) : undefined
}
