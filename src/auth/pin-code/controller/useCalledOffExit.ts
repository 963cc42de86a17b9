import { watch } from 'vue'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'

/** A press of Back can call off the way out, after the last step. The PIN page has nothing more to ask then, and goes back. */
export function useCalledOffExit(): void {
  const router = useAppRouter()
  const routerStore = useRouterStore()
  const pin = usePinCodeStore()
  const ownName = router.getName()

  const stop = watch(
    () => routerStore.nextRouteName,
    (next) => {
      if (next || pin.step || router.getName() !== ownName) return
      // Once: the step back may fail too, for want of a connection.
      stop()
      router.back()
    },
  )
}
