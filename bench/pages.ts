import { gamePathOf, GAMES } from '@backend/casino/catalogue/fixtures'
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
  /** How often it may ask, and wait for the answer, before it stands: once, unless something needs an answer first. */
  roundTrips?: number
}

const GAMBLING = '/profile/settings/responsible-gambling'

/** The pages whose script is weighed, with all that they fetch by themselves, and whose round trips are counted. */
export const PAGES: readonly BenchPage[] = [
  { name: 'live', path: '/live' },
  { name: 'sports', path: '/bets' },
  { name: 'league', path: leaguePathOf(LEAGUES.premier) },
  { name: 'event', path: EVENTS.live.path },
  { name: 'casino', path: '/casino' },
  { name: 'live casino', path: '/live-casino' },
  { name: 'casino providers', path: '/casino/groups', after: '/casino' },
  { name: 'quick games', path: '/quick-bets' },
  // A game is started by its id, and the phone has not seen it yet.
  { name: 'quick game', path: gamePathOf(GAMES.quick), after: '/quick-bets', roundTrips: 2 },
  { name: 'poker', path: '/poker', roundTrips: 2 },
  { name: 'casino level', path: '/profile/casino-loyalty-program', after: '/profile', isForCustomers: true },
  { name: 'search', path: '/search' },
  { name: 'casino search', path: '/casino/search' },
  { name: 'login', path: '/login' },
  { name: 'registration', path: '/registration' },
  { name: 'password restore', path: '/login/restore' },
  { name: 'promotions', path: '/promo' },
  { name: 'promotions of a customer', path: '/promo', isForCustomers: true },
  { name: 'promotion', path: '/promo/sport/kick-off-bonus', after: '/promo' },
  {
    name: 'promotion: tournament',
    path: '/promo/tournaments/forge-of-champions',
    after: '/promo',
    isForCustomers: true,
  },
  { name: 'promotion: draw', path: '/promo/draws/lantern-draw', after: '/promo', isForCustomers: true },
  // The contents name the text that stands open.
  { name: 'rules', path: '/rules', roundTrips: 2 },
  { name: 'support', path: '/support' },
  { name: 'support: questions', path: '/faq' },
  { name: 'support: chat', path: '/support/chat', after: '/live', isForCustomers: true },
  { name: 'support: call-back', path: '/callback', isForCustomers: true },
  { name: 'support: e-mail', path: '/feedback' },
  { name: 'support: rating', path: '/feedback-rating', isForCustomers: true },
  { name: 'history', path: '/customer/history', isForCustomers: true },
  { name: 'notifications', path: '/notifications', isForCustomers: true },
  { name: 'notification', path: '/notifications/operator/3', isForCustomers: true },
  { name: 'deposit methods', path: '/deposits', isForCustomers: true },
  { name: 'deposit by card', path: '/deposits/depcard', after: '/deposits', isForCustomers: true },
  // The address for the coins is asked for once the method is known to be open.
  { name: 'deposit in coins', path: '/deposits/depplaytoken', after: '/deposits', isForCustomers: true, roundTrips: 2 },
  { name: 'withdrawal methods', path: '/withdrawals', isForCustomers: true },
  { name: 'withdrawal to a wallet', path: '/withdrawals/paywallet', after: '/withdrawals', isForCustomers: true },
  { name: 'loyalty programme', path: '/profile/loyalty-program', isForCustomers: true },
  { name: 'points exchange', path: '/bonus-withdrawals', isForCustomers: true },
  { name: 'my bonuses', path: '/bonuses', isForCustomers: true },
  { name: 'bonus code', path: '/bonus-code-enter', isForCustomers: true },
  { name: 'onboarding', path: '/onboarding/bonuses', isForCustomers: true },
  { name: 'advent map', path: '/bonus-calendar', isForCustomers: true },
  { name: 'achievements', path: '/profile/achievements', after: '/profile', isForCustomers: true },
  { name: 'achievement', path: '/profile/achievements/list/3', after: '/profile', isForCustomers: true },
  { name: 'achievements: share', path: '/profile/achievements/share', after: '/profile', isForCustomers: true },
  { name: 'achievements: public', path: '/achievements/public/player-1000001' },
  { name: 'avatar', path: '/profile/avatar', after: '/profile', isForCustomers: true },
  { name: 'path to VIP', path: '/loyalty', isForCustomers: true },
  { name: 'reward centre', path: '/profile/reward-center', after: '/profile', isForCustomers: true },
  { name: 'reward centre: about', path: '/reward-center-about' },
  { name: 'VIP landing', path: '/vip', isForCustomers: true },
  { name: 'lootbox', path: '/lootboxes/1', after: '/profile/loyalty-program', isForCustomers: true },
  { name: 'wheel of six wedges', path: '/wheel-of-fortune', isForCustomers: true },
  // Its round is asked for by the campaign's id.
  { name: 'wheel of a campaign', path: '/fortune-wheel', isForCustomers: true, roundTrips: 2 },
  // Its promotions and its neighbours are asked for by the game's id. From the lobby, the phone knows that.
  { name: 'casino game', path: gamePathOf(GAMES.slot), after: '/casino', isForCustomers: true, roundTrips: 2 },
  { name: 'responsible gambling', path: `${GAMBLING}/gambling-options`, isForCustomers: true },
  { name: 'responsible gambling: limit', path: `${GAMBLING}/bet-limit`, isForCustomers: true },
  { name: 'responsible gambling: time', path: `${GAMBLING}/time-in-game`, isForCustomers: true },
  { name: 'responsible gambling: exclusion', path: `${GAMBLING}/self-exclusion`, isForCustomers: true },
  { name: 'referral: invitation', path: '/ref/friend-1000001' },
  { name: 'referral: programme', path: '/referral-program', isForCustomers: true },
  { name: 'referral: rules', path: '/referral-program-info', isForCustomers: true },
  { name: 'partner: account', path: '/affiliate-profile', isForCustomers: true },
  { name: 'partner: codes', path: '/affiliate-bonus-codes', isForCustomers: true },
  { name: 'partner: registrations', path: '/affiliate-registrations', isForCustomers: true },
  { name: 'partner: operations', path: '/affiliate-history-operations', isForCustomers: true },
  { name: 'welcome', path: '/cordova-welcome-onboarding' },
  { name: 'profile', path: '/profile', isForCustomers: true },
  { name: 'personal data', path: '/profile/settings/personal-data', after: '/profile', isForCustomers: true },
  { name: 'verification', path: '/profile/settings/verify', after: '/profile', isForCustomers: true },
  { name: 'password change', path: '/profile/settings/password-change', after: '/profile', isForCustomers: true },
  { name: 'linked accounts', path: '/profile/settings/linked-accounts', after: '/profile', isForCustomers: true },
]
