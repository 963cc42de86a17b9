import { computed } from 'vue'
import { isNumber, isOptionalString, isRecord, isString } from '@/kernel/guards/guards'
import { Json } from '@/kernel/json/Json'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { MINUTE_MS } from '@/kernel/time/durations'
import { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'
import { CRYPTO_BONUS_SELECTION_KEY } from '@/stores/storage/customerKeys'

export interface StoredCryptoBonusSelection {
  campaignId: number
  bonusCode: string
  /** The coin that it was chosen for. */
  paymentSystemId?: string
  timestamp: number
}

export function isStoredCryptoBonusSelection(value: unknown): value is StoredCryptoBonusSelection {
  return (
    isRecord(value) &&
    isNumber(value.campaignId) &&
    isString(value.bonusCode) &&
    isOptionalString(value.paymentSystemId) &&
    isNumber(value.timestamp)
  )
}

/** A customer leaves for a wallet app in order to pay, so the chosen bonus must outlive the page for a while. */
export function useCryptoBonusSelectionStorage() {
  const storage = useLocalStorageManager()
  const { cryptoBonusSelectionTtl } = usePaymentsConfig()
  const timeToLive = computed(() => cryptoBonusSelectionTtl.value * MINUTE_MS)

  const clearSelection = () => storage.removeItem(CRYPTO_BONUS_SELECTION_KEY)

  function restoreSelection(): StoredCryptoBonusSelection | null {
    const text = timeToLive.value > 0 && storage.getItem(CRYPTO_BONUS_SELECTION_KEY)
    if (!text) return null
    const stored = Json.parse(text, { validator: isStoredCryptoBonusSelection })
    if (stored && Date.now() - stored.timestamp <= timeToLive.value) return stored
    clearSelection()
    return null
  }

  function saveSelection(campaignId: number, bonusCode: string, paymentSystemId?: string) {
    if (timeToLive.value <= 0 || campaignId === 0) return
    const selection: StoredCryptoBonusSelection = { campaignId, bonusCode, paymentSystemId, timestamp: Date.now() }
    storage.setItem(CRYPTO_BONUS_SELECTION_KEY, JSON.stringify(selection))
  }

  return { restoreSelection, saveSelection, clearSelection }
}
