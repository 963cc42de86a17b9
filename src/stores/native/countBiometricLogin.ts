import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { BiometricAuthStorageKey } from '@/stores/storage/storageKeys'

const { FIRST_LOGIN_SKIPPED, LOGINS_COUNT, MODALS_COUNT } = BiometricAuthStorageKey

export interface OfferPolicy {
  faceTouchIDHideOnFirstLogin?: boolean
  /** The offer comes back after this many logins. */
  faceTouchIDReminderFrequency?: number
  /** It is made at most this often. */
  faceTouchIDReminderCount?: number
}

/** Counts a login that could bring the offer of biometric login, and tells whether it does. */
export function countBiometricLogin(policy: OfferPolicy): boolean {
  const storage = useLocalStorageManager()
  if (policy.faceTouchIDHideOnFirstLogin && !storage.getItem(FIRST_LOGIN_SKIPPED)) {
    storage.setItem(FIRST_LOGIN_SKIPPED, 'true')
    return false
  }

  const offers = Number(storage.getItem(MODALS_COUNT)) || 0
  if (offers >= (policy.faceTouchIDReminderCount ?? 1)) return false
  const logins = (Number(storage.getItem(LOGINS_COUNT)) || 0) + 1
  const isDue = offers === 0 || logins >= (policy.faceTouchIDReminderFrequency ?? 1)
  storage.setItem(LOGINS_COUNT, String(isDue ? 0 : logins))
  if (isDue) storage.setItem(MODALS_COUNT, String(offers + 1))
  return isDue
}
