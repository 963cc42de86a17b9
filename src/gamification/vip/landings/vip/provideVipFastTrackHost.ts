/*
 * Gives the components below the caller what the fast track needs from its host: the name of the
 * current form, a place to store where a redirect came from, and the way to the verification page.
 * It relies on provide, so it must run during a component's setup.
 */
import { provide } from 'vue'
import { useCurrentFormName } from '@/auth/registration/useCurrentFormName'
import { vipFastTrackHostKey } from '@/gamification/vip/fast-track/vipFastTrackHost'
import { useAppRouter } from '@/routing/useAppRouter'
import { importForAction } from '@/stores/snackbars/importForAction'
import { RouteName } from '@/vocabulary/routes/routeNames'

export function provideVipFastTrackHost(): void {
  const router = useAppRouter()
  provide(vipFastTrackHostKey, {
    currentFormName: useCurrentFormName(),
    // The store's module is imported on demand, so the route name is stored only by the time the
    // returned promise resolves, not when the call returns.
    async setRedirectFrom(routeName) {
      const store = await importForAction(() => import('@/auth/registration/store/useSimplifiedRegistrationStore'))
      store.useSimplifiedRegistrationStore().setRedirectFrom(routeName)
    },
    navigateToVipVerification: () => router.push({ name: RouteName.CUSTOMER_VERIFICATION, params: { type: 'vip' } }),
  })
}
