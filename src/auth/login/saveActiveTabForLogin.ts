import { CustomerRegistrationType, LoginType } from '@/api/enums/auth'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { LOCAL_STORAGE_LOGIN_TAB_KEY } from '@/stores/storage/storageKeys'

export function mapRegistrationTabNameToLoginTabName(type?: CustomerRegistrationType | null): LoginType | undefined {
  if (type === CustomerRegistrationType.SIMPLE_EMAIL) return LoginType.EMAIL
  return type === CustomerRegistrationType.SIMPLE_PHONE ? LoginType.PHONE : undefined
}

/** Makes the login form open on the tab that suits the way in which the customer registered. */
export function saveActiveTabForLogin(registrationType?: CustomerRegistrationType | null): void {
  const tab = mapRegistrationTabNameToLoginTabName(registrationType)
  if (tab) useLocalStorageManager().setItem(LOCAL_STORAGE_LOGIN_TAB_KEY, tab)
}
