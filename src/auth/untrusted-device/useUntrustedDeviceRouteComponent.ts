/*
 * Takes the hash from the route and, before the page mounts, asks the server to distrust the
 * device it stands for. The step tells the page what to show, and distrustDevice can be called
 * again to start over from INITIALIZATION.
 */
import { onBeforeMount, ref } from 'vue'
import { isAnswerLost } from '@/api/errors/isAnswerLost'
import { useCasAuthStore } from '@/auth/sso/useCasAuthStore'
import { isString } from '@/kernel/guards/guards'
import { useAppRouter } from '@/routing/useAppRouter'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export enum UntrustedSteps {
  INITIALIZATION = 'INITIALIZATION',
  RECOVER = 'RECOVER',
  DECLINED = 'DECLINED',
  /** The server could not be asked. */
  FAILED = 'FAILED',
}

export function useUntrustedDeviceRouteComponent() {
  const router = useAppRouter()
  const user = useUserStore()
  const cas = useCasAuthStore()
  const param = router.getParam('hashId')
  const hashId = isString(param) ? param : ''
  const step = ref(UntrustedSteps.INITIALIZATION)

  // The list has to be fetched first, as the name is read from it; with no saved login nothing is
  // deleted.
  async function forgetSavedLogin() {
    await cas.getSavedLogins()
    const [username] = cas.usernames
    if (username) await cas.deleteSavedLogins({ username })
  }

  async function distrustDevice() {
    step.value = UntrustedSteps.INITIALIZATION
    try {
      await user.markDeviceUntrusted({ hash: hashId, password: '' })
      await forgetSavedLogin()
      step.value = UntrustedSteps.RECOVER
    } catch (error) {
      step.value = isAnswerLost(error) ? UntrustedSteps.FAILED : UntrustedSteps.DECLINED
    }
  }

  onBeforeMount(distrustDevice)

  return {
    step,
    hashId,
    distrustDevice,
    // Replacing the history entry keeps the back button from returning to the used link.
    goToLogin: () => router.replace({ name: RouteName.LOGIN }),
    goHome: () => router.replace({ name: RouteName.HOME }),
  }
}
