import { PinCodeStep } from '@/auth/pin-code/PinCodeStep'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import { useRegistrationCompletionStore } from '@/auth/registration-completion/useRegistrationCompletionStore'
import { PIN_CHECK, reportWithdrawalCancelled } from '@/auth/waitingWithdrawal'
import { returnToPage } from '@/routing/history/returnToPage'
import { useAppRouter } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { useAuthHooks } from '@/stores/auth/authHooks'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { isPinFlowRouteName, isPinRelatedRoute } from '@/vocabulary/routes/pinFlowRoutes'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The ways out of the PIN screens. */
export function usePinExits() {
  const router = useAppRouter()
  const routerStore = useRouterStore()
  const auth = useAuthStore()
  const pin = usePinCodeStore()
  const hooks = useAuthHooks()

  function clearSteps() {
    pin.setIsReset(false)
    pin.setStepWithLS(null)
    pin.setShowCompleteRegistrationFields(false)
  }

  function finish() {
    const { step, routeFrom } = pin
    clearSteps()
    if (step === PinCodeStep.MODAL_CREATE_SUCCESS && auth.isTemporarySession) {
      // The new PIN has yet to be used for a login.
      auth.setLoggedIn(false)
      void router.replace({ name: RouteName.LOGIN })
    } else if (routeFrom) {
      returnToPage(router, routeFrom)
      pin.setRouteFrom(null)
    } else if (router.getName() === RouteName.PIN_CODE) {
      router.back()
    }
  }

  async function leaveAfterLogin() {
    const { routeFrom } = pin
    auth.setIsTemporarySession(false)
    clearSteps()
    pin.setRouteFrom(null)
    if (routeFrom && !isPinRelatedRoute(routeFrom)) await router.replace(routeFrom)
    // The login itself has already led on to the address that the visitor was stopped at, if there was one.
    else if (isPinFlowRouteName(routerStore.nextRouteName ?? router.getName())) {
      await router.replace({ name: RouteName.HOME })
    }
  }

  function handleCloseWithCleanData() {
    reportWithdrawalCancelled(PIN_CHECK, pin.routeFrom)
    hooks.dropResponsibleGamblingChanges?.()
    hooks.dropWithdrawalSubmitData?.()
    // The completion page would send a waiting form again, and so lead straight back here.
    useRegistrationCompletionStore().setFormData(null)
    finish()
  }

  /** The restore is for customers: of the guests, only one who has passed the password is let in. */
  function openRestore({ isLogin }: { isLogin: boolean }) {
    if (!auth.isLoggedIn && !isLogin) return router.replace({ name: RouteName.LOGIN })
    if (isLogin) auth.setIsTemporarySession(true)
    auth.setLoggedIn(true)
    const isInProfile = pin.routeFrom && pin.prevStep !== PinCodeStep.LOGIN
    return router.replace({ name: isInProfile ? RouteName.RESTORE_PIN_PROFILE : RouteName.RESTORE_PIN })
  }

  return { finish, leaveAfterLogin, handleCloseWithCleanData, openRestore }
}
