import { useLocalStorageManager } from '@/kernel/storage/storageManagers'

const KEY = 'deviceCustomerLogin'

/** The login of the last customer on this device, which the login screens prefill. */
export const DeviceCustomerLoginStorage = {
  setLogin: (login: string): void => useLocalStorageManager().setItem(KEY, login),
  getLogin: (): string | null => useLocalStorageManager().getItem(KEY),
  remove: (): void => useLocalStorageManager().removeItem(KEY),
}
