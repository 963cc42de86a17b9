import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { type CustomerNames, isNameOf } from '@/native/sessions/owner'
import { LateAnswerError } from '@/platform/answerInTime'
import { getAuthData, removeAuthData } from '@/stores/storage/authData'
import { CLOSED_BOXES_KEY, CUSTOMER_STORAGE_KEYS } from '@/stores/storage/customerKeys'

/** What the features keep in local storage for one customer. */
export function dropStoredByFeatures(): void {
  for (const key of CUSTOMER_STORAGE_KEYS) useLocalStorageManager().removeItem(key)
}

/** Makes room for another customer. */
export async function dropOwnersThings(): Promise<void> {
  dropStoredByFeatures()
  useLocalStorageManager().removeItem(CLOSED_BOXES_KEY)
  await removeAuthData()
}

/** Credentials that cannot be read are nobody's. Those that come late may be anybody's, and nothing is dropped. */
async function areOthersStored(customer: CustomerNames): Promise<boolean> {
  try {
    const { login } = await getAuthData()
    return !!login && !isNameOf(customer, login)
  } catch (error) {
    if (error instanceof LateAnswerError) throw error
    return true
  }
}

/** For a phone that does not know who was here before: only the name on the credentials tells whose they are. */
export async function dropOthersCredentials(newcomer: CustomerNames): Promise<void> {
  if (await areOthersStored(newcomer)) await removeAuthData()
}
