// Route names are shared with the server's route configurations and with analytics: never reword a value.
// They are records, not enums, so that a name is the same value and type in its own table and in `RouteName`.
import { BaseRouteName } from './BaseRouteName'

/**
 * `isSportlineRouteName` is built from this table, so a page added here also turns
 * `isSportlineRoute` true for it, the quick bets pages included. The guard compares values, not
 * keys: 'betslip' passes, 'GET_SHARED_SLIP' does not.
 */
export const SportlineRouteName = {
  SPORTLINE_LIVE_EVENTS: 'sportline-live-events',
  SPORTLINE_PREMATCH_EVENTS: 'sportline-prematch-events',
  SPORTLINE_PREMATCH_TODAY: 'sportline-prematch-today',
  SPORTLINE_TOP_EVENTS: 'sportline-top-events',
  SPORTLINE_TOP_LEAGUE: 'sportline-top-league',
  SPORTLINE_LIVE_LEAGUE: 'sportline-live-league',
  SPORTLINE_VIRTUAL_SPORT: 'sportline-virtual-sport',
  SPORTLINE_CYBERSPORT: 'sportline-cybersport',
  SPORT_REGION: 'sport-region',
  SPORT_LEAGUE: 'sport-league',
  SPORT_EVENT_DETAILS: 'sport-event-details',
  SPORTLINE_SELECT_ODDS: 'sportline-select-odds',
  SLIP_SHARE: 'share-slip',
  GET_SHARED_SLIP: 'betslip',
  SHOW_SLIP: 'show-slip',
  SLIP_WIN_BOOST_INFO: 'slip-win-boost-info',
  QUICK_BETS: 'quick-bets',
  QUICK_BETS_DETAILS: 'quick-bets-details',
  SPORTLINE_SEARCH: 'sportline-search',
} as const
/**
 * The union of the values above, such as 'sport-league'. It depends on `as const`: without it each
 * value would widen to `string`, and the guard made from the table would narrow nothing.
 */
export type SportlineRouteName = (typeof SportlineRouteName)[keyof typeof SportlineRouteName]

/**
 * `isPromoRouteName` accepts exactly these values. Unlike the casino and sports line checks, it
 * has no variant that takes in the home page.
 */
export const PromoRouteName = {
  PROMOTIONS: 'promotions',
  PROMOTION_DETAILS: 'promotion-details',
  PROMOTION_DETAILS_INFO: 'promotion-details-info',
  BONUS_WALLET: 'bonus-wallet',
  TOURNAMENTS: 'tournaments',
  TOURNAMENT_DETAILS: 'tournament-details',
  YOUR_COUPONS: 'your-coupons',
  COUPONS_STORAGE: 'coupons-storage',
} as const
export type PromoRouteName = (typeof PromoRouteName)[keyof typeof PromoRouteName]

/**
 * Keys and values are worded differently: SIMPLE_REGISTRATION_SUCCESS holds
 * 'registration-success'. Compare a route's name with the value, never with the key.
 */
export const RegistrationRouteName = {
  REGISTRATION: 'registration',
  SIMPLE_REGISTRATION_PHONE_CHECK: 'registration-phone-check',
  SIMPLE_REGISTRATION_CHANGE_PASSWORD: 'registration-change-password',
  SIMPLE_REGISTRATION_CHANGE_PASSWORD_SUCCESS: 'registration-change-password-success',
  SIMPLE_REGISTRATION_CHANGE_PHONE: 'registration-change-phone',
  SIMPLE_REGISTRATION_SUCCESS: 'registration-success',
} as const
export type RegistrationRouteName = (typeof RegistrationRouteName)[keyof typeof RegistrationRouteName]

/**
 * A table of its own, so `RegistrationRouteName` does not accept these two pages, although both
 * tables are merged into `RouteName`.
 */
export const RegistrationCompletionRouteName = {
  REGISTRATION_COMPLETION: 'registration-completion',
  CUPIS_REGISTRATION_COMPLETED: 'cupis-registration-completed',
} as const
export type RegistrationCompletionRouteName =
  (typeof RegistrationCompletionRouteName)[keyof typeof RegistrationCompletionRouteName]

export const AccountHistoryRouteName = {
  ACCOUNT_HISTORY_ALL: 'account-history-all',
  ACCOUNT_HISTORY_EGS: 'account-history-egs',
  ACCOUNT_HISTORY_EGS_ROUND: 'account-history-egs-round',
  ACCOUNT_HISTORY_ROUND_DETAILS: 'account-history-round-details',
  ACCOUNT_HISTORY_MARKETING: 'account-history-marketing',
  ACCOUNT_HISTORY_MARKETING_DETAILS: 'account-history-marketing-details',
  ACCOUNT_HISTORY_PAYMENT: 'account-history-payment',
  ACCOUNT_HISTORY_PAYMENT_DETAILS: 'account-history-payment-details',
  ACCOUNT_HISTORY_SPORTSBOOK: 'account-history-sportsbook',
  ACCOUNT_HISTORY_SPORTSBOOK_DETAILS: 'account-history-sportsbook-details',
  ACCOUNT_HISTORY_VSPORT: 'account-history-vsport',
  ACCOUNT_HISTORY_VSPORT_DETAILS: 'account-history-vsport-details',
} as const
export type AccountHistoryRouteName = (typeof AccountHistoryRouteName)[keyof typeof AccountHistoryRouteName]

/**
 * Some values carry no section prefix, such as 'avatar' and 'privacy', yet they share one router
 * with all other pages. A new plain word here must not be taken in another table.
 */
export const AchievementsRouteName = {
  ACHIEVEMENTS: 'achievements',
  AVATAR: 'avatar',
  ACHIEVEMENTS_NOTIFICATION: 'achievements-notification',
  ACHIEVEMENTS_SHARE: 'achievements-share',
  ACHIEVEMENTS_PUBLIC_PROFILE: 'achievements-public-profile',
  ACHIEVEMENTS_LIST: 'achievements-list',
  ACHIEVEMENTS_DETAILS: 'achievements-details',
  ACHIEVEMENTS_FILTER: 'achievements-filter',
  ARCHIVE_COUPONS: 'archive-coupons',
  PRIVACY: 'privacy',
  REWARD_CENTER: 'reward-center',
  REWARD_CENTER_ABOUT: 'reward-center-about',
  REWARD_CENTER_VIP: 'reward-center-vip',
} as const
export type AchievementsRouteName = (typeof AchievementsRouteName)[keyof typeof AchievementsRouteName]

/** Every route name but those of the casino and of the shell's onboarding. */
export const RouteName = {
  ...BaseRouteName,
  ...SportlineRouteName,
  ...PromoRouteName,
  ...RegistrationRouteName,
  ...RegistrationCompletionRouteName,
  ...AccountHistoryRouteName,
  ...AchievementsRouteName,
} as const
/**
 * The merge above needs distinct keys as well as distinct values. Of two equal keys a spread keeps
 * the later one, so the earlier page would drop out of `RouteName` without a type error, and a
 * check of the merged values could not notice it.
 */
export type RouteName = (typeof RouteName)[keyof typeof RouteName]

/**
 * These names are not assignable to `RouteName`, so code that handles both kinds of page needs
 * both types. Take the values from the table instead of deriving them from the keys:
 * TOVU_CASINO_RULES equals its key, but TOVU_POKER_RULES holds 'POKER_RULES_TOVU', and
 * CASINO_LIVE_GAME ends in '-v2'.
 */
export const CasinoRouteName = {
  CASINO_LOBBY: 'casino-lobby',
  CASINO_GROUPS: 'casino-groups',
  CASINO_GAME: 'casino-game',
  CASINO_LIVE_LOBBY: 'casino-live-lobby',
  CASINO_LIVE_GROUPS: 'casino-live-groups',
  CASINO_LIVE_GAME: 'casino-live-game-v2',
  GAMES: 'games',
  CASINO_SEARCH: 'casino-search',
  CASINO_LOYALTY_PROGRAM: 'casino-loyalty-program',
  CASINO_LOYALTY_PROGRAM_ID: 'casino-loyalty-program-id',
  CASINO_LOYALTY_PROGRAM_INFO: 'casino-loyalty-program-info',
  CASINO_LOYALTY_PROGRAM_LEVELS: 'casino-loyalty-program-levels',
  CASINO_LOYALTY_PROGRAM_LEVEL_DETAILS: 'casino-loyalty-program-level-details',
  GAME_EXIT: 'game-exit',
  TOVU_CASINO_RULES: 'TOVU_CASINO_RULES',
  TOVU_POKER_RULES: 'POKER_RULES_TOVU',
  TOVU_POKER_TOURNAMENT_RULES: 'POKER_TOURNAMENT_RULES_TOVU',
  CASINO_MY_GAMES: 'casino-my-games',
  CASINO_HISTORY_GAMES: 'casino-history-games',
  CASINO_POKER: 'casino-poker',
} as const
export type CasinoRouteName = (typeof CasinoRouteName)[keyof typeof CasinoRouteName]

/** Pages of the shell's welcome onboarding. */
export const NativeRouteName = {
  NATIVE_WELCOME_ONBOARDING: 'cordova-welcome-onboarding',
  NATIVE_WELCOME_PUSH_NOTIFIER: 'cordova-welcome-push-notifier',
} as const
/**
 * The values start with 'cordova-' although the keys start with NATIVE. As the table is not merged
 * into `RouteName`, the uniqueness test has to list it separately.
 */
export type NativeRouteName = (typeof NativeRouteName)[keyof typeof NativeRouteName]
