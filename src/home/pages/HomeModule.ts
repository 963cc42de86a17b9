import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { useHomePageType } from '@/stores/site-config/useHomePageType'
import { useIsSportlineEnabled } from '@/stores/site-config/useIsSportlineEnabled'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** "/" for the home page types other than sports. They have no page of their own, and lead to the top events. */
export class HomeModule extends AppModule {
  addRoutes(router: AppRouter): void {
    if (useHomePageType().isSportType.value || !useIsSportlineEnabled().value) return
    router.addPrefetchRoute({ name: RouteName.HOME, path: '/', prefetch: () => import('./TopEventsRedirectPrefetch') })
  }
}
