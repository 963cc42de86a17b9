import { defineStore } from 'pinia'
import { computed, ref } from 'vue'

/** Where the offer of biometric login stands. Snack bars wait for it. */
export const useNativeBiometricAuthStore = defineStore('native-biometric-auth', () => {
  const isBiometricAuthOfferHandled = ref(false)
  const isBiometricRequestVisible = ref(false)

  function setHandled() {
    isBiometricAuthOfferHandled.value = true
  }

  return { isBiometricAuthOfferHandled, isBiometricRequestVisible, setHandled }
})

export function useBiometricAuthController() {
  const offer = useNativeBiometricAuthStore()
  return { isInProgress: computed(() => !offer.isBiometricAuthOfferHandled || offer.isBiometricRequestVisible) }
}
