import { computed, ref } from 'vue'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

const offerKey = defineScoped('native/biometric-offer', () => ({
  isBiometricAuthOfferHandled: ref(false),
  isBiometricRequestVisible: ref(false),
}))

/** Where the offer of biometric login stands. Snack bars wait for it, so it lies apart from the store, which loads later. */
export function useBiometricAuthController() {
  const offer = useScoped(offerKey)
  const isInProgress = computed(() => !offer.isBiometricAuthOfferHandled.value || offer.isBiometricRequestVisible.value)
  return { ...offer, isInProgress }
}
