import { onScopeDispose, watch } from 'vue'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { hashString } from '@/kernel/values/hashString'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { CUSTOMER_STORAGE_KEYS } from '@/stores/storage/customerKeys'
import { LAST_CUSTOMER_KEY } from '@/stores/storage/storageKeys'

/** Keeps from the next customer what no feature's store can: the dialogs, local storage, and a tab that was left open. */
export function useCustomerHandover(): void {
  const auth = useAuthStore()
  const customer = useCustomerDataStore()
  const storage = useLocalStorageManager()
  const dialogs = useDialogsStore()

  const dropStored = () => CUSTOMER_STORAGE_KEYS.forEach((key) => storage.removeItem(key))
  const isAnother = (mark: string | null | undefined) => !!mark && mark !== hashString(customer.login)

  // A session can end without a logout, also while the app is closed.
  function takeOverDevice(login: string) {
    if (!login) return
    if (isAnother(storage.getItem(LAST_CUSTOMER_KEY))) dropStored()
    storage.setItem(LAST_CUSTOMER_KEY, hashString(login))
  }

  // All tabs share one session, so this one would spend the newcomer's money. The root settings then let them in.
  function followOtherTabs({ key, newValue }: StorageEvent) {
    if (key === LAST_CUSTOMER_KEY && customer.login && isAnother(newValue)) auth.leaveSession()
  }

  watch(() => customer.login, takeOverDevice, { immediate: true, flush: 'sync' })
  window.addEventListener('storage', followOtherTabs)
  onScopeDispose(() => window.removeEventListener('storage', followOtherTabs))

  onLogout(() => {
    dropStored()
    // They tell of this account, and their buttons would act on the next one.
    for (const { dialog } of dialogs.queue) if (!dialog.outlivesLogout) dialogs.closeDialog(dialog.id)
  })
}
