import { isNavigationFailure, NavigationFailureType } from 'vue-router'
import { useAfterLoginUrl } from '@/routing/pendingAddresses'
import { useAppRouter } from '@/routing/useAppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** Goes by way of the home page, so that closing the page does not lead back into the registration. */
export async function goToRouteName(name: string): Promise<void> {
  const router = useAppRouter()
  const failure = await router.push({ name: RouteName.HOME })
  // The visitor has turned off the way.
  if (isNavigationFailure(failure, NavigationFailureType.cancelled)) return
  if (name !== RouteName.HOME) await router.push({ name })
}

export function storePostLoginRedirect(name: string): void {
  if (name) useAfterLoginUrl().push(JSON.stringify({ name }))
}
