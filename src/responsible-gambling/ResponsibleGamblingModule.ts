/*
 * Registers the profile pages for responsible gambling in two generations, each as a module whose
 * addRoutes fills the router it is given. The older module adds its routes unconditionally, while
 * the newer one first asks the site configuration and may add nothing. Both reuse the same lazily
 * loaded pages for limits, exclusion and tools handled by support, and tell them apart through
 * route props. In the newer module, tools with an explanation of their own go through addWithInfo,
 * which registers the page and its info page as a pair.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import type { ModalRouteRecord } from '@/routing/records/routeRecords'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

/**
 * Ends without a separator because routes continue it in two ways: `-deposit-limits` gives a
 * sibling of this path, `/deposit-limit` a child of it. Adding a slash here would change the older
 * addresses.
 */
const PREFIX = '/profile/settings/responsible-gambling'

/**
 * The loaders are functions, so a page's code is fetched when the route needs it and not when this
 * module is read. The `kind` prop decides whether this page deals with deposits or bets.
 */
const limitPage = () => import('./limits/ResponsibleGamblingLimitRoutePage.vue')
/**
 * Both generations open this page; the newer one passes `hasChoice`, the older one passes no
 * props.
 */
const exclusionPage = () => import('./exclusion/ResponsibleGamblingExclusionRoutePage.vue')
/**
 * One page serves several tools. The `tool` prop carries the route's own name, so the two must be
 * changed together when a route is copied.
 */
const bySupportPage = () => import('./by-support/ResponsibleGamblingBySupportRoutePage.vue')

/** The first generation's pages, which exist whatever the site configuration says. */
export class ResponsibleGamblingModuleOld extends AppModule {
  addRoutes(router: AppRouter): void {
    // Each call returns an object that takes the next route, which is why the whole set is one
    // chain. The names and paths here differ from those of the newer module, so both sets can be
    // registered in the same router.
    router
      .addProfileRoute({
        name: RouteName.RESPONSIBLE_GAMBLING_DEPOSIT_LIMITS,
        path: `${PREFIX}-deposit-limits`,
        title: translatedTitle('TOVU_RESTRICT_ACCOUNT_DEPOSIT'),
        component: limitPage,
        props: { kind: 'deposit' },
      })
      .addProfileRoute({
        name: RouteName.RESPONSIBLE_GAMBLING_BETTING_LIMITS,
        path: `${PREFIX}-betting-limits`,
        title: translatedTitle('TOVU_LIMIT_AMOUNT_OF_BETS'),
        component: limitPage,
        props: { kind: 'bet' },
      })
      .addProfileRoute({
        name: RouteName.RESPONSIBLE_GAMBLING_SELF_EXCLUSION,
        path: `${PREFIX}-self-exclusion`,
        title: translatedTitle('TOVU_SELFEXCLUSION_FOR_SIX_MONTH'),
        component: exclusionPage,
      })
      .addProfileRoute({
        name: RouteName.RESPONSIBLE_GAMBLING_COMPREHENSIVE_SELF_EXCLUSION,
        path: `${PREFIX}-comprehensive-self-exclusion`,
        title: translatedTitle('TOVU_COMPLEX_SELFEXCLUSION'),
        component: bySupportPage,
        props: { tool: RouteName.RESPONSIBLE_GAMBLING_COMPREHENSIVE_SELF_EXCLUSION },
      })
      .addProfileRoute({
        name: RouteName.RESPONSIBLE_GAMBLING_PARTIAL_RESTRICTION,
        path: `${PREFIX}-partial-restriction`,
        title: translatedTitle('TOVU_PARTIAL_RESTRICTION_SMALL'),
        component: bySupportPage,
        props: { tool: RouteName.RESPONSIBLE_GAMBLING_PARTIAL_RESTRICTION },
      })
  }
}

/** A page, and the one that the info button of its top bar opens. */
function addWithInfo(router: AppRouter, page: ModalRouteRecord, infoRouteName: string, infoPath: string): void {
  // The page and its info page refer to each other by route name: the top bar receives the name of
  // the info route, and the info page receives the name of the page it is about. Registering one
  // without the other would leave the info button without a target.
  router
    .addProfileRoute({
      ...page,
      // Comes after the spread, so it replaces a top bar that the page's record might bring along.
      topBar: () => import('./info/ResponsibleGamblingTopBar.vue'),
      topBarProps: { infoRouteName },
    })
    .addProfileRoute({
      name: infoRouteName,
      path: infoPath,
      prefetch: page.prefetch,
      // A single component explains every tool passed through here and picks its subject by
      // `about`. The route shares the page's prefetch, which is undefined for tools that have
      // none.
      component: () => import('./info/ResponsibleGamblingToolInfoRoutePage.vue'),
      props: { about: page.name },
    })
}

/**
 * The second generation's pages, which exist if the site configuration has them enabled.
 */
export class ResponsibleGamblingModule extends AppModule {
  addRoutes(router: AppRouter): void {
    // The flag is read when the routes are added, so the configuration must be loaded by then.
    // Nothing here adds or removes routes if it changes afterwards.
    if (!useSiteConfigStore().responsibleGamblingV2Enabled) return
    router
      .addProfileRoute({
        name: RouteName.RESPONSIBLE_GAMBLING_OPTIONS,
        path: `${PREFIX}/gambling-options`,
        title: translatedTitle('TOVU_RESPONSIBLE_GAMING_OPTIONS_PAGE_TITLE'),
        // Sits in a module apart from the page component, so the two can be loaded independently.
        prefetch: () => import('./options/ResponsibleGamblingOptionsRoutePagePrefetch'),
        topBar: () => import('./options/ResponsibleGamblingTopBarRouteComponent.vue'),
        component: () => import('./options/ResponsibleGamblingOptionsRoutePage.vue'),
      })
      .addProfileRoute({
        name: RouteName.RESPONSIBLE_GAMBLING_TEST,
        path: `${PREFIX}/test`,
        component: () => import('./quiz/ResponsibleGamblingTestRoutePage.vue'),
      })
      .addProfileRoute({
        name: RouteName.RESPONSIBLE_GAMBLING_LIMITS,
        path: `${PREFIX}/limits`,
        title: translatedTitle('TOVU_RESPONSIBLE_GAMING_OPTIONS_PAGE_TITLE_LIMITS'),
        component: () => import('./options/ResponsibleGamblingLimitsRoutePage.vue'),
      })
      .addProfileRoute({
        name: RouteName.RESPONSIBLE_GAMBLING_INFO,
        path: `${PREFIX}/info`,
        title: translatedTitle('TOVU_RESPONSIBLE_GAMING_OPTIONS_PAGE_TITLE_INFO'),
        // The text of this page comes from the CMS under the key below, so a general CMS page is
        // enough and this folder needs no component for it.
        component: () => import('@/support/cms/pages/CmsRoutePage.vue'),
        props: { cmsKey: 'RESPONSIBLE_GAMBLING_TOVU' },
      })
      .addProfileRoute({
        name: RouteName.RESPONSIBLE_GAMBLING_QUIZ,
        path: `${PREFIX}/quiz`,
        title: translatedTitle('TOVU_RESPONSIBLE_GAMING_OPTIONS_PAGE_TITLE_QUIZ'),
        component: () => import('./quiz/ResponsibleGamblingQuizRoutePage.vue'),
      })
      .addProfileRoute({
        name: RouteName.RESPONSIBLE_GAMBLING_SESSION_LIMIT,
        path: `${PREFIX}/session-limit`,
        title: translatedTitle('TOVU_RG_SESSION_TITLE'),
        component: bySupportPage,
        props: { tool: RouteName.RESPONSIBLE_GAMBLING_SESSION_LIMIT },
      })
      .addProfileRoute({
        name: RouteName.RESPONSIBLE_GAMBLING_BREAK,
        path: `${PREFIX}/break`,
        title: translatedTitle('TOVU_RG_BREAK_TITLE'),
        component: () => import('./break/ResponsibleGamblingBreakRoutePage.vue'),
      })

    // This record and the three after it are held in constants rather than chained above, because
    // addWithInfo needs the whole record to build the info route from its name and prefetch.
    const timeInGame: ModalRouteRecord = {
      name: RouteName.RESPONSIBLE_GAMBLING_TIME_IN_GAME,
      path: `${PREFIX}/time-in-game`,
      title: translatedTitle('TOVU_RG_TIME_TITLE'),
      prefetch: () => import('./time-in-game/ResponsibleGamblingTimeInGameRoutePagePrefetch'),
      component: () => import('./time-in-game/ResponsibleGamblingTimeInGameRoutePage.vue'),
    }
    const depositLimit: ModalRouteRecord = {
      name: RouteName.RESPONSIBLE_GAMBLING_DEPOSIT_LIMIT,
      path: `${PREFIX}/deposit-limit`,
      title: translatedTitle('TOVU_RG_DEPOSIT_TOP_BAR_TITLE'),
      component: limitPage,
      props: { kind: 'deposit' },
    }
    const betLimit: ModalRouteRecord = {
      name: RouteName.RESPONSIBLE_GAMBLING_BET_LIMIT,
      path: `${PREFIX}/bet-limit`,
      title: translatedTitle('TOVU_RG_BET_TOP_BAR_TITLE'),
      component: limitPage,
      props: { kind: 'bet' },
    }
    // `hasChoice` lets the customer pick among the periods that the site offers and, where
    // feedback is enabled, give a reason. The older route leaves it out and so keeps to the fixed
    // period.
    const exclusion: ModalRouteRecord = {
      name: RouteName.RESPONSIBLE_GAMBLING_EXCLUSION,
      path: `${PREFIX}/self-exclusion`,
      title: translatedTitle('TOVU_RESPONSIBLE_GAMBLING_EXCLUSION_TITLE'),
      component: exclusionPage,
      props: { hasChoice: true },
    }
    addWithInfo(router, timeInGame, RouteName.RESPONSIBLE_GAMBLING_TIME_IN_GAME_INFO, `${PREFIX}/time-in-game-info`)
    addWithInfo(router, depositLimit, RouteName.RESPONSIBLE_GAMBLING_DEPOSIT_LIMIT_INFO, `${PREFIX}-deposit-limit-info`)
    addWithInfo(router, betLimit, RouteName.RESPONSIBLE_GAMBLING_BET_LIMIT_INFO, `${PREFIX}-bet-limit-info`)
    addWithInfo(router, exclusion, RouteName.RESPONSIBLE_GAMBLING_EXCLUSION_INFO, `${PREFIX}/self-exclusion-info`)
  }
}
