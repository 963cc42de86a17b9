import { onScopeDispose } from 'vue'
import { isOwnerOf } from '@/native/sessions/sessionEvents'
import { parseSessionRecord, SESSION_RECORD_KEY } from '@/native/sessions/sessionRecord'
import { onLogout } from '@/stores/auth/logoutHooks'
import { dropStoredByFeatures } from '@/stores/auth/dropOwnersThings'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'

/** Keeps from the next customer what no feature's store can: the dialogs, local storage, and a tab that was left open. */
export function useCustomerHandover(): void {
  const auth = useAuthStore()
  const customer = useCustomerDataStore()
  const dialogs = useDialogsStore()

  // All tabs share one session, so this one would spend the newcomer's money. The root settings then let them in.
  function followOtherTabs({ key, newValue }: StorageEvent) {
    const record = key === SESSION_RECORD_KEY ? parseSessionRecord(newValue) : undefined
    if (record && customer.login && !isOwnerOf(record, customer.login)) auth.leaveSession()
  }

  window.addEventListener('storage', followOtherTabs)
  onScopeDispose(() => window.removeEventListener('storage', followOtherTabs))

  onLogout(() => {
    dropStoredByFeatures()
    // They tell of this account, and their buttons would act on the next one.
    for (const { dialog } of dialogs.queue) if (!dialog.outlivesLogout) dialogs.closeDialog(dialog.id)
  })
}
