/*
 * Registers the reward centre's page, its about modal and the path-to-VIP page with the router,
 * with their components loaded by dynamic import. The VIP page is registered without the shared
 * prefetch and without a top bar.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'

/**
 * One loader for the page and the about modal, so both answer to the same check of the site's
 * setting.
 */
const prefetch = () => import('./RewardCenterPagePrefetch')

export class RewardCenterModule extends AppModule {
  addRoutes(router: AppRouter): void {
    router
      .addProfileRoute({
        name: RouteName.REWARD_CENTER,
        path: '/profile/reward-center',
        prefetch,
        topBar: () => import('./page/RewardCenterTopBarRouteComponent.vue'),
        component: () => import('./page/RewardCenterRoutePage.vue'),
      })
      .addModalRoute({
        name: RouteName.REWARD_CENTER_ABOUT,
        path: '/reward-center-about',
        prefetch,
        topBar: () => import('./about/RewardCenterAboutTopBarRouteComponent.vue'),
        component: () => import('./about/RewardCenterAboutPage.vue'),
      })
      .addProfileRoute({
        name: RouteName.REWARD_CENTER_VIP,
        path: '/profile/reward-center/path-to-vip',
        component: () => import('./page/RewardCenterPathToVipPage.vue'),
      })
  }
}
