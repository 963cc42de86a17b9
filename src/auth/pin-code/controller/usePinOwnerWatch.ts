import { nextTick } from 'vue'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { useStillHere } from '@/routing/useStillHere'
import { onLogin, onLogout } from '@/stores/auth/logoutHooks'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { usePinExits } from './usePinExits'

/** Leaves the PIN page when its customer is logged out, or somebody else comes in, through another tab. */
export function usePinOwnerWatch(): void {
  const auth = useAuthStore()
  const pin = usePinCodeStore()
  const router = useAppRouter()
  const isStillHere = useStillHere()
  const { leaveAfterLogin } = usePinExits()

  async function leave(exit: () => unknown) {
    // What this page does to the session itself, it follows up with a way of its own, or within a temporary session.
    const isOwnDoing = pin.loading || auth.isTemporarySession
    await nextTick()
    if (!isOwnDoing && (await isStillHere())) await exit()
  }

  onLogin(() => void leave(leaveAfterLogin))
  onLogout(() => void leave(() => router.replace({ name: RouteName.LOGIN })))
}
