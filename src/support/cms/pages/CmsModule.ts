/*
 * Declares the routes of the CMS text pages and registers the loader of the CMS block. The pages
 * are plain data, and `addRoutes` hands them one by one to `addCmsRoute`, which makes each a modal
 * route. A new page therefore needs only another entry in the list, with a route name of its own.
 */
import { AppModule, type AppModuleContext } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { registerCmsBlock } from '@/ui-kit/modals/dialogs/cmsBlock'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import { addCmsRoute, type CmsRouteDeclaration } from './addCmsRoute'

/**
 * The three agreement pages share this one array, and their route properties hold the same object,
 * so changing it in place would change all of them.
 */
const AGREEMENT_CLASSES = ['cupis-terms-agreement']

/**
 * The first entry takes its key from the address: `/cms/ABC` hands the page `cmsKey: 'ABC'`. The
 * others fix their key, so a path can change without touching the content. Keys may repeat, as
 * they do for the responsible gambling page and its modal, but names may not: in Vue Router a
 * second route of the same name replaces the first. The list is built on each call, so
 * `translatedTitle` runs when the routes are added and not when this module is imported.
 */
function getPages(): CmsRouteDeclaration[] {
  return [
    { name: RouteName.CMS, path: '/cms/:cmsKey' },
    {
      name: RouteName.ABOUT_COMPANY_TOVU,
      path: '/about',
      cmsKey: 'ABOUT_COMPANY_TOVU',
      title: translatedTitle('TOVU_ROUTING_TITLE_ABOUT_COMPANY'),
    },
    {
      name: RouteName.BONUS_PROGRAM_CONDITIONS_TOVU,
      path: '/uslovija-bonusnoj-programmy',
      cmsKey: 'BONUS_PROGRAM_CONDITIONS_TOVU',
      title: translatedTitle('TOVU_BONUS_CAMPAIGN_TERMS_TITLE'),
    },
    {
      name: RouteName.CMS_DATA_PROCESSING_AGREEMENT,
      path: '/data-processing-agreement',
      cmsKey: 'DATA_PROCESSING_AGREEMENT_TOVU',
      title: translatedTitle('TOVU_DATA_PROCESSING_AGREEMENT'),
    },
    {
      name: RouteName.CMS_BETTING_PARTICIPATION_AGREEMENT,
      path: '/betting-participation-agreement',
      cmsKey: 'BETTING_TERMS_MOBILE_TOVU',
      title: translatedTitle('TOVU_REG_RULES_TITLE'),
      sectionClasses: ['betting-participation-agreement'],
    },
    {
      name: RouteName.AGREE_DATA_PROTECTION_POLICY,
      path: '/agree-data-protection-policy',
      cmsKey: 'TOVU_REG_AGREE_DATA_PROTECTION_POLICY',
      title: translatedTitle('TOVU_REG_AGREE_DATA_PROTECTION_POLICY_TITLE'),
      sectionClasses: AGREEMENT_CLASSES,
    },
    {
      name: RouteName.AGREE_PERSONAL_DATA_PROCESSING,
      path: '/agree-personal-data-processing',
      cmsKey: 'TOVU_REG_AGREE_PERSONAL_DATA_PROCESSING',
      title: translatedTitle('TOVU_REG_AGREE_PERSONAL_DATA_PROCESSING_TITLE'),
      sectionClasses: AGREEMENT_CLASSES,
    },
    {
      name: RouteName.AGREE_RECIEVE_ADS,
      path: '/agree-recieve-ads',
      cmsKey: 'TOVU_REG_AGREE_RECIEVE_ADS',
      title: translatedTitle('TOVU_REG_AGREE_RECIEVE_ADS_TITLE'),
      sectionClasses: AGREEMENT_CLASSES,
    },
    {
      name: RouteName.COOKIE_CONSENTS,
      path: '/cookie-consents',
      cmsKey: 'TOVU_COOKIES_AGREE_POLICY',
      title: translatedTitle('TOVU_COOKIES_AGREE_POLICY_TITLE'),
      // Takes the place of the plain page, but the route still passes it the `cmsKey` above, so
      // the component has to accept that property.
      customComponent: () => import('./CookieConsentsCmsPage.vue'),
    },
    {
      name: RouteName.CMS_HOW_TO_BET,
      path: '/make-a-bet',
      cmsKey: 'HOW_TO_BET_TOVU',
      title: translatedTitle('TOVU_ROUTING_TITLE_HOW_TO_BET'),
    },
    {
      name: RouteName.CONTACTS,
      path: '/contacts',
      cmsKey: 'TOVU_CONTACTS',
      title: translatedTitle('JS_TOVU_NAVIGATION_CONTACTS'),
    },
    {
      name: RouteName.RESPONSIBLE_GAMBLING_TOVU,
      path: '/responsible-gambling',
      cmsKey: 'RESPONSIBLE_GAMBLING_TOVU',
      title: translatedTitle('TOVU_RESPONSIBLE_GAMING'),
    },
    {
      name: RouteName.RESPONSIBLE_GAMBLING_TOVU_MODAL,
      path: '/responsible-gambling-modal',
      cmsKey: 'RESPONSIBLE_GAMBLING_TOVU',
      title: translatedTitle('TOVU_RESPONSIBLE_GAMING'),
    },
    {
      name: CasinoRouteName.TOVU_CASINO_RULES,
      path: '/casino-rules',
      cmsKey: 'TOVU_CASINO_RULES',
      title: translatedTitle('TOVU_CASINO_RULES'),
    },
    {
      name: CasinoRouteName.TOVU_POKER_RULES,
      path: '/poker-rules',
      cmsKey: 'POKER_RULES_TOVU',
      title: translatedTitle('TOVU_POKER_RULES_TITLE'),
    },
    {
      name: CasinoRouteName.TOVU_POKER_TOURNAMENT_RULES,
      path: '/poker-tournament-rules',
      cmsKey: 'POKER_TOURNAMENT_RULES_TOVU',
      title: translatedTitle('TOVU_POKER_TOURNAMENT_RULES_TITLE'),
    },
    {
      name: RouteName.TELEGRAM_BOT,
      path: '/telegram-bot',
      cmsKey: 'TOVU_TELEGRAM_INFO',
      title: translatedTitle('TOVU_TELEGRAM_BOT_TTL'),
    },
  ]
}

export class CmsModule extends AppModule {
  override install(context: AppModuleContext): void {
    super.install(context)
    // Hands over a loader and not the component, so the component's code is fetched only once
    // something calls the loader.
    registerCmsBlock(() => import('@/support/cms/CmsContentV2.vue'))
  }

  /**
   * The order of the entries does not decide which page matches: the paths are distinct, and the
   * one with a parameter has a first segment no other page uses.
   */
  addRoutes(router: AppRouter): void {
    for (const page of getPages()) addCmsRoute(router, page)
  }
}
