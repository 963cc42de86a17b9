import { computed } from 'vue'
import { useNativeBiometricAuthStore } from '@/stores/native/useNativeBiometricAuthStore'

export function useBiometricAuthSettings() {
  const biometrics = useNativeBiometricAuthStore()
  void biometrics.refreshState()

  return {
    isFingerprintSupported: computed(() => biometrics.isSupported && biometrics.hasAuthData),
    isFingerprintAuthenticationEnabled: computed(() => biometrics.isEnabled),
    changeFingerSettings: () => (biometrics.isEnabled ? biometrics.disable() : biometrics.enable()),
  }
}
