import { nextTick } from 'vue'
import type { RouteLocationNormalized } from 'vue-router'
import { forgetIfExpired } from '@/auth/pin-code/forgetIfExpired'
import { PinCodeStep } from '@/auth/pin-code/PinCodeStep'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { isString } from '@/kernel/guards/guards'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** Applies the link of a PIN restore letter. Its page shows only when the link is refused. */
export default class ResetPinRoutePagePrefetch extends AbstractPrefetch {
  async prefetch(_router: AppRouter, { params: { token } }: RouteLocationNormalized): Promise<PrefetchResult> {
    if (!isString(token) || !token) return true
    const pin = usePinCodeStore()
    const wasStatusIgnored = pin.isStatusIgnored
    // An older token that is still being read would overwrite this one.
    await pin.whenResetTokenLoaded()
    if (pin.isResetTokenConsumed(token)) return { name: RouteName.HOME }

    // A ban must not divert the flow to the countdown.
    pin.setStatusIgnored(true)
    try {
      await pin.resetPinCodeByEmail(token)
    } catch (error) {
      pin.setStatusIgnored(wasStatusIgnored)
      if (!forgetIfExpired(error)) {
        pin.setError(normalizeError(error).message)
        return true
      }
      await nextTick()
      pin.resetPinCodeToken({ value: token })
      return { name: RouteName.LOGIN }
    }
    pin.setError('')
    pin.resetPinCodeToken({ value: '' })
    pin.setIsReset(true)
    pin.setStepWithLS(PinCodeStep.CREATE)
    return { name: RouteName.PIN_CODE }
  }
}
