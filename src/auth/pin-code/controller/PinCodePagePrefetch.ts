import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import { isRouteRegistered } from '@/routing/useAppRouter'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { isPinFlowRouteName } from '@/vocabulary/routes/pinFlowRoutes'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { PinCodeStep } from '@/auth/pin-code/PinCodeStep'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'

/** Leads away from a keypad that has nothing to do, as after a reload. */
export default class PinCodePagePrefetch extends AbstractPrefetch {
  prefetch(): PrefetchResult {
    const pin = usePinCodeStore()
    const { step, routeFrom } = pin

    if (!useAuthStore().isLoggedIn) {
      // The login that a PIN completes is held in memory only; a restored PIN can be chosen without it.
      const canGoOn = pin.isStepResumed ? step === PinCodeStep.CREATE : step !== null
      return canGoOn || { name: RouteName.LOGIN }
    }
    if (step) return true

    pin.setRouteFrom(null)
    const name = String(routeFrom?.name)
    return routeFrom && isRouteRegistered(name) && !isPinFlowRouteName(name) ? routeFrom : { name: RouteName.HOME }
  }
}
