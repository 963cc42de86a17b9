import { EVENTS, leaguePathOf, LEAGUES } from '@backend/line/fixtures'

export interface BenchPage {
  name: string
  path: string
  /** The path of the page that leads to it, whose script is not counted. Without one it is opened from the home page. */
  after?: string
  /** It is opened by the demo customer. */
  isForCustomers?: boolean
  /** The user name of another seeded customer who opens it. */
  customer?: string
}

/** The pages whose script is weighed, with all that they fetch by themselves before the network settles. */
export const PAGES: readonly BenchPage[] = [
  { name: 'live', path: '/live' },
  { name: 'sports', path: '/bets' },
  { name: 'league', path: leaguePathOf(LEAGUES.premier) },
  { name: 'event', path: EVENTS.live.path },
  { name: 'search', path: '/search' },
  { name: 'login', path: '/login' },
  { name: 'registration', path: '/registration' },
  { name: 'password restore', path: '/login/restore' },
  { name: 'rules', path: '/rules' },
  { name: 'history', path: '/customer/history', isForCustomers: true },
  { name: 'notifications', path: '/notifications', isForCustomers: true },
  { name: 'notification', path: '/notifications/operator/3', isForCustomers: true },
  { name: 'my bonuses', path: '/bonuses', isForCustomers: true },
  { name: 'bonus code', path: '/bonus-code-enter', isForCustomers: true },
  { name: 'profile', path: '/profile', isForCustomers: true },
]
