import { ref } from 'vue'
import { onLogout } from '@/stores/auth/logoutHooks'
import { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'

/** Keeps a list of payment systems from being asked for on every visit. */
export function usePaymentSystemRequestTime() {
  const { paymentsListsReloadTimeout } = usePaymentsConfig()
  const lastPaymentSystemRequestTime = ref<number | null>(null)

  function isReadyToRequest(): boolean {
    const last = lastPaymentSystemRequestTime.value
    // The device's clock may have been set back.
    return last === null || Math.abs(Date.now() - last) > paymentsListsReloadTimeout.value
  }

  onLogout(() => (lastPaymentSystemRequestTime.value = null))

  return {
    lastPaymentSystemRequestTime,
    isReadyToRequest,
    setLastPaymentSystemRequestTime: (time = Date.now()) => void (lastPaymentSystemRequestTime.value = time),
  }
}
