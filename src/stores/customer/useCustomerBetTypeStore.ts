import { defineStore } from 'pinia'
import { ref } from 'vue'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { CustomerBetType } from '@/vocabulary/customerBetType'

const BET_TYPE_KEY = 'customer:betType'

export type KnownBetType = CustomerBetType.EGS | CustomerBetType.SPORT

export function isCustomerBetType(value: unknown): value is KnownBetType {
  return value === CustomerBetType.EGS || value === CustomerBetType.SPORT
}

/** What was last known to be bet on from this device. It is there before the customer's data, and after a logout. */
export const useCustomerBetTypeStore = defineStore('customer-bet-type', () => {
  const storage = useLocalStorageManager()
  const betType = ref<KnownBetType>()

  function setBetType(value: KnownBetType) {
    betType.value = value
    storage.setItem(BET_TYPE_KEY, value)
  }

  const stored = storage.getItem(BET_TYPE_KEY)
  if (isCustomerBetType(stored)) setBetType(stored)

  return { betType, setBetType }
})
