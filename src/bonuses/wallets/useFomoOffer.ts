/*
 * Keeps the latest answer about the offer and derives a flag, a link and ids from it, which fall
 * back to false, empty text or 0 when there is no offer.
 */
import { computed, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getFomoBonus } from '@/api/operations/bonuses/offers'
import type { FomoBonusResult } from '@/api/types/bonuses/bonuses'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { onLogin, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'

/** The bonus that the customer is about to miss. */
export function useFomoOffer() {
  const unlessLoggedOut = useUnlessLoggedOut()
  const offer = shallowRef<FomoBonusResult | null>(null)
  const hasFomoBonus = computed(() => offer.value?.hasBonus ?? false)

  async function fetchFomoBonus(silent = false) {
    const answer = await unlessLoggedOut(getFomoBonus(useGraphqlClient(), {}, { silent }))
    // `undefined` means that a logout came first, so the old offer stays until the next login
    // clears it.
    if (answer !== undefined) offer.value = answer
  }

  /** Also withdraws the notices about an offer that has gone. */
  async function refreshFomoBonus() {
    // Has to finish before the flag is read, or the previous offer would decide. If the request
    // fails, the error leaves here and the notices stay.
    await fetchFomoBonus()
    if (!hasFomoBonus.value) useEventsBus().emit(BusEvent.BONUS_FOMO_NOTIFICATIONS_CLEAR, {})
  }

  onLogin(() => (offer.value = null))

  return {
    hasFomoBonus,
    fomoBonusActionUrl: computed(() => offer.value?.bonus?.actionUrl ?? ''),
    fomoBonusCampaignId: computed(() => offer.value?.bonus?.campaignId ?? 0),
    fomoBonusCategoryId: computed(() => offer.value?.bonus?.categoryId ?? ''),
    fetchFomoBonus,
    refreshFomoBonus,
  }
}
