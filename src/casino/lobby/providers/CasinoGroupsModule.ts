/*
 * Registers two modal addresses, one for the casino and one for the live casino, which share their
 * page, top bar and prefetch. Only the route's name and path differ, and the shared code works out
 * from the name which casino is meant.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import type { ModalRouteRecord } from '@/routing/records/routeRecords'
import { CasinoRouteName } from '@/vocabulary/routes/routeNames'

function getBaseCasinoGroupsRoute(address: Pick<ModalRouteRecord, 'name' | 'path'>): ModalRouteRecord {
  return {
    ...address,
    component: () => import('./CasinoGroupsRoutePage.vue'),
    topBar: () => import('./CasinoGroupsTopBarRouteComponent.vue'),
    prefetch: () => import('./CasinoGroupsPagePrefetch'),
  }
}

export class CasinoGroupsModule extends AppModule {
  addRoutes(router: AppRouter): void {
    router
      .addModalRoute(getBaseCasinoGroupsRoute({ name: CasinoRouteName.CASINO_GROUPS, path: '/casino/groups' }))
      .addModalRoute(
        getBaseCasinoGroupsRoute({ name: CasinoRouteName.CASINO_LIVE_GROUPS, path: '/live-casino/groups' }),
      )
  }
}
