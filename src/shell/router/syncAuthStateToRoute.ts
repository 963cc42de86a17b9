import { watch } from 'vue'
import type { RouteLocationRaw } from 'vue-router'
import { isRecord, isString } from '@/kernel/guards/guards'
import { Json } from '@/kernel/json/Json'
import type { AppRouter } from '@/routing/AppRouter'
import { useAfterLoginUrl } from '@/routing/pendingAddresses'
import { useRouterStore } from '@/routing/useRouterStore'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { CustomerRouteAccessRole } from '@/vocabulary/routes/CustomerRouteAccessRole'
import { RouteName } from '@/vocabulary/routes/routeNames'

function getAfterLoginTarget(router: AppRouter): RouteLocationRaw | undefined {
  const target = useAfterLoginUrl().pop() || useRouterStore().getLoginGatedRoute()
  if (!target?.startsWith('{')) return target

  const isOpenable = (value: unknown): value is RouteLocationRaw =>
    isRecord(value) && (isString(value.name) ? router.hasRoute(value.name) : isString(value.path))
  return Json.parse(target, { validator: isOpenable }) ?? undefined
}

/** Where they are asked to prove who they are, a customer whose session has ended can only log in. */
const IDENTITY_CHECKS: readonly unknown[] = [RouteName.PIN_CODE_PROFILE, RouteName.OTP_VERIFICATION]

async function leavePage(router: AppRouter, delta: number): Promise<void> {
  if (delta) router.go(delta)
  else await router.replace({ name: RouteName.HOME }, { resetScrollPosition: true })
}

export async function performLogin(router: AppRouter): Promise<void> {
  const store = useRouterStore()
  if (store.currentRoute?.meta.saveRouteOnLogin) return

  const target = getAfterLoginTarget(router)
  try {
    if (target) await router.replace(target)
  } finally {
    // Also when the target could not be opened, but not when the customer is on the way elsewhere.
    const isHere = store.currentRoute?.meta.access === CustomerRouteAccessRole.ANONYMOUS
    if (isHere && !(target && store.nextRouteName)) await leavePage(router, store.getAuthorizedRouteHistoryDelta())
  }
}

export async function performLogout(router: AppRouter): Promise<void> {
  const store = useRouterStore()
  if (IDENTITY_CHECKS.includes(store.currentRouteName)) {
    await router.replaceModal({ name: RouteName.LOGIN })
  } else if (store.currentRoute?.meta.access === CustomerRouteAccessRole.AUTHORIZED) {
    await leavePage(router, store.getAnonymousRouteHistoryDelta())
  }
}

/** Moves the visitor off a page that a login or a logout has closed to them. */
export function syncAuthStateToRoute(router: AppRouter): void {
  const auth = useAuthStore()
  watch(
    () => auth.isLoggedIn,
    (isLoggedIn) => {
      // In a temporary session the PIN flow decides where to go.
      if (!auth.isTemporarySession) void (isLoggedIn ? performLogin(router) : performLogout(router))
    },
  )
}
