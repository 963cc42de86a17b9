import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { useIsSportlineEnabled } from '@/stores/site-config/useIsSportlineEnabled'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export class ProfileModule extends AppModule {
  addRoutes(router: AppRouter): void {
    const siteConfig = useSiteConfigStore()
    router
      .addProfileRoute({
        name: RouteName.PROFILE,
        path: '/profile',
        title: translatedTitle('JSPACC_ACC_TLT'),
        topBar: () => import('./page/UserProfileTopBarPhoneRouteComponent.vue'),
        isTabBarVisible: true,
        component: () => import('./page/UserProfileRoutePage.vue'),
      })
      .addProfileRoute({
        name: RouteName.CUSTOMER_SETTINGS,
        path: '/profile/settings',
        title: translatedTitle('JSPNAV_USTAT_SETTINGS'),
        component: () => import('./settings/UserSettingsRoutePage.vue'),
      })
      .addProfileRoute({
        name: RouteName.CUSTOMER_VERIFICATION,
        path: '/profile/settings/verify/:type?',
        title: translatedTitle('TOVU_VERIFY_PAGE_TITLE'),
        topBar: () => import('./verification/CustomerVerificationTopBarRouteComponent.vue'),
        prefetch: () => import('./verification/VerificationPrefetch'),
        component: () => import('./verification/VerificationRoutePage.vue'),
      })
      .addProfileRoute({
        name: RouteName.CUSTOMER_VERIFICATION_SELECT_TIME,
        path: '/profile/settings/verify/select-time',
        title: translatedTitle('TOVU_VERIFY_PAGE_TITLE'),
        component: () => import('./verification/video/CustomerVerificationSelectTimeRoute.vue'),
      })
      .addModalRoute({
        name: RouteName.CUSTOMER_VERIFICATION_CALL,
        path: '/profile/settings/verify/call',
        title: translatedTitle('TOVU_VERIFY_PAGE_TITLE'),
        topBar: () => import('./verification/video/CustomerVerificationVideoCallTopBar.vue'),
        component: () => import('./verification/video/CustomerVerificationVideoCall.vue'),
      })
      .addProfileRoute({
        name: RouteName.PASSWORD_CHANGE,
        path: '/profile/settings/password-change',
        topBar: () => import('./password/PasswordChangeTopBarRouteComponent.vue'),
        component: () => import('./password/PasswordChangeRoutePage.vue'),
      })
      .addProfileRoute({
        name: RouteName.CUSTOMER_SUBSCRIPTIONS,
        path: '/profile/settings/subscriptions',
        title: translatedTitle('TOVU_MY_SUBSCRIPTIONS'),
        component: () => import('./subscriptions/CustomerSubscriptionsRoutePage.vue'),
      })
      .addProfileRoute({
        name: RouteName.LINKED_ACCOUNTS,
        path: '/profile/settings/linked-accounts',
        title: translatedTitle('TOVU_LINKED_ACCOUNTS'),
        prefetch: () => import('./linked-accounts/LinkedAccountsRoutePagePrefetch'),
        component: () => import('./linked-accounts/LinkedAccountsRoutePage.vue'),
      })
      .addProfileRoute({
        name: RouteName.CMS_VERIFICATION_REQUIREMENTS,
        path: '/customer-verification-requirements',
        title: translatedTitle('TOVU_VERIFY_REQUIREMENTS_TITLE'),
        component: () => import('./verification/documents/VerificationRequirementsPage.vue'),
      })
      .addProfileRoute({
        name: RouteName.PRIVACY,
        path: '/privacy',
        title: translatedTitle('TOVU_PRIVACY'),
        prefetch: () => import('./settings/privacy/PrivacyRoutePagePrefetch'),
        component: () => import('./settings/privacy/PrivacyRoutePage.vue'),
      })
      .addProfileRoute({
        name: RouteName.CUSTOMER_PERSONAL_DATA,
        path: '/profile/settings/personal-data',
        title: translatedTitle('TOVU_PERSONAL_DATA'),
        topBar: () => import('./personal-data/PersonalDataTopBarRouteComponent.vue'),
        component: () =>
          siteConfig.profileV2Enabled
            ? import('./personal-data/PersonalDataRoutePageV2.vue')
            : import('./personal-data/PersonalDataRoutePage.vue'),
      })

    if (useIsSportlineEnabled().value) {
      router.addModalRoute({
        name: RouteName.SPORTLINE_SELECT_ODDS,
        path: '/odds',
        title: translatedTitle('TOVU_ODDS'),
        component: () => import('./settings/odds/OddsRoutePage.vue'),
      })
    }
  }
}
