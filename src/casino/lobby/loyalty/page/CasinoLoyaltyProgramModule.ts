/*
 * Adds the profile routes of the loyalty programme: the page, the same page with a level's id in
 * its address, and the information page. The first two share one record, so their title,
 * component, top bar and required flag stay alike.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { CasinoRouteName } from '@/vocabulary/routes/routeNames'

const PATH = '/profile/casino-loyalty-program'

export class CasinoLoyaltyProgramModule extends AppModule {
  addRoutes(router: AppRouter): void {
    const page = {
      title: translatedTitle('TOVU_LOYALTY_PROGRAM_CASINO_LEVEL'),
      component: () => import('./CasinoLoyaltyProgramRoutePage.vue'),
      topBar: () => import('./LoyaltyProgramTopBarRouteComponent.vue'),
      props: true,
      requiredFlags: 'isEgsLoyaltyEnabled',
    } as const

    router
      .addProfileRoute({
        ...page,
        name: CasinoRouteName.CASINO_LOYALTY_PROGRAM,
        path: PATH,
        // Only the plain address has the prefetch; one that names a level goes straight to the
        // page.
        prefetch: () => import('./CasinoLoyaltyProgramPagePrefetch'),
      })
      .addProfileRoute({ ...page, name: CasinoRouteName.CASINO_LOYALTY_PROGRAM_ID, path: `${PATH}/:id` })
      .addProfileRoute({
        name: CasinoRouteName.CASINO_LOYALTY_PROGRAM_INFO,
        path: `${PATH}-info`,
        title: translatedTitle('TOVU_LOYALTY_PROGRAM_CASINO_INFO'),
        component: () => import('./CasinoLoyaltyProgramInfoRoutePage.vue'),
      })
  }
}
