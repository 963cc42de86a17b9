/*
 * Supplies a table of screens, each tied to the batched operations that it depends on and to the
 * texts that tell a good answer from an empty or damaged one. A row carries all that a visit
 * needs: the state to set up in the backend, the customer, the address, and the taps that follow
 * when the address alone does not reach the screen. Setup gets only the backend and the taps get
 * only the page, so the two stay apart. The small functions before the table hold steps too long
 * for a row or shared by two rows.
 */
import type { Page } from '@playwright/test'
import type { Backend } from '@backend/startBackend'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { INCOMPLETE_CUSTOMER } from '@backend/auth/seededAccounts'
import { BONUS_CUSTOMER } from '@backend/bonuses/seedBonuses'
import { gamePathOf, GAMES } from '@backend/casino/catalogue/fixtures'
import { SEEDED } from '@backend/history/seedHistory'
import { EVENTS, leaguePathOf, LEAGUES, SELECTIONS } from '@backend/line/fixtures'
import { PROMOS, promoPathOf } from '@backend/promotions/catalogue'
import { HARBOUR, slipSheet } from '../slip/slipSheet'

/**
 * The optional fields change what a row promises. The rows `customer` and `header` both open
 * `/live` and show `HARBOUR`, but only `header` sets `isDecoration`: its text must survive damaged
 * balances, while damaged user data may cost `customer` its text. No row sets both `empty` and
 * `isDecoration`, since a decorated screen is judged by `shows` alone. Leaving out `customer` and
 * setting it to `null` are different things: the first means the demo customer, the second a
 * guest, so a plain check for a falsy value would mix them up.
 */
export interface QueriedScreen {
  /**
   * Tells rows apart where the path cannot. `lootbox’s order` and `lootbox` both open
   * `/lootboxes/5`, but one damages `getCustomerOrder` and the other `doOpenLootbox`. No two rows
   * share a name, and a new row should keep it so.
   */
  name: string
  /**
   * A function is for addresses that exist only once a backend is running, because the table
   * itself is built when the module loads. It may also change the backend: the row `shared slip`
   * books a slip each time its path is worked out, so call it once for a visit and keep the
   * result. The row `coupons by link` asks the backend for its link instead, and the coupons
   * behind it come from `prepare`.
   */
  path: string | ((backend: Backend) => string)
  /** The batched operations whose results are damaged. The screen must call each of them. */
  operations: string[]
  /** The start asks for them, or the page opens only after them, so no other screen shares its starts. */
  needsStart?: boolean
  /** A text that the screen shows on good answers. */
  shows: string
  /** The text of its empty state, which an unreadable answer must not bring. */
  empty?: string
  /** It only decorates with these answers, so `shows` is there whatever they are. */
  isDecoration?: boolean
  /** The demo customer looks at it unless this names another, or is `null` for a guest. */
  customer?: string | null
  /**
   * Brings the backend into the state that `shows` relies on. The two must agree: `coupons by
   * link` grants 2 coupons and expects “You have 2 tickets”, with “You have 0 tickets” as its
   * empty state, so a change of the number needs a change of the text. Where the setup concerns
   * one customer, it has to be the one who looks: `invitation’s bonus` invites
   * `SECOND_CUSTOMER.login` and names the same login in `customer`. The result is `unknown` so
   * that a one-line arrow function may return whatever the backend call gives.
   */
  prepare?(backend: Backend): unknown
  /** The taps that lead from `path` to the screen. */
  open?(page: Page): Promise<unknown>
}

/**
 * Leads from `/live` to the customer's open bets, which have no path of their own in this table.
 * It only taps and checks nothing; whether the bets are there is for the row's `shows` to tell.
 * That row places a bet on `SELECTIONS.prematchHome` beforehand and looks for the home side of the
 * same event.
 */
async function openMyBets(page: Page) {
  const slip = slipSheet(page)
  // The slip comes first because the list of bets is a tab within it. The row `slip` needs no such
  // step: it taps a runner on the page instead.
  await slip.tab.click()
  await slip.myBetsTab.click()
}

/**
 * Sets up a box that has a prize and has not been opened, for the two lootbox rows. They share it
 * because they visit the same page and differ only in the operation that is damaged. Opening the
 * box is left to the screen, since `doOpenLootbox` is itself one of the operations under test.
 */
function closedBox(backend: Backend) {
  // The 5 is the same as in the path `/lootboxes/5` of both rows. With another number here, the
  // page would ask for a box that this setup did not add.
  backend.addLootbox(5)
  // Settles what the box gives, so that “You have won” is the expected text on good answers. It
  // also keeps the row's empty text, “This box is empty”, a sign of a damaged answer being taken
  // for a box without prizes.
  backend.chooseLootboxPrizes(['BONUS'])
}

/** One row a screen: `brokenResults.e2e.ts` opens each on damaged answers. */
// oxfmt-ignore
export const QUERIED_SCREENS: QueriedScreen[] = [
  { name: 'history', path: '/customer/history', operations: ['getCustomerHistoryList'], shows: 'Bank transfer', empty: 'No transactions' },
  { name: 'withdrawal details', path: `/customer/history/transaction/payment/${SEEDED.withdrawal}`, operations: ['getCustomerHistoryItem'], shows: 'Cancel withdrawal' },
  { name: 'bet limit', path: '/profile/settings/responsible-gambling/bet-limit', operations: ['getBetLimits'], shows: 'Daily limit', empty: 'No limit' },
  { name: 'self-exclusion', path: '/profile/settings/responsible-gambling/self-exclusion', operations: ['getSelfExclusion'], shows: 'For how long?' },
  { name: 'time in game', path: '/profile/settings/responsible-gambling/time-in-game', operations: ['playTimeControl'], shows: 'Reminder' },
  { name: 'casino level', path: '/profile/casino-loyalty-program', operations: ['getCasinoLoyaltyStatus'], shows: 'Next level' },
  { name: 'casino search', path: '/casino/search', operations: ['getEgsGames', 'getEgsGroups'], shows: 'Lantern Games', empty: 'No results', customer: null, open: (page) => page.getByRole('textbox').fill('Moonlit Reels') },
  { name: 'deposit methods', path: '/deposits', operations: ['getDepositSystemsList'], shows: 'Lantern Wallet', empty: 'No payment method is available' },
  { name: 'deposit form', path: '/deposits/depcard', operations: ['getDepositsSystemInfo'], shows: 'Never enter a real card' },
  { name: 'withdrawal methods', path: '/withdrawals', operations: ['getWithdrawalSystemsList'], shows: 'Lantern Wallet', empty: 'No payment method is available' },
  { name: 'withdrawal form', path: '/withdrawals/paywallet', operations: ['getWithdrawalsSystemInfo'], shows: 'Wallet number' },
  { name: 'my bonuses', path: '/bonuses', operations: ['getCustomerBonuses'], shows: 'Full moon bonus', empty: 'No bonuses yet', customer: BONUS_CUSTOMER.email },
  { name: 'balances', path: '/profile', operations: ['getBonusWagers', 'getCustomerBonuses', 'getCashback', 'getBonusLoyalty'], shows: 'Main balance', isDecoration: true, customer: BONUS_CUSTOMER.email },
  { name: 'points shop', path: '/profile/loyalty-program', operations: ['getCustomerOffers'], shows: 'Mystery box', empty: 'How it works' },
  { name: 'points exchange', path: '/bonus-withdrawals', operations: ['getEncashBonusData'], shows: 'Exchange for' },
  { name: 'deposit address', path: '/deposits/depplaytoken', operations: ['getCryptoNetworkInfo'], shows: 'not-real-plt' },
  { name: 'support topics', path: '/support', operations: ['getFAQCategories'], shows: 'Account and security', empty: 'Nothing here' },
  { name: 'support contacts', path: '/support', operations: ['getLiveChatSettings', 'getCallCenter', 'getInlineChats'], needsStart: true, shows: 'Contact us', isDecoration: true },
  { name: 'support questions', path: '/faq', operations: ['getFAQItems'], shows: 'How does cash-out work?', empty: 'Nothing here' },
  { name: 'support e-mail', path: '/feedback', operations: ['getFeedbackTypes'], shows: 'One request is enough' },
  { name: 'event', path: EVENTS.live.path, operations: ['getCustomerStreams', 'getCustomerMarkets', 'getCustomerLeagues', 'getCustomerMatches', 'getBonusWagers'], needsStart: true, shows: 'Correct score', isDecoration: true },
  { name: 'home', path: '/', operations: ['getBanners', 'getCustomerStreams', 'getCustomerLeagues', 'getCustomerMatches'], needsStart: true, shows: HARBOUR, isDecoration: true },
  { name: 'casino lobby', path: '/casino', operations: ['getLobbyPhone'], shows: 'See the tables', empty: 'No games here', customer: null },
  { name: 'my bets', path: '/live', operations: ['getPendingBets'], shows: EVENTS.prematch.home, empty: 'No open bets', prepare: (backend) => backend.placeBet({ selections: [SELECTIONS.prematchHome] }), open: openMyBets },
  { name: 'casino game', path: gamePathOf(GAMES.tournament), operations: ['getLinkedPromotionsByEgsGame', 'getPromotionsByEgsGame'], shows: 'Lantern Games', isDecoration: true },
  { name: 'promotions', path: '/promo', operations: ['getPromotions'], shows: 'Kick-off bonus', empty: 'No promotions here' },
  { name: 'promotion', path: '/promo/sport/kick-off-bonus', operations: ['getPromotionDetails'], shows: 'Take part' },
  { name: 'promotion of a draw', path: '/promo/draws/lantern-draw', operations: ['getPromotionDetails'], shows: 'Super final' },
  { name: 'promotion’s coupons', path: '/promo/draws/lantern-draw', operations: ['getCampaignCouponsV2', 'getCouponCampaignPrizes'], shows: 'Show coupons', prepare: (backend) => backend.grantCoupons('lantern-draw', 6) },
  { name: 'coupon storage', path: '/profile/coupons-storage', operations: ['getCustomerCouponPromos'], shows: 'Harvest draw', empty: 'No coupons here' },
  { name: 'achievements', path: '/profile/achievements', operations: ['getAchievements', 'getAchievementsProfile'], shows: 'My collection', empty: 'Your collection is empty' },
  { name: 'achievement', path: '/profile/achievements/list/10', operations: ['getAchievement'], shows: 'Conditions' },
  { name: 'wheel of six wedges', path: '/wheel-of-fortune', operations: ['getRound'], shows: 'Spins left' },
  { name: 'rules of the wheel', path: '/wheel-of-fortune/info', operations: ['getRound'], shows: 'Three spins a day', empty: 'Nothing to show' },
  { name: 'wheel of a campaign', path: '/fortune-wheel', operations: ['getRounds'], shows: 'Lucky spin' },
  { name: 'reward centre', path: '/profile/reward-center', operations: ['getCustomerBonuses', 'getPromotions', 'getCashback', 'getBonusLoyalty', 'getCustomerLevelV2', 'getAchievementsAvailability'], shows: 'Enter a code', isDecoration: true },
  { name: 'lootbox’s order', path: '/lootboxes/5', operations: ['getCustomerOrder'], shows: 'You have won', empty: 'There is no such box', prepare: closedBox },
  { name: 'lootbox', path: '/lootboxes/5', operations: ['doOpenLootbox'], shows: 'You have won', empty: 'This box is empty', prepare: closedBox },
  { name: 'path to VIP', path: '/loyalty', operations: ['getCustomerLevelV2', 'getLoyaltyProgramCampaigns'], shows: 'See all levels' },
  { name: 'fast track to VIP', path: '/vip', operations: ['getState'], shows: 'Confirm my identity' },
  { name: 'personal data', path: '/profile/settings/personal-data', operations: ['getCustomerProfileFields'], shows: 'Street and number' },
  { name: 'linked accounts', path: '/profile/settings/linked-accounts', operations: ['getListProviderLinks'], shows: '@lina_moreau', customer: 'linked@example.com' },
  { name: 'subscriptions', path: '/profile/settings/subscriptions', operations: ['getConsents'], shows: 'Text messages' },
  { name: 'document form', path: '/profile/settings/verify', operations: ['getCustomerVerifyData'], shows: 'Send documents' },
  { name: 'video call times', path: '/profile/settings/verify/select-time', operations: ['getAvailableMeetingSlots'], shows: 'Tomorrow', empty: 'No free times' },
  { name: 'slip', path: '/live', operations: ['getBatchSlipInfo'], shows: 'To win', customer: null, open: (page) => slipSheet(page).runner(HARBOUR).click() },
  { name: 'inviting friends', path: '/referral-program', operations: ['getAvailability', 'getDetails'], shows: 'Share link' },
  { name: 'invitation’s bonus', path: '/referral-bonus', operations: ['getReferral'], shows: 'Make a deposit', customer: SECOND_CUSTOMER.login, prepare: (backend) => backend.inviteCustomer(SECOND_CUSTOMER.login) },
  { name: 'partner codes', path: '/affiliate-bonus-codes', operations: ['getBonusCodes'], shows: 'ADACLUB', empty: 'You have no codes yet', prepare: (backend) => backend.setPartnerAccount('active') },
  { name: 'partner registrations', path: '/affiliate-registrations', operations: ['getAffiliatedCustomers'], shows: '5 registrations', empty: 'Nothing found', prepare: (backend) => backend.setPartnerAccount('active') },
  { name: 'partner operations', path: '/affiliate-history-operations', operations: ['getGeneralStats'], shows: 'Partner payout', empty: 'Nothing found', prepare: (backend) => backend.setPartnerAccount('active') },
  { name: 'advent map', path: '/bonus-calendar', operations: ['getAllPacks'], shows: '12/48' },
  { name: 'advent prizes', path: '/bonus-calendar', operations: ['getPacks'], shows: '10 free spins', open: (page) => page.getByRole('button', { name: 'Gift of day 9' }).press('Enter') },
  { name: 'notifications', path: '/notifications', operations: ['getCustomerNotifications', 'getNotifications'], shows: 'Welcome to Mirk', empty: 'No notifications yet' },
  { name: 'partner account', path: '/affiliate-profile', operations: ['getGeneralStats', 'getBonusCodes'], shows: '88.25', prepare: (backend) => backend.setPartnerAccount('active') },
  { name: 'public achievements', path: '/achievements/public/player-1000001', operations: ['getAchievementsProfile', 'getAchievements'], shows: 'Top achievements', customer: null },
  { name: 'registration', path: '/registration', operations: ['getAvailableForms'], shows: 'We will send a code', customer: null },
  { name: 'login', path: '/login', operations: ['getAvailableForms'], shows: 'Forgot your password?', isDecoration: true, customer: null },
  { name: 'missing details', path: '/registration/completion/withdrawal/7', operations: ['getIncompleteRegistrationFields'], shows: 'First name', customer: INCOMPLETE_CUSTOMER.email },
  { name: 'two-factor codes', path: '/profile/settings/two-factor-authentication', operations: ['getAuthenticatorUri'], shows: 'Add key' },
  { name: 'settings', path: '/profile/settings', operations: ['getPinCodeStatus', 'getAchievementsAvailability'], shows: 'Clear cache', isDecoration: true },
  { name: 'customer', path: '/live', operations: ['getUserData'], needsStart: true, shows: HARBOUR },
  { name: 'profile', path: '/profile', operations: ['getUserData'], needsStart: true, shows: 'Deposit' },
  { name: 'header', path: '/live', operations: ['getUserProfileBonus', 'getBalance'], needsStart: true, shows: HARBOUR, isDecoration: true },
  { name: 'providers', path: '/casino/groups', operations: ['getEgsGroups'], shows: 'All providers', customer: null },
  { name: 'game', path: gamePathOf(GAMES.slot), operations: ['getEgsGameByUrl'], needsStart: true, shows: GAMES.slot.name, customer: null },
  { name: 'quick games', path: '/quick-bets', operations: ['getLobbyPhone'], shows: 'All quick games', empty: 'No games here', customer: null },
  { name: 'content page', path: '/about', operations: ['getCmsContentTranslations'], shows: 'A clear view of the game', customer: null },
  { name: 'rules', path: '/rules', operations: ['getRules'], needsStart: true, shows: 'When a bet is accepted', customer: null },
  { name: 'league', path: leaguePathOf(LEAGUES.premier), operations: ['getLeagueData', 'getLeagueStandingsByLeagueId', 'getBetlineLeagueTopPlayers', 'getLeagueStatisticsByLeagueId'], shows: HARBOUR, isDecoration: true, customer: null },
  { name: 'coming event', path: EVENTS.prematch.path, operations: ['getBetlineMatchEventStatistics'], shows: 'Match result', isDecoration: true, customer: null },
  { name: 'offer of the shop', path: '/shop/3', operations: ['getCustomerOffers'], shows: 'Mystery box' },
  { name: 'deposit limit', path: '/profile/settings/responsible-gambling/deposit-limit', operations: ['getDepositLimits'], shows: 'Daily limit', empty: 'No limit' },
  { name: 'coupons by link', path: (backend) => backend.couponLinkOf(), operations: ['getTempCoupons'], shows: 'You have 2 tickets', empty: 'You have 0 tickets', prepare: (backend) => backend.grantCoupons('lantern-draw', 2) },
  { name: 'shared slip', path: (backend) => `/betslip/${backend.bookSlip({ selections: [SELECTIONS.liveHome] })}`, operations: ['getBetSlip'], shows: HARBOUR, customer: null },
  { name: 'tournament', path: promoPathOf(PROMOS.casinoTournament), operations: ['getLeaderBoardV2'], shows: 'Leaderboard' },
  { name: 'invitation', path: '/ref/friend-1000001', operations: ['getRewards'], shows: 'Continue', customer: null },
  { name: 'onboarding', path: '/onboarding/bonuses', operations: ['getOnboarding'], needsStart: true, shows: 'Next' },
]
