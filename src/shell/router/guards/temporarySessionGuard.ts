import { watch } from 'vue'
import { noop } from '@/kernel/values/functions'
import type { AppRouter } from '@/routing/AppRouter'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { CustomerRouteAccessRole } from '@/vocabulary/routes/CustomerRouteAccessRole'
import { isPinFlowRouteName } from '@/vocabulary/routes/pinFlowRoutes'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** Keeps a customer who is let in only to reset the PIN inside that flow, and logs them out when they leave it. */
export function createTemporarySessionNavigationGuard(router: AppRouter): void {
  const auth = useAuthStore()

  router.beforeEach(
    ({ name }) =>
      !auth.isTemporarySession || isPinFlowRouteName(name) || name === RouteName.LOGIN || router.isPopStateDetected(),
  )

  watch(router.getName, async (name) => {
    if (!auth.isTemporarySession || isPinFlowRouteName(name)) return
    auth.setIsTemporarySession(false)
    if (router.currentRoute.value.meta.access === CustomerRouteAccessRole.AUTHORIZED) {
      await router.replace({ name: RouteName.HOME }).catch(noop)
    }
    auth.setLoggedIn(false)
  })
}
