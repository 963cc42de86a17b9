import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { removeAuthData } from '@/stores/storage/authData'
import { CUSTOMER_STORAGE_KEYS } from '@/stores/storage/customerKeys'

/** What the features keep in local storage for one customer. */
export function dropStoredByFeatures(): void {
  for (const key of CUSTOMER_STORAGE_KEYS) useLocalStorageManager().removeItem(key)
}

/** Makes room for another customer. */
export async function dropOwnersThings(): Promise<void> {
  dropStoredByFeatures()
  await removeAuthData()
}
