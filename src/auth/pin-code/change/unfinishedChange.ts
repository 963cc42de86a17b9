import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { hashString } from '@/kernel/values/hashString'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'

/** Whose PIN is being changed, as a hash. It outlasts a logout: the account stays without a PIN. */
const PIN_CHANGE_OWNER_KEY = 'pinChangeOwner'

const getMark = () => hashString(useCustomerDataStore().login)

/** Before the old PIN is removed, so that no lost answer and no closed app can hide that it has gone. */
export function notePinChange(): void {
  useLocalStorageManager().setItem(PIN_CHANGE_OWNER_KEY, getMark())
}

/** True from the removal of the old PIN until there is another. */
export function isPinChangeUnfinished(): boolean {
  return useCustomerDataStore().isLoaded && useLocalStorageManager().getItem(PIN_CHANGE_OWNER_KEY) === getMark()
}

export function endPinChange(): void {
  if (isPinChangeUnfinished()) useLocalStorageManager().removeItem(PIN_CHANGE_OWNER_KEY)
}
