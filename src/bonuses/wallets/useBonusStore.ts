/*
 * Joins composables that each own a part of the state into one store, and wires up those that need
 * each other. The wallets and the offer are created before the events, whose handlers reload and
 * patch them. Only then does the subscription start, and the wallet reload is handed to the
 * refresh hook. Members that serve just this wiring are taken out of the spreads, so screens do
 * not get them from the store.
 */
import { defineStore } from 'pinia'
import { useProfileBonusesStore } from '@/bonuses/my-bonuses/useProfileBonusesStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { BONUS_STORE_ID } from './bonusStoreId'
import { setBonusWagersRefreshHandler } from './bonusWagersRefresh'
import { useBonusCodeActivation } from './useBonusCodeActivation'
import { useBonusSubscriptions } from './useBonusSubscriptions'
import { useBonusWallets } from './useBonusWallets'
import { useDepositBonuses } from './useDepositBonuses'
import { useFomoOffer } from './useFomoOffer'
import { usePointsExchange } from './usePointsExchange'

/** The customer's bonus wallets and offers. Its first use subscribes to their events for the life of the page. */
export const useBonusStore = defineStore(BONUS_STORE_ID, () => {
  const siteConfig = useSiteConfigStore()
  const profileBonuses = useProfileBonusesStore()
  const { updateBonusData, requiredAmountNumberCBC, ...wallets } = useBonusWallets()
  const { refreshFomoBonus, ...fomoOffer } = useFomoOffer()
  const { subscribe, ...events } = useBonusSubscriptions({
    fetchBonusWagers: wallets.fetchBonusWagers,
    requestBonusesRefresh: () => profileBonuses.fetchBonuses(),
    refreshFomoBonus,
    updateBonusData,
    requiredAmountNumberCBC,
    // A getter, so the flag is read when it is needed; while the config has none, sport counts as
    // off.
    isSportBonusWalletEnabled: () => siteConfig.sportBonusWalletEnabled ?? false,
  })

  subscribe()
  setBonusWagersRefreshHandler(wallets.fetchBonusWagers)

  return {
    ...wallets,
    ...fomoOffer,
    ...events,
    ...useBonusCodeActivation(),
    ...useDepositBonuses(),
    ...usePointsExchange(),
  }
})
