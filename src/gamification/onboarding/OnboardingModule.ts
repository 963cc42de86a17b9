/*
 * Registers three addresses that load the same onboarding page and the same prefetch. They differ
 * in their top bar, in the kind of profile route they are added as, and in where the page's id
 * comes from.
 */
import { OnboardingIdsEnum } from '@/api/enums/onboarding'
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'

/**
 * A route spreads these first, so its own keys win. The loyalty route replaces `props: true` with
 * a fixed id, because its path has no `:id` to pass on.
 */
const ROUTES_DATA_OPTIONS = {
  component: () => import('./OnboardingRoutePage.vue'),
  prefetch: () => import('./OnboardingPagePrefetch'),
  props: true,
} as const

export class OnboardingModule extends AppModule {
  addRoutes(router: AppRouter): void {
    router
      .addProfileRoute({
        ...ROUTES_DATA_OPTIONS,
        name: RouteName.ONBOARDING,
        path: '/onboarding/:id',
        topBar: () => import('./OnboardingTopbar.vue'),
      })
      .addAnonymousProfileRoute({
        ...ROUTES_DATA_OPTIONS,
        name: RouteName.LOYALTY_ONBOARDING,
        path: '/loyalty/onboarding',
        topBar: () => import('./OnboardingTopBarPathToVip.vue'),
        props: { id: OnboardingIdsEnum.PATH_TO_VIP },
      })
      .addAnonymousProfileRoute({
        ...ROUTES_DATA_OPTIONS,
        name: RouteName.ONBOARDING_ANONYMOUS,
        path: '/onboarding/anonymous/:id',
        topBar: () => import('@/ui-kit/top-bars/SimpleBrandTopBarRouteComponent.vue'),
      })
  }
}
