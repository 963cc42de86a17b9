import { onLogout } from '@/stores/auth/logoutHooks'
import { dropStoredByFeatures } from '@/stores/auth/dropOwnersThings'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'

/** Keeps from the next customer what no feature's store can: the dialogs and local storage. */
export function useCustomerHandover(): void {
  const dialogs = useDialogsStore()

  onLogout(() => {
    dropStoredByFeatures()
    // They tell of this account, and their buttons would act on the next one.
    for (const { dialog } of dialogs.queue) if (!dialog.outlivesLogout) dialogs.closeDialog(dialog.id)
  })
}
