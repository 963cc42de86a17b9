/*
 * Holds the chosen odds format and keeps it in step with local storage and the customer's
 * settings. The configuration key in userOddTypeLocal is the state, and currentOddsType is derived
 * from it. A choice made here goes to the device and, when logged in, to the server; a value from
 * the server comes in through the watcher.
 */
import { defineStore } from 'pinia'
import { computed, ref, watch } from 'vue'
import { CustomerConfig } from '@/api/enums/customer'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { ODDS_TYPE_STORAGE_KEY, useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useUserStore } from '@/stores/user/useUserStore'

export enum OddsType {
  CLASSIC = 'CLASSIC',
  AMERICA = 'AMERICA',
}

export type OddsTypeConfig = CustomerConfig.IS_ODDS_TYPE_CLASSIC | CustomerConfig.IS_ODDS_TYPE_AMERICAN

/**
 * Anything but the American key, including null and unknown text, becomes classic.
 */
function toOddsTypeConfig(key?: string | null): OddsTypeConfig {
  return key === CustomerConfig.IS_ODDS_TYPE_AMERICAN ? key : CustomerConfig.IS_ODDS_TYPE_CLASSIC
}

export function getStringValueFromOddTypeConfig(key?: string | null): OddsType {
  return key === CustomerConfig.IS_ODDS_TYPE_AMERICAN ? OddsType.AMERICA : OddsType.CLASSIC
}

/** Decimal or American odds. The choice is kept on the device; while logged in, the customer's settings hold it too. */
export const useOddsStore = defineStore('sport-odds-store', () => {
  const storage = useLocalStorageManager()
  const { $t } = useI18n()
  const { isLoggedIn } = useIsLoggedIn()
  const customerData = useCustomerDataStore()
  const user = useUserStore()

  const stored = storage.getItem(ODDS_TYPE_STORAGE_KEY)
  const userOddTypeLocal = ref(toOddsTypeConfig(stored))
  // Writes the default on first use, so the key is present for other readers of the device's
  // storage.
  if (!stored) storage.setItem(ODDS_TYPE_STORAGE_KEY, userOddTypeLocal.value)

  const currentOddsType = computed(() => getStringValueFromOddTypeConfig(userOddTypeLocal.value))
  const oddsList = computed((): { id: number; label: string; oddType: OddsTypeConfig }[] => [
    { id: 1, label: $t('DECIMAL_ODDS_TYPE'), oddType: CustomerConfig.IS_ODDS_TYPE_CLASSIC },
    { id: 2, label: $t('AMERICAN_ODDS_TYPE'), oddType: CustomerConfig.IS_ODDS_TYPE_AMERICAN },
  ])

  function setCustomerOdd(config: OddsTypeConfig): void {
    // Choosing the present format again neither writes to storage nor sends a request.
    if (config === userOddTypeLocal.value) return
    storage.setItem(ODDS_TYPE_STORAGE_KEY, config)
    userOddTypeLocal.value = config
    // The ref has to be set before this line, because currentOddsType must already give the new
    // format. The request is not awaited.
    if (isLoggedIn.value) void user.setAdditionalPropsUser({ config, value: { value: currentOddsType.value } })
  }

  watch([isLoggedIn, () => customerData.customerOddTypeConfig], ([isCustomer, config]) => {
    // A logout leaves the format as it was. The server's value is not written to storage, so the
    // device keeps the last choice made on it.
    if (isCustomer) userOddTypeLocal.value = toOddsTypeConfig(config)
  })

  return { oddsList, userOddTypeLocal, currentOddsType, setCustomerOdd }
})
