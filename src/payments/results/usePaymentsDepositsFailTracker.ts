/*
 * Keeps the time of the last failed deposit in local storage and compares the next failure with
 * it.
 */
import { ref } from 'vue'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { MINUTE_MS } from '@/kernel/time/durations'
import { LAST_DEPOSIT_FAIL_KEY } from '@/stores/storage/customerKeys'

const MAX_AGE = 15 * MINUTE_MS

/** Tells whether a failed deposit follows closely on another, also across restarts. */
export function usePaymentsDepositsFailTracker() {
  const storage = useLocalStorageManager()
  const isRepeatedFail = ref(false)

  function onDepositFail() {
    const lastFailAt = storage.getItem(LAST_DEPOSIT_FAIL_KEY)
    // Read before the new time replaces it: a failure 14 minutes after the last is repeated, one
    // after exactly 15 is not.
    isRepeatedFail.value = !!lastFailAt && Date.now() - Number(lastFailAt) < MAX_AGE
    storage.setItem(LAST_DEPOSIT_FAIL_KEY, String(Date.now()))
  }

  return { isRepeatedFail, onDepositFail, onDepositSuccess: () => storage.removeItem(LAST_DEPOSIT_FAIL_KEY) }
}
