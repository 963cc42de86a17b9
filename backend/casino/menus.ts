/*
 * Adds the casino's entries to the site's navigation: top bars, bottom bar, sidebar, showcase
 * tiles and profile menu. Each entry ties an id and, as a rule, a caption to a named route, and
 * link and tile fill in the common shape. The same few routes recur in several menus, so a lobby
 * that is added or dropped has to be followed through all of them. Values such as 'top-sports' in
 * after and under refer to other entries by id and must match them exactly.
 */
import { TargetParamNavigation } from '@/vocabulary/analytics/clickMapTargets'
import { CasinoIconName } from '@/vocabulary/icons/CasinoIconName'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import type { Navigation, NavigationItem } from '@backend/core/defineSubject'
import { link } from '@backend/frame/menuItems'
import { genericRows } from '@backend/frame/subject'
import { tile } from '@backend/home/subject'

const { CASINO_LOBBY, CASINO_LIVE_LOBBY, CASINO_POKER, CASINO_SEARCH, CASINO_LOYALTY_PROGRAM } = CasinoRouteName

/**
 * Makes a sidebar row that opens the slots lobby at one category. The category's url also goes
 * into the row's id, which keeps the ids distinct as long as each category has one row.
 */
function categoryRow(caption: string, categoryUrl: string, icon: string): NavigationItem {
  // The parameters travel as a JSON string, not an object. For the jackpots it is
  // {"groupUrl":"all","categoryUrl":"jackpots"}, where 'all' fills the place of a provider.
  const routeParams = JSON.stringify({ groupUrl: 'all', categoryUrl })
  // The props come after the spread, so they replace any that link may have set.
  return { ...link(`sidebar-casino-${categoryUrl}`, caption, CASINO_LOBBY, icon), props: { routeParams } }
}

/**
 * These rows become the children of the sidebar's primary block, in this order. My games is marked
 * for customers, as a guest has no favorites to open.
 */
const sideMenuRows: NavigationItem[] = [
  {
    ...link('sidebar-slots', 'Slots', CASINO_LOBBY, CasinoIconName.CASINO_SLOTS),
    props: { metrics: TargetParamNavigation.SIDE_MENU_SLOTS },
  },
  link('sidebar-live-casino', 'Live casino', CASINO_LIVE_LOBBY, CasinoIconName.CASINO_ROULETTE),
  link('sidebar-quick-games', 'Quick games', RouteName.QUICK_BETS, CasinoIconName.CASINO_CRASHGAMES),
  categoryRow('Jackpots', 'jackpots', CasinoIconName.CASINO_JACKPOT),
  { ...categoryRow('My games', 'favorite', CasinoIconName.CASINO_FAVORITES), audience: 'customer' },
]

/**
 * The keys name the menus that the entries join. In the bottom bar a single Casino entry stands
 * for four routes: its own, and the live lobby, quick games and poker as children that use their
 * route name as id.
 */
export const casinoMenus: Navigation = {
  TOP_GAMES_NAVIGATION: [
    // Where the home page is a lobby, it is as a rule this one.
    {
      id: 'games-slots',
      caption: 'Slots',
      routeName: CASINO_LOBBY,
      children: [{ id: 'games-home', routeName: RouteName.HOME }],
    },
    { id: 'games-live', caption: 'Live casino', routeName: CASINO_LIVE_LOBBY },
    { id: 'games-quick', caption: 'Quick games', routeName: RouteName.QUICK_BETS },
  ],
  TOP_NAVIGATION: [
    {
      id: 'top-casino',
      caption: 'Casino',
      routeName: CASINO_LOBBY,
      navigatedFrom: [CASINO_LIVE_LOBBY, RouteName.QUICK_BETS],
      props: { metrics: TargetParamNavigation.HEADER_SLOTS },
      after: 'top-sports',
    },
  ],
  BOTTOM_NAVIGATION: [
    {
      ...link('casino', 'Casino', CASINO_LOBBY, CasinoIconName.CASINO_SLOTS),
      children: [CASINO_LIVE_LOBBY, RouteName.QUICK_BETS, CASINO_POKER].map((routeName) => ({
        id: routeName,
        routeName,
      })),
      props: { metrics: TargetParamNavigation.BUTTON_LOW_SLOTS },
      after: 'live',
    },
  ],
  SIDEBAR_LEFT_TAB_NAVIGATION: [
    {
      id: 'sidebar-tab-casino',
      caption: 'Casino',
      props: { isEGSTab: true },
      children: [
        { id: 'sidebar-casino-search', caption: 'Search games', routeName: CASINO_SEARCH, props: { isSearch: true } },
        { id: 'sidebar-casino-primary', props: { isPrimary: true }, children: sideMenuRows },
        { id: 'sidebar-generic', props: { isGeneric: true }, children: genericRows },
      ],
      after: 'sidebar-tab-sport',
    },
  ],
  TOP_SHOWCASE_NAVIGATION: [
    { ...tile('cherry', 'Slots', CasinoIconName.CASINO_SLOTS, CASINO_LOBBY), after: 'showcase-soccer' },
    {
      ...tile('roulette', 'Live casino', CasinoIconName.CASINO_ROULETTE, CASINO_LIVE_LOBBY),
      after: 'showcase-basketball',
    },
    {
      ...tile('fastgames', 'Quick games', CasinoIconName.CASINO_CRASHGAMES, RouteName.QUICK_BETS),
      after: 'showcase-today',
    },
  ],
  PROFILE_NAVIGATION: [
    {
      ...link('profile-casino-level', 'Casino level', CASINO_LOYALTY_PROGRAM, CommonIconName.ACCOUNT_LEVEL),
      under: 'profile-rewards',
    },
  ],
}
