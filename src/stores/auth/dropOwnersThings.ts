import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { type CustomerNames, isNameOf } from '@/native/sessions/sessionEvents'
import { LateAnswerError } from '@/platform/answerInTime'
import { getAuthData, removeAuthData } from '@/stores/storage/authData'
import { CUSTOMER_STORAGE_KEYS } from '@/stores/storage/customerKeys'

/** What the features keep in local storage for one customer. */
export function dropStoredByFeatures(): void {
  for (const key of CUSTOMER_STORAGE_KEYS) useLocalStorageManager().removeItem(key)
}

/** Credentials that cannot be read are nobody's. Those that come late may be anybody's, and stay. */
async function hasCredentialsOf(customer: CustomerNames): Promise<boolean> {
  try {
    return isNameOf(customer, (await getAuthData()).login)
  } catch (error) {
    if (error instanceof LateAnswerError) throw error
    return false
  }
}

/**
 * Makes room for another customer. When nobody knows who was here before, the name of the credentials tells whose they
 * are, and the features' entries may be of the newcomer's own visit as a guest.
 */
export async function dropOwnersThings(newcomer: CustomerNames, isOwnerKnown: boolean): Promise<void> {
  if (isOwnerKnown) dropStoredByFeatures()
  if (isOwnerKnown || !(await hasCredentialsOf(newcomer))) await removeAuthData()
}
