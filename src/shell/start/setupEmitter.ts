import { ref, watch } from 'vue'
import { useAppEmitter } from '@/kernel/bus/useAppEmitter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { DEFERRED_DEVICE_EVENT, runDeviceIdRoutine } from '@/stores/native/deviceRegistration'

/** Registers the phone when that is asked for: at once for a customer, else at the next login. A logout withdraws it. */
export function setupEmitter(): void {
  const { isLoggedIn } = useIsLoggedIn()
  const isRequested = ref(false)

  useAppEmitter().on(DEFERRED_DEVICE_EVENT, () => (isRequested.value = true))
  watch([isLoggedIn, isRequested], ([isCustomer, isDue], [wasCustomer]) => {
    if (isCustomer && isDue) void runDeviceIdRoutine()
    else if (wasCustomer && !isCustomer) isRequested.value = false
  })
}
