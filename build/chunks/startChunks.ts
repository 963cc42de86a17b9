import type { Rolldown } from 'vite'

export const ENTRY_MODULE = 'src/start/main.ts'
export const STAND_INS_MODULE = 'src/platform/browser/installStandIns.ts'
/** What makes the start-up requests, and connects the shell. */
const BOOT_MODULES = ['src/stores/boot/bootPrefetch.ts', 'src/start/shellServices.ts']

/**
 * They settle the API origin. The page's first requests wait for this file alone, so none of these modules may import Vue
 * or an API client. The stand-ins, which load before anything else, share it.
 */
const EARLY_MODULES = [
  'src/start/bootstrapApplication.ts',
  'src/kernel/chunks/prepareChunk.ts',
  'src/platform/browser/sharingStandIns.ts',
  'src/platform/loadingMarkup.ts',
  'src/kernel/values/identifiers.ts',
]

/** The shell, and what the route "/" shows: nearly every start lands there. */
const APP_MODULES = [
  'src/shell/start/startApp.ts',
  // Every start asks it whether somebody is to be logged in.
  'src/stores/boot/updateSession.ts',
  'src/shell/tab-bar/TheTabBar.vue',
  'src/home/pages/CasinoHomeRoutePage.vue',
  'src/home/pages/CasinoHomePagePrefetch.ts',
  'src/home/banners/top/TopBannersRouteComponent.vue',
  'src/sportline/pages/navigation-views/NavigationSportEventsRouteComponent.vue',
  'src/sportline/pages/navigation-views/NavigationMainContentLoaderRouteComponent.vue',
  // Every start locks the screen, though not before this file has loaded.
  'src/native/screen/orientation.ts',
]

/** What only a customer's start needs. */
const CUSTOMER_MODULES = [
  'src/shell/controllers/AuthorizedAppController.vue',
  'src/shell/header/HeaderProfile.vue',
  // It holds a place above the odds, and must do so before the splash goes.
  'src/gamification/referral/popup/ReferralProgramPopup.vue',
]

/** The home page draws them by itself, or they must show when the server is away. */
const NEXT_MODULES = [
  'src/sportline/presentation/daily-combo/DailyComboView.vue',
  'src/shell/root/TheHeadTags.vue',
  'src/shell/layouts/ConnectionWatch.vue',
  'src/ui-kit/modals/dialogs/UniversalModalView.vue',
]

/** Their texts come with the start. The notice of a lost connection is a file of its own, which few others can hold up. */
export const START_TEXT_MODULES = [...CUSTOMER_MODULES, ...NEXT_MODULES, 'src/ui-kit/snackbar/VSnackBar.vue']

/** Is there before a customer's splash leaves, so it stays small. */
const SOCKET_MODULES = [
  'src/stores/subscriptions/WebSocketSubscriptionManager.ts',
  'src/stores/subscriptions/socket/subscriptionDocuments.ts',
]

/** What every layout fetches once the first content is there. */
const SHELL_MODULES = [
  'src/shell/start/startLaterServices.ts',
  'src/shell/side-menu/KPhoneSidebarRouteComponent.vue',
  'src/analytics/seo/headManager.ts',
  'src/analytics/activity/useActivityReporterModule.ts',
  'src/notifications/alerts/AuthorizedSnackbars.vue',
  'src/notifications/dialogs/CustomerNotificationsModalController.vue',
  'src/notifications/header/HeaderNotificationsButton.vue',
  'src/gamification/achievements/store/refreshAvatar.ts',
  'src/casino/lobby/loyalty/CasinoLoyaltyLevelDoneGate.vue',
  'src/support/hub/widget/SupportWidgetGate.vue',
  'src/support/hub/widget/TheSupportWidget.vue',
  'src/auth/biometrics/BiometricAuthRequestController.vue',
  'src/auth/pin-code/change/PinChangeGate.vue',
]

const SLIP_MODULES = ['src/slip/core/loading/startSlip.ts', 'src/slip/screens/SlipRoot.vue']

/** What the home page adds below its first screen. */
export const HOME_MODULES = [
  'src/home/banners/section/MainBannerSectionRouteComponent.vue',
  'src/home/banners/sport/SportEventInfo.vue',
  'src/home/banners/top/TopSmallBannersSwiper.vue',
  'src/home/banners/top/TopSmallVipBanner.vue',
  'src/home/pages/jackpots/CasinoHomePromoBlock.vue',
  'src/home/pages/promotions/HomePromotionsBlock.vue',
  'src/casino/lobby/jackpots/JackpotSightAnimatedAmount.vue',
  'src/sportline/presentation/headlines/MarketsDropDown.vue',
]

/**
 * The pages that are mostly tapped first, often while the files of the start are still on their way. What they share
 * with those is a small file of its own, or they would wait for all of them.
 */
export const FIRST_TAP_MODULES = [
  'src/sportline/pages/live/LiveRoutePage.vue',
  'src/sportline/pages/live/LivePagePrefetch.ts',
  'src/sportline/pages/sports/default-layout/SportsRoutePage.vue',
  'src/sportline/pages/league/LeagueRoutePage.vue',
  'src/sportline/event-details/page/SportlineEventDetailsRoutePage.vue',
  'src/sportline/event-details/routes/SportEventDetailsPagePrefetch.ts',
  'src/sportline/event-details/top-bar/SportEventDetailsNativeTopBarRouteComponent.vue',
  'src/casino/lobby/page/CasinoLobbyRoutePage.vue',
  'src/casino/lobby/page/CasinoLobbyPagePrefetch.ts',
  'src/casino/lobby/navigation/CasinoNavigationRouteComponent.vue',
  // It may lead a guest on to another page at once.
  'src/shell/controllers/useGuestRedirect.ts',
]

/** Nearly every start fetches these in its first seconds. */
export const FOLLOWING_MODULES = [...SOCKET_MODULES, ...SHELL_MODULES, ...SLIP_MODULES]

/** Every start imports these, while the origin's probes travel. */
export const LATER_MODULES = [...BOOT_MODULES, ...APP_MODULES]

/** With their imports, what runs before the page sends anything. */
export const FIRST_REQUEST_MODULES = [ENTRY_MODULE, STAND_INS_MODULE]

/** With their imports, the first script. No phone loads the stand-ins. */
export const START_MODULES = [ENTRY_MODULE, ...EARLY_MODULES, ...LATER_MODULES]

export const isOneOf = (modules: readonly string[]) => (id: string) => modules.some((module) => id.endsWith(module))

/**
 * The stages of the start, each one file with all that it imports. Left to itself the bundler cuts them into
 * a hundred small files, one for every set of pages that shares a module.
 */
export const startChunks: Rolldown.CodeSplittingGroup[] = [
  { name: 'early', test: isOneOf(EARLY_MODULES), priority: 5 },
  // As it loads, the router catches a parse error, for which the engine reads the whole file that it lies in again.
  { name: 'router', test: /node_modules[\\/]vue-router[\\/]/, priority: 4 },
  // The build writes icon names in place of their keys. Only lazy code searches the tables.
  { name: 'icon-names', test: /src[\\/]vocabulary[\\/]icons[\\/]\w+IconName\.ts$/, priority: 4 },
  { name: 'boot', test: isOneOf(BOOT_MODULES), priority: 3 },
  { name: 'app', test: isOneOf(APP_MODULES), priority: 2 },
  { name: 'customer', test: isOneOf(CUSTOMER_MODULES), priority: 1 },
]

/** What follows, again each one file with all that it imports, but for what `partChunks` and `pageChunks` take. */
export const followingChunks: Rolldown.CodeSplittingGroup[] = [
  // Its texts come with the start, so it must not need the other files, which hold hundreds more.
  { name: 'next', test: isOneOf(NEXT_MODULES), priority: 1 },
  { name: 'socket', test: isOneOf(SOCKET_MODULES), priority: 1 },
  { name: 'shell', test: isOneOf(SHELL_MODULES) },
  { name: 'slip', test: isOneOf(SLIP_MODULES) },
  { name: 'home', test: isOneOf(HOME_MODULES) },
]
