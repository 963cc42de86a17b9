import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { getUniqueDeviceID } from '@/native/identity/deviceIdentity'
import { SecuredKeyStoreManager } from '@/native/identity/SecuredKeyStoreManager'
import { findPlugin } from '@/platform/shellPlugins'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { type AuthData, getAuthData, updateAuthPassword } from '@/stores/storage/authData'
import { BiometricAuthStorageKey } from '@/stores/storage/storageKeys'

/** In the key store. The server has it too, and knows the phone by it. */
const TOKEN_KEY = 'biometricAuthToken'

export interface BiometricAuthResult extends AuthData {
  deviceUUID: string
  deviceSecret: string
}

/** Biometric login, and where its offer stands. Snack bars wait for the offer. */
export const useNativeBiometricAuthStore = defineStore('native-biometric-auth', () => {
  const isBiometricAuthOfferHandled = ref(false)
  const isBiometricRequestVisible = ref(false)

  function setHandled() {
    isBiometricAuthOfferHandled.value = true
  }

  /** Switches biometric login off on this phone. */
  async function reset(): Promise<void> {
    for (const key of Object.values(BiometricAuthStorageKey)) useLocalStorageManager().removeItem(key)
    await SecuredKeyStoreManager.getInstance().delete(TOKEN_KEY)
  }

  /** Null, without a prompt, unless biometric login is possible and switched on. Rejects when the prompt fails. */
  async function auth(): Promise<BiometricAuthResult | null> {
    const biometrics = findPlugin('biometrics')
    if (!biometrics || !useSiteConfigStore().isFingerprintLoginEnabled) return null
    const readToken = () => SecuredKeyStoreManager.getInstance().get(TOKEN_KEY)
    if (!(await readToken()) || !(await biometrics.isAvailable())) return null
    const credentials = await getAuthData()
    if (!credentials.login) return null

    const { $t } = useI18n()
    await biometrics.prompt({
      title: $t('JS_FINGERPRINT_AUTHORIZATION'),
      subtitle: $t('JS_FINGERPRINT_PRESS_TO_SCANER'),
      cancelButtonTitle: $t('JSP_MOBILE_CANCEL'),
    })
    const deviceSecret = await readToken()
    if (deviceSecret) return { ...credentials, deviceUUID: await getUniqueDeviceID(), deviceSecret }
    await reset()
    return null
  }

  return {
    isBiometricAuthOfferHandled,
    isBiometricRequestVisible,
    setHandled,
    auth,
    reset,
    /** A biometric login sends the stored password. */
    updatePassword: updateAuthPassword,
  }
})

export function useBiometricAuthController() {
  const offer = useNativeBiometricAuthStore()
  return { isInProgress: computed(() => !offer.isBiometricAuthOfferHandled || offer.isBiometricRequestVisible) }
}
