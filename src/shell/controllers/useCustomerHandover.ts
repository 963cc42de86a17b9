import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { onLogout } from '@/stores/auth/logoutHooks'
import { dropStoredByFeatures } from '@/stores/auth/dropOwnersThings'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { GUEST_STORAGE_KEYS } from '@/stores/storage/customerKeys'

/** Keeps from the next customer what no feature's store can: the dialogs and local storage. */
export function useCustomerHandover(): void {
  const dialogs = useDialogsStore()
  for (const key of GUEST_STORAGE_KEYS) useLocalStorageManager().removeItem(key)

  onLogout(() => {
    dropStoredByFeatures()
    // They tell of this account, and their buttons would act on the next one.
    for (const { dialog } of dialogs.queue) if (!dialog.outlivesLogout) dialogs.closeDialog(dialog.id)
  })
}
