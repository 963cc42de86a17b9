import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { SecuredKeyStoreManager } from '@/native/identity/SecuredKeyStoreManager'
import { BiometricAuthStorageKey } from './storageKeys'

/** In the key store. The server has it too, and knows the phone by it. */
export const BIOMETRIC_TOKEN_KEY = 'biometricAuthToken'

/** Switches biometric login off on this phone, and lets its offer start afresh. */
export async function forgetBiometricLogin(): Promise<void> {
  for (const key of Object.values(BiometricAuthStorageKey)) useLocalStorageManager().removeItem(key)
  await SecuredKeyStoreManager.getInstance().delete(BIOMETRIC_TOKEN_KEY)
}
