import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { useOnboardingStore } from './useOnboardingStore'

/** An onboarding that was opened from the page it exits to leaves that page twice in the history. */
function registerRouteBackDuplicate(routeName: string): void {
  if (useRouterStore().previousRouteName === routeName) useOnboardingStore().addExtraBackStep()
}

/** Puts the page in the onboarding's place; without one, goes back. */
export async function exitOnboarding(routeName: string | undefined): Promise<void> {
  const router = useAppRouter()
  if (!routeName || !isRouteRegistered(routeName)) return router.back()
  // A second press while the page loads must not count a second copy.
  if (useRouterStore().nextRouteName === routeName) return
  registerRouteBackDuplicate(routeName)
  await router.replace({ name: routeName })
}
