/*
 * Registers the routes of the access option pages with the application's router, provided the site
 * configuration switches the feature on. Five pages go in as anonymous profile routes, while the
 * personal link page goes in as a plain profile route. Each route carries a function that imports
 * its page component, so that component is requested when the function is called and not while the
 * routes are being added.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export class AccessOptionsModule extends AppModule {
  addRoutes(router: AppRouter): void {
    // The flag is read once, as this method runs, so the site configuration must be filled by
    // then. With the flag off, none of the six names gets a route here.
    if (!useSiteConfigStore().isAccessOptionsV1Enabled) return
    router
      .addAnonymousProfileRoute({
        name: RouteName.ACCESS_OPTIONS,
        path: '/access-options',
        title: translatedTitle('TOVU_ACCESS_TITLE'),
        component: () => import('./AccessOptionsListRoutePage.vue'),
      })
      .addAnonymousProfileRoute({
        name: RouteName.ACCESS_OPTIONS_ANDROID_APP,
        path: '/access-options-android-app',
        title: translatedTitle('TOVU_ACCESS_ANDROID_APP'),
        component: () => import('./AccessAndroidAppRoutePage.vue'),
      })
      .addAnonymousProfileRoute({
        name: RouteName.ACCESS_OPTIONS_TELEGRAM_CHANNEL,
        path: '/access-options-telegram-channel',
        title: translatedTitle('TOVU_TELEGRAM_CHANNEL'),
        component: () => import('./AccessTelegramChannelRoutePage.vue'),
      })
      .addAnonymousProfileRoute({
        name: RouteName.ACCESS_OPTIONS_ADD_BOOKMARK,
        path: '/access-options-add-bookmark',
        title: translatedTitle('TOVU_ACCESS_BOOKMARK'),
        component: () => import('./AccessAddBookmarkRoutePage.vue'),
      })
      .addAnonymousProfileRoute({
        name: RouteName.ACCESS_OPTIONS_CALLBACK,
        path: '/access-options-callback',
        title: translatedTitle('TOVU_ACCESS_CALLBACK'),
        component: () => import('./AccessCallbackRoutePage.vue'),
      })
      .addProfileRoute({
        name: RouteName.ACCESS_OPTIONS_PERSONAL_LINK,
        path: '/access-options-personal-link',
        title: translatedTitle('TOVU_ACCESS_PERSONAL_LINK'),
        component: () => import('./AccessPersonalLinkRoutePage.vue'),
      })
  }
}
