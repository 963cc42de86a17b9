import { useAppRouter } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useOnboardingStore } from './useOnboardingStore'

/** Back for a modal page that opens an onboarding: each exit of that leaves one more copy of the page in the history. */
export function useOnboardingModalBack() {
  const router = useAppRouter()
  const store = useOnboardingStore()

  function back(): void {
    store.recountExtraBackSteps()
    const copies = store.consumeExtraBackSteps()
    if (copies === 0) return router.back()

    const delta = -(copies + 1)
    // Where the app was started on this page, the jump would lead out of it.
    if (delta < useRouterStore().getModalRouteHistoryDelta()) void router.replace({ name: RouteName.HOME })
    else router.go(delta)
  }

  return { back, reset: () => void store.consumeExtraBackSteps() }
}
