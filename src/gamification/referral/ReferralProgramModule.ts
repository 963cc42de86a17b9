/*
 * Registers the pages of the referral program: the invitation, the program itself, its info page,
 * the bonus and the agreement. Pages and prefetches are imported only when asked for. The
 * onboarding code finds some of these routes by name: it exits to `REFERRAL_PROGRAM` after joining
 * and pushes `REFERRAL_PROGRAM_AGREEMENT` from its link, so those names must stay registered.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { addCmsRoute } from '@/support/cms/pages/addCmsRoute'
import { CustomerRouteAccessRole } from '@/vocabulary/routes/CustomerRouteAccessRole'
import { RouteName } from '@/vocabulary/routes/routeNames'

/**
 * Shared by the program page and its info page, so either can be opened first with the same
 * preparation.
 */
const prefetch = () => import('./programme/ReferralProgramPrefetch')

export class ReferralProgramModule extends AppModule {
  addRoutes(router: AppRouter): void {
    router
      .addModalRoute({
        name: RouteName.REFERRAL_REGISTRATION,
        path: '/ref/:code',
        access: CustomerRouteAccessRole.ANONYMOUS,
        // This route is given the anonymous role and takes the invitation code from its path.
        component: () => import('./invitation/ReferralProgramRegistration.vue'),
        topBar: () => import('./invitation/ReferralProgramRegistrationTopBar.vue'),
      })
      .addProfileRoute({
        name: RouteName.REFERRAL_PROGRAM,
        path: '/referral-program',
        component: () => import('./programme/ReferralProgramRoutePage.vue'),
        topBar: () => import('./programme/ReferralProgramTopBarRouteComponent.vue'),
        prefetch,
        title: translatedTitle('TOVU_REFFERAL_PROGRAM_INVITE'),
      })
      .addProfileRoute({
        name: RouteName.REFERRAL_PROGRAM_INFO,
        path: '/referral-program-info',
        component: () => import('./info/ReferralProgramInfoPage.vue'),
        prefetch,
        title: translatedTitle('REFERRAL_PROGRAM_INFO_TITLE'),
      })
      .addProfileRoute({
        name: RouteName.REFERRAL_BONUS,
        path: '/referral-bonus',
        component: () => import('./bonus/ReferralBonusRoutePage.vue'),
        // This prefetch also decides on access: it leads to the not-found page when the program
        // page is switched off or the offer is no longer open. A failed request still lets the
        // page open.
        prefetch: () => import('./bonus/ReferralBonusPrefetch'),
        title: translatedTitle('TOVU_REFERRAL_BONUS_TITLE'),
      })

    // Added through the CMS helper, which gets a content key besides the route's name, path and
    // title.
    addCmsRoute(router, {
      name: RouteName.REFERRAL_PROGRAM_AGREEMENT,
      path: '/referral-program-agreement',
      cmsKey: 'TOVU_REFERRAL_PROGRAM_AGREEMENT_DESCRIPTION',
      title: translatedTitle('TOVU_REFERRAL_PROGRAM_AGREEMENT_TITLE'),
      customComponent: () => import('./info/ReferralProgramAgreementPage.vue'),
    })
  }
}
