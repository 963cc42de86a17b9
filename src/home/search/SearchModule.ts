import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { useIsSportlineEnabled } from '@/stores/site-config/useIsSportlineEnabled'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import { SearchTab } from './SearchTab'

export class SearchModule extends AppModule {
  addRoutes(router: AppRouter): void {
    const page = { title: translatedTitle('TOVU_SEARCH_TITLE'), component: () => import('./SearchRoutePage.vue') }

    router.addModalRoute({ ...page, name: RouteName.SEARCH, path: '/search' })
    if (useIsSportlineEnabled().value) {
      const props = { defaultTabIndex: SearchTab.SPORTS }
      router.addModalRoute({ ...page, name: RouteName.SPORTLINE_SEARCH, path: '/sports/search', props })
    }
    if (useSiteConfigStore().searchBlock?.searchEgsEnabled) {
      const props = { defaultTabIndex: SearchTab.SLOTS }
      router.addModalRoute({ ...page, name: CasinoRouteName.CASINO_SEARCH, path: '/casino/search', props })
    }
  }
}
