/*
 * Registers the routes of the affiliate programme: profile pages, modals and one CMS-backed rules
 * page. Page components are imported on demand, so their code is fetched only when needed. The
 * pages for codes, registrations and operations share a prefetch that decides whether the customer
 * may stay or is led to the affiliate profile.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { addCmsRoute } from '@/support/cms/pages/addCmsRoute'
import { CustomerRouteAccessRole } from '@/vocabulary/routes/CustomerRouteAccessRole'
import { RouteName } from '@/vocabulary/routes/routeNames'

/**
 * Lets partners through, and also customers whose data could not be loaded. Others are redirected
 * to AFFILIATE_PROFILE.
 */
const prefetch = () => import('./AffiliateAccountPrefetch')

export class AffiliatesModule extends AppModule {
  addRoutes(router: AppRouter): void {
    router
      .addProfileRoute({
        name: RouteName.AFFILIATE_PROFILE,
        path: '/affiliate-profile',
        // This route must not carry the prefetch, because it is the target of that redirect and
        // would lead back to itself.
        component: () => import('./account/AffiliateProfileRoutePage.vue'),
        title: translatedTitle('TOVU_AFFILIATE_PROGRAM'),
      })
      .addProfileRoute({
        name: RouteName.AFFILIATE_LINK_HELP,
        path: '/how-to-use-affiliate-link',
        component: () => import('./articles/AffiliateLinkHelpRoutePage.vue'),
        title: translatedTitle('TOVU_AFFILIATE_LINK_HELP_CAPTION'),
      })
      .addProfileRoute({
        name: RouteName.AFFILIATE_BONUS_CODES_HELP,
        path: '/affiliate-bonus-codes/how-to-use-bonus-codes',
        // No page component of its own: the general CMS page is used, and cmsKey picks the text.
        component: () => import('@/support/cms/pages/CmsRoutePage.vue'),
        props: { cmsKey: 'TOVU_AFFILIATE_BONUS_CODES_HELP' },
        title: translatedTitle('TOVU_BONUS_CODES_HELP_CAPTION'),
      })
      .addProfileRoute({
        name: RouteName.AFFILIATE_BONUS_CODES,
        path: '/affiliate-bonus-codes',
        // The prefetch settles first whether the customer is a partner, as this page has nothing
        // to offer anybody else.
        component: () => import('./codes/AffiliateBonusCodesRoutePage.vue'),
        prefetch,
        title: translatedTitle('TOVU_BONUS_CODES_MANAGEMENT'),
      })
      .addProfileRoute({
        name: RouteName.AFFILIATE_REGISTRATIONS,
        path: '/affiliate-registrations',
        component: () => import('./lists/AffiliateRegistrationsRouteComponent.vue'),
        prefetch,
        title: translatedTitle('TOVU_AFFILIATE_REG_HISTORY'),
      })
      .addProfileRoute({
        name: RouteName.AFFILIATE_HISTORY_OPERATIONS,
        path: '/affiliate-history-operations',
        component: () => import('./lists/OperationsHistoryMobile.vue'),
        prefetch,
        title: translatedTitle('TOVU_AFFILIATE_OPERATIONS_TITLE'),
      })
      .addProfileRoute({
        name: RouteName.AFFILIATE_HISTORY_OPERATIONS_DETAILS,
        path: '/affiliate-history-operations/:operationId',
        // The operation's id is part of the path, so each operation has its own address.
        component: () => import('./lists/OperationHistoryDetailsRoutePage.vue'),
        // Borrowed from the general history section, so a change to that bar shows here too.
        topBar: () => import('@/history/details/CustomerHistoryTopBarRouteComponent.vue'),
        title: translatedTitle('TOVU_AFFILIATE_HISTORY_DETAILS_TITLE'),
      })
      .addModalRoute({
        name: RouteName.AFFILIATE_PROFILE_MIGRATED,
        path: '/affiliate-profile-migrated',
        access: CustomerRouteAccessRole.AUTHORIZED,
        // The one route in this module that states an access role itself.
        component: () => import('./account/AffiliateProfileMigratedRoutePage.vue'),
      })
      .addModalRoute({
        name: RouteName.AFFILIATE_PROGRAM,
        path: '/affiliate-program',
        component: () => import('./articles/AffiliateProgramRoutePage.vue'),
        title: translatedTitle('TOVU_AFFILIATE_PROGRAM'),
      })

    // Goes through the CMS helper instead of the router's own methods, with both a content key and
    // a component.
    addCmsRoute(router, {
      name: RouteName.AFFILIATE_PROGRAM_RULES_TOVU,
      path: '/affiliate-program-rules',
      cmsKey: 'TOVU_AFFILIATE_RULES_MOBILE',
      title: translatedTitle('TOVU_AFFILIATE_PROGRAM_TERMS_TITLE'),
      customComponent: () => import('./articles/AffiliateProgramRulesRoutePage.vue'),
    })
  }
}
