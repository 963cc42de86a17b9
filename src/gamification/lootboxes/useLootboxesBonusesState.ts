import { getActivePinia } from 'pinia'
import { computed } from 'vue'
import { LOYALTY_SHOP_STORE_ID } from '@/bonuses/loyalty/loyaltyShopStoreId'
import type { LoyaltyShopOffer } from '@/bonuses/loyalty/shop/useLoyaltyShopStore'
import { BONUS_STORE_ID } from '@/bonuses/wallets/bonusStoreId'
import { isNumber } from '@/kernel/guards/guards'

/** Reads what the shop has left in its stores, and creates neither of them: a box may be opened by its address. */
export function useLootboxesBonusesState() {
  const pinia = getActivePinia()
  const getState = (id: string): Record<string, unknown> => pinia?.state.value[id] ?? {}

  return {
    /** What one point is worth. */
    oneCoin: computed(() => {
      const { oneCoin } = getState(BONUS_STORE_ID)
      return isNumber(oneCoin) ? oneCoin : 0
    }),
    lastActiveOffer: computed(
      () => (getState(LOYALTY_SHOP_STORE_ID).lastActiveOffer ?? null) as LoyaltyShopOffer | null,
    ),
  }
}
