import { useGraphqlClient } from '@/api/connection/apiClients'
import { PinCodePlace, PinCodeState } from '@/api/enums/auth'
import { getAssertProfile } from '@/api/operations/auth/pinCode'
import { PinCodeStep } from '@/auth/pin-code/PinCodeStep'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The PIN check that stands before a change of the profile. */
export function useProfilePinCheck() {
  const router = useAppRouter()
  const pin = usePinCodeStore()

  /** The PIN screens lead back to the named route, whether the check was passed or not. */
  async function openPinCheck(returnTo: string) {
    pin.setPinCodePlace(PinCodePlace.PROFILE_SETTINGS)
    pin.setRouteFrom({ name: returnTo })
    pin.setStepWithLS(PinCodeStep.VERIFY)
    await router.push({ name: RouteName.PIN_CODE_PROFILE })
  }

  /** Asks again for a status that could not be read: the server would refuse whatever skipped the check. */
  async function isPinProtected(): Promise<boolean> {
    if (!pin.status) await pin.refreshAfterChange()
    return Boolean(pin.status) && pin.status !== PinCodeState.RESET
  }

  return {
    isPinProtected,
    /** Rejects with "PIN_CODE_VERIFICATION_NEEDED" until the check has been passed. */
    assertProfile: (token: string) => getAssertProfile(useGraphqlClient(), { options: { token } }),
    openPinCheck,
  }
}
