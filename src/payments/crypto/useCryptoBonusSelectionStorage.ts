/*
 * Keeps the bonus chosen for coins as one record in browser storage, for as many minutes as the
 * site configuration allows. Saving stamps the record with the current time, and restoring checks
 * its shape and age and removes it if either fails. With a lifetime of zero or less, nothing is
 * read or written.
 */
import { computed } from 'vue'
import { isNumber, isOptionalString, isRecord, isString } from '@/kernel/guards/guards'
import { readStored, writeStored } from '@/kernel/storage/storedRecords'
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
  const { cryptoBonusSelectionTtl } = usePaymentsConfig()
  // The setting is in minutes: 5 gives 300,000 ms.
  const timeToLive = computed(() => cryptoBonusSelectionTtl.value * MINUTE_MS)

  const clearSelection = () => writeStored(CRYPTO_BONUS_SELECTION_KEY, undefined)

  function restoreSelection(): StoredCryptoBonusSelection | null {
    if (timeToLive.value <= 0) return null
    const stored = readStored(CRYPTO_BONUS_SELECTION_KEY, isStoredCryptoBonusSelection)
    // A record exactly as old as the lifetime still counts.
    if (stored && Date.now() - stored.timestamp <= timeToLive.value) return stored
    clearSelection()
    return null
  }

  function saveSelection(campaignId: number, bonusCode: string, paymentSystemId?: string) {
    // Campaign 0 stands for a choice that has ended. It does not overwrite the stored one, which
    // only clearSelection() or its age removes.
    if (timeToLive.value <= 0 || campaignId === 0) return
    writeStored(CRYPTO_BONUS_SELECTION_KEY, { campaignId, bonusCode, paymentSystemId, timestamp: Date.now() })
  }

  return { restoreSelection, saveSelection, clearSelection }
}
