/*
 * Adds the support, feedback and FAQ screens to the router in one chain of calls. Each screen is
 * given as a function around a dynamic import, so its code is fetched when that function is
 * called, not when this module loads. Some routes carry a second such function as `prefetch`. The
 * chain holds only while every add method returns an object that has the others.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { translatedTitle } from '@/routing/records/translatedTitle'

/**
 * One loader shared by the category and the item routes, which set this top bar and no title.
 */
const faqTopBar = () => import('./hub/faq/SupportFaqCategoryTopBarRouteComponent.vue')

export class SupportModule extends AppModule {
  addRoutes(router: AppRouter): void {
    router
      .addAnonymousProfileRoute({
        name: RouteName.CALLBACK,
        path: '/callback',
        title: translatedTitle('TOVU_CALL_CUSTOMER_SUPPORT'),
        component: () => import('./hub/callback/SupportCallbackRoutePage.vue'),
        prefetch: () => import('./hub/callback/SupportCallbackPagePrefetch'),
      })
      .addAnonymousProfileRoute({
        name: RouteName.FEEDBACK,
        path: '/feedback',
        title: translatedTitle('TOVU_ACCESS_CALLBACK'),
        component: () => import('./feedback/email/SupportFeedbackRoutePage.vue'),
        prefetch: () => import('./hub/prefetch/SupportFeedBackPagePrefetch'),
      })
      .addAnonymousProfileRoute({
        name: RouteName.SUPPORT,
        path: '/support',
        title: translatedTitle('TOVU_JSP_SUPPORT_SERVICE'),
        isTabBarVisible: true,
        component: () => import('./hub/options/SupportOptionsListRoutePage.vue'),
        prefetch: () => import('./hub/prefetch/SupportOptionsPrefetch'),
      })
      .addPrefetchRoute({
        name: RouteName.SUPPORT_CHAT,
        path: '/support/chat',
        // The chat path has no component here, only something to prefetch.
        prefetch: () => import('./hub/prefetch/SupportChatPrefetch'),
      })
      .addAnonymousProfileRoute({
        name: RouteName.FAQ,
        path: '/faq',
        title: translatedTitle('JSP_FAQ_SUPPORT'),
        component: () => import('./hub/faq/SupportFaqRoutePage.vue'),
        prefetch: () => import('./hub/faq/SupportFaqPrefetch'),
      })
      .addAnonymousProfileRoute({
        name: RouteName.FAQ_CATEGORY,
        path: '/faq/:category',
        topBar: faqTopBar,
        // The parameter takes one path segment: `/faq/cards` gives the category `cards`, while
        // `/faq/cards/limits` needs the item route below.
        component: () => import('./hub/faq/SupportFaqCategoryRoutePage.vue'),
      })
      .addAnonymousProfileRoute({
        name: RouteName.FAQ_CATEGORY_ITEM,
        path: '/faq/:category/:item',
        topBar: faqTopBar,
        component: () => import('./hub/faq/SupportFaqCategoryItemRoutePage.vue'),
      })
      .addProfileRoute({
        name: RouteName.FEEDBACK_RATING,
        path: '/feedback-rating',
        topBar: () => import('./feedback/steps/FeedbackTopBarRouteComponent.vue'),
        // The one screen here added through `addProfileRoute`, so check access to it apart from
        // its neighbours.
        component: () => import('./feedback/steps/FeedbackRoutePage.vue'),
      })
      .addAnonymousProfileRoute({
        name: RouteName.FEEDBACK_LEGACY,
        path: '/feedback-legacy',
        title: translatedTitle('TOVU_YOUR_FEEDBACK'),
        // Has its own name and path, so it can be reached alongside `/feedback`.
        component: () => import('./feedback/legacy/SupportFeedbackLegacyRoutePage.vue'),
      })
  }
}
