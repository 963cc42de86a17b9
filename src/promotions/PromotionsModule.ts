/*
 * Registers the promotion pages: the details, the list with its tabs, the coupon storage in the
 * profile, and two pages of CMS text. The storage route depends on a site flag read when
 * `addRoutes` runs; the others are added unconditionally.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { addCmsRoute } from '@/support/cms/pages/addCmsRoute'
import { RouteName } from '@/vocabulary/routes/routeNames'

export class PromotionsModule extends AppModule {
  addRoutes(router: AppRouter): void {
    // Both segments are required here, so `/promo/sport/cup` opens the details, while `/promo` and
    // `/promo/sport` match the list route below, whose one segment is optional.
    router.addModalRoute({
      name: RouteName.PROMOTION_DETAILS,
      path: '/promo/:categoryId/:actionUrl',
      topBar: () => import('./details/page/PromotionDetailsTopBarRouteComponent.vue'),
      component: () => import('./details/page/PromotionDetailsRoutePage.vue'),
      meta: { outline: { skeleton: 'picture' } },
      isFooterVisible: true,
    })

    router.addModalRoute({
      name: RouteName.PROMOTIONS,
      path: '/promo/:categoryId?',
      title: translatedTitle('TOVU_PROMOTIONS_AND_BONUSES'),
      topBar: () => import('./list/PromotionsPhoneTopBar.vue'),
      navigation: () => import('./list/PromotionsTabsRouteComponent.vue'),
      component: () => import('./list/PromotionsRoutePage.vue'),
      isFooterVisible: true,
      isTabBarVisible: true,
      isTabBarForceShow: true,
    })

    // Tested once at registration, so the settings have to be loaded by then, and switching the
    // flag later does not add the page.
    if (useSiteConfigStore().isPromotionsCouponStorageEnabled) {
      router.addProfileRoute({
        name: RouteName.COUPONS_STORAGE,
        path: '/profile/coupons-storage',
        title: translatedTitle('TOVU_COUPON_PROMOTIONS_ARCHIVE_TITLE_PAGE'),
        component: () => import('./coupons/storage/PromoCouponCouponsStorageRoutePage.vue'),
      })
    }

    addCmsRoute(router, {
      name: RouteName.CMS_PROMO_TERMS,
      path: '/promoterms/:cmsKey',
      title: translatedTitle('TOVU_PROMO_TERMS_TITLE'),
      customComponent: () => import('./PromotionsTermsModalPage.vue'),
    })
    // Shares the page component with the terms route above but passes no title of its own.
    addCmsRoute(router, {
      name: RouteName.INFO_PAGE,
      path: '/infopage/:cmsKey',
      customComponent: () => import('./PromotionsTermsModalPage.vue'),
    })
  }
}
