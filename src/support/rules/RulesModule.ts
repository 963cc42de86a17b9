/*
 * Registers the modal routes of the rules and of the betting terms. The rules have up to three
 * optional ids in their path, and a prefetch that settles them.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { RouteName } from '@/vocabulary/routes/routeNames'

/**
 * A dynamic import, so the bar is fetched on demand; the rules and the terms share this loader.
 */
const topBar = () => import('./RulesTopBarRouteComponent.vue')

export class RulesModule extends AppModule {
  addRoutes(router: AppRouter): void {
    // Menus from the server know the page by the first name; the page's own links use the second.
    for (const name of [RouteName.SPORT_BETTING_RULES_TOVU, RouteName.RULES]) {
      router.addModalRoute({
        name,
        path: '/rules/:levelOneId?/:levelTwoId?/:levelThreeId?',
        topBar,
        navigation: () => import('./RulesTabsRouteComponent.vue'),
        component: () => import('./RulesRouteComponent.vue'),
        // May redirect: `/rules` ends on `/rules/a/b/c` when those are the first entries of each
        // level.
        prefetch: () => import('./RulesPrefetch'),
      })
    }

    router.addModalRoute({
      name: RouteName.BETTING_TERMS_TOVU,
      path: '/terms',
      title: translatedTitle('TOVU_PROMO_TERMS_TITLE'),
      topBar,
      component: () => import('./RulesContentDefault.vue'),
      props: { cmsKey: 'REG_GUIDELINES_MOBILE_TOVU' },
    })
  }
}
