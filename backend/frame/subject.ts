/*
 * Describes the client's navigation as plain data. Rows are built with `link` and `setting`, and a
 * row that needs more, such as metrics, an audience or child pages, spreads a `link` and adds to
 * it. The `frame` subject then gathers the finished lists under their navigation keys and adds two
 * site settings. The lists are module constants shared by every world, so they must not be changed
 * at run time. `genericRows` is exported as well, so an edit to it also reaches whatever else
 * imports it.
 */
import { defineSubject, type NavigationItem } from '@backend/core/defineSubject'
import { TargetParamNavigation } from '@/vocabulary/analytics/clickMapTargets'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { link, setting } from './menuItems'

/** Further pages on which a tab counts as active. On a page that no tab names, the bar hides. */
function pages(...routeNames: string[]): NavigationItem[] {
  // The route name doubles as the id, so naming a route twice for one tab would give two children
  // the same id. These entries carry no caption or icon, since they only widen the set of pages
  // that belong to their tab.
  return routeNames.map((routeName) => ({ id: routeName, routeName }))
}

/**
 * A page that should keep the bar visible must be named here, either as a tab's own route or among
 * its children. On a league page (`SPORT_LEAGUE`), for instance, the Sports tab is active, while
 * `SEARCH` is named by no tab, so the bar hides there. Esports and virtual sports have top tabs of
 * their own but count as Sports in this bar. The betslip item has no route and is known by its
 * `isBetSlip` flag instead.
 */
const tabBar: NavigationItem[] = [
  {
    ...link('home', 'Home', RouteName.HOME, CommonIconName.HOME),
    children: pages(RouteName.SPORTLINE_TOP_EVENTS, RouteName.SPORTLINE_TOP_LEAGUE),
  },
  {
    ...link('sports', 'Sports', RouteName.SPORTLINE_PREMATCH_EVENTS, CommonIconName.SPORTLINE),
    children: pages(
      RouteName.SPORTLINE_PREMATCH_TODAY,
      RouteName.SPORTLINE_CYBERSPORT,
      RouteName.SPORTLINE_VIRTUAL_SPORT,
      RouteName.SPORT_REGION,
      RouteName.SPORT_LEAGUE,
      RouteName.SPORT_EVENT_DETAILS,
      RouteName.SPORTRADAR_STATISTICS_WIDGET,
    ),
  },
  { id: 'betslip', props: { isBetSlip: true } },
  {
    ...link('live', 'Live', RouteName.SPORTLINE_LIVE_EVENTS, CommonIconName.STREAM_ROUNDED),
    children: pages(RouteName.SPORTLINE_LIVE_LEAGUE, RouteName.SPORTRADAR_LIVESCORE_WIDGET),
  },
  link('profile', 'Profile', RouteName.PROFILE, CommonIconName.PERSON),
]

/** `isSportline` leads back to where the customer left the section. */
const topNavigation: NavigationItem[] = [
  {
    id: 'top-home',
    caption: 'Top',
    routeName: RouteName.HOME,
    navigatedFrom: [RouteName.SPORTLINE_TOP_EVENTS, RouteName.SPORTLINE_TOP_LEAGUE],
  },
  {
    id: 'top-live',
    caption: 'Live',
    routeName: RouteName.SPORTLINE_LIVE_EVENTS,
    navigatedFrom: [RouteName.SPORTLINE_LIVE_LEAGUE],
    props: { isSportline: true, metrics: TargetParamNavigation.HEADER_LIVE },
  },
  {
    id: 'top-sports',
    caption: 'All sports',
    routeName: RouteName.SPORTLINE_PREMATCH_EVENTS,
    navigatedFrom: [RouteName.SPORTLINE_PREMATCH_TODAY, RouteName.SPORT_REGION, RouteName.SPORT_LEAGUE],
    props: { isSportline: true },
  },
  { id: 'top-esports', caption: 'Esports', routeName: RouteName.SPORTLINE_CYBERSPORT, props: { isSportline: true } },
  {
    id: 'top-virtual-sport',
    caption: 'Virtuals',
    routeName: RouteName.SPORTLINE_VIRTUAL_SPORT,
    props: { metrics: TargetParamNavigation.HEADER_VIRTUAL_SPORTS },
  },
]

/**
 * These rows stand above `genericRows` in the sports tab. `link` sets no `props`, so adding them
 * after the spread replaces nothing; on a row made by `setting`, the same step would drop the flag
 * that tells the client what the row does.
 */
const sportRows: NavigationItem[] = [
  link('sidebar-home', 'Home', RouteName.HOME, CommonIconName.HOME),
  {
    ...link('sidebar-live', 'Live', RouteName.SPORTLINE_LIVE_EVENTS, CommonIconName.STREAM_ROUNDED),
    props: { metrics: TargetParamNavigation.SIDE_MENU_LIVE },
  },
  link('sidebar-sports', 'Sports', RouteName.SPORTLINE_PREMATCH_EVENTS, CommonIconName.SPORTLINE),
  link('sidebar-today', 'Today', RouteName.SPORTLINE_PREMATCH_TODAY, CommonIconName.CALENDAR),
  link('sidebar-esports', 'Esports', RouteName.SPORTLINE_CYBERSPORT, CommonIconName.GAMEPAD_OUTLINE),
]

/** The rows at the foot of every tab of the side menu. */
export const genericRows: NavigationItem[] = [
  {
    ...link('sidebar-history', 'History', RouteName.CUSTOMER_TRANSACTIONS_HISTORY, CommonIconName.HISTORY),
    audience: 'customer',
  },
  link('sidebar-livescore', 'Live scores', RouteName.SPORTRADAR_LIVESCORE_WIDGET, CommonIconName.SCORE_NATIVE),
  link('sidebar-statistics', 'Statistics', RouteName.SPORTRADAR_STATISTICS_WIDGET, CommonIconName.STATISTIC),
  link('sidebar-rules', 'Betting rules', RouteName.SPORT_BETTING_RULES_TOVU, CommonIconName.INFO_OUTLINE),
  setting('sidebar-theme', 'Dark theme', 'isThemeSwitcher', CommonIconName.NIGHT),
  setting('sidebar-odds', 'Odds format', 'isOddsAvailable', CommonIconName.ODDS),
  setting('sidebar-cache', 'Clear cache', 'isCacheCleaner', CommonIconName.BIN_OUTLINE),
  setting('sidebar-diagnostics', 'Diagnostics', 'isDiagnostics', CommonIconName.SPEEDOMETER),
]

/** The top tabs, the tab bar and the side menu. The client leaves out the items whose page it lacks. */
export const frame = defineSubject({
  name: 'frame',

  navigation: {
    TOP_NAVIGATION: topNavigation,
    BOTTOM_NAVIGATION: tabBar,
    SIDEBAR_LEFT_TAB_NAVIGATION: [
      {
        id: 'sidebar-tab-sport',
        caption: 'Sports',
        props: { isSportTab: true },
        children: [
          { id: 'sidebar-search', routeName: RouteName.SEARCH, props: { isSearch: true } },
          { id: 'sidebar-sport-primary', props: { isPrimary: true }, children: sportRows },
          { id: 'sidebar-generic', props: { isGeneric: true }, children: genericRows },
        ],
      },
    ],
  },

  siteConfig: { settings: { isThemeSwitcherEnabled: true, isLanguageSelectorFlagsEnabled: true } },
})
