/*
 * Registers the routes of the achievements section, the avatar page included, on the router it is
 * handed. Pages, top bars and guards are given as functions around dynamic imports, so registering
 * the routes loads none of them. The profile routes each name a guard, and several share one; the
 * modal route has none.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { RouteName } from '@/vocabulary/routes/routeNames'

/**
 * One guard serves the main, share, list, filter and details routes. It tells them apart by the
 * route name, so a further route that uses it falls into the guard's default of asking for the
 * list only.
 */
const prefetch = () => import('./guards/AchievementsRoutePagePrefetch')

export class AchievementsModule extends AppModule {
  addRoutes(router: AppRouter): void {
    // Shared by the main, list and details routes, which show the same title; the other titled
    // routes make their own.
    const title = translatedTitle('TOVU_ACHIEVEMENTS_TITLE')
    router
      .addProfileRoute({
        name: RouteName.ACHIEVEMENTS,
        path: '/profile/achievements',
        title,
        prefetch,
        topBar: () => import('./main/AchievementsTopBarRouteComponent.vue'),
        component: () => import('./main/AchievementsRoutePage.vue'),
      })
      .addProfileRoute({
        name: RouteName.AVATAR,
        path: '/profile/avatar',
        title: translatedTitle('TOVU_AVARAR_TITLE'),
        // The avatar page has its own guard, since it hangs on a site setting and not on whether
        // achievements are available.
        prefetch: () => import('./guards/AvatarRoutePagePrefetch'),
        component: () => import('./avatar/AvatarRoutePage.vue'),
      })
      .addProfileRoute({
        name: RouteName.ACHIEVEMENTS_SHARE,
        path: '/profile/achievements/share/:achievementId?',
        title: translatedTitle('TOVU_ACHIEVEMENTS_SHARE_TITLE'),
        prefetch,
        topBar: () => import('./share/AchievementsShareTopBarRouteComponent.vue'),
        component: () => import('./share/AchievementsShareRoutePage.vue'),
      })
      .addModalRoute({
        name: RouteName.ACHIEVEMENTS_PUBLIC_PROFILE,
        path: '/achievements/public/:id/:achievementId?',
        // Without a guard, this page opens with no check of availability before it.
        topBar: () => import('./share/AchievementsPublicProfileTopBarRouteComponent.vue'),
        component: () => import('./share/AchievementsPublicProfileRoutePage.vue'),
      })
      .addProfileRoute({
        name: RouteName.ACHIEVEMENTS_NOTIFICATION,
        path: '/profile/achievements/notification',
        prefetch: () => import('./guards/AchievementsNotificationRoutePagePrefetch'),
        component: () => import('./notification/AchievementsNotificationRoutePage.vue'),
      })
      .addProfileRoute({
        name: RouteName.ACHIEVEMENTS_LIST,
        path: '/profile/achievements/list',
        title,
        prefetch,
        topBar: () => import('./list/AchievementsListTopBarRouteComponent.vue'),
        component: () => import('./list/AchievementsListRoutePage.vue'),
      })
      .addProfileRoute({
        name: RouteName.ACHIEVEMENTS_FILTER,
        path: '/profile/achievements/list/filter',
        title: translatedTitle('TOVU_ACHIEVEMENTS_FILTER_TITLE'),
        prefetch,
        topBar: () => import('./list/AchievementsListFilterTopBarRouteComponent.vue'),
        component: () => import('./list/AchievementsFilterRoutePage.vue'),
      })
      .addProfileRoute({
        name: RouteName.ACHIEVEMENTS_DETAILS,
        path: '/profile/achievements/list/:id',
        title,
        prefetch,
        // The address '/profile/achievements/list/filter' would also fit ':id'. vue-router ranks a
        // fixed segment above a parameter, so the filter route wins whatever the order of these
        // calls.
        topBar: () => import('./details/AchievementsDetailsTopBarRouteComponent.vue'),
        component: () => import('./details/AchievementsDetailsRoutePage.vue'),
      })
  }
}
