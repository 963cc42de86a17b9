import { computed, watch } from 'vue'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useNativeBiometricAuthStore } from '@/stores/native/useNativeBiometricAuthStore'

export function useBiometricAuthSettings() {
  const biometrics = useNativeBiometricAuthStore()
  const customer = useCustomerDataStore()
  // Once it is known who has logged in, the switch of another customer is gone.
  watch(() => customer.login, biometrics.refreshState, { immediate: true })

  return {
    isFingerprintSupported: computed(() => biometrics.isSupported && biometrics.hasAuthData),
    isFingerprintAuthenticationEnabled: computed(() => biometrics.isEnabled),
    changeFingerSettings: () => (biometrics.isEnabled ? biometrics.disable() : biometrics.enable()),
  }
}
