/**
 * Supplies English wording, by text key, for the home page's jackpot heading, the casino search,
 * the quick games lobby and the poker page. The keys are what a text is looked up by, so a wording
 * can change freely while a renamed key would leave its place without this text.
 */
export default {
  TOVU_CUSTOM_HOME_TITLE: 'Home',
  TOVU_HOME_HEADING_JACKPOTS: 'Jackpots',
  TOVU_HOME_HEADING_JACKPOTS_BTN: 'All',

  JSPBET_SPORT_TYPES: 'Sports',
  TABS_CASINO: 'Casino',
  TOVU_PLACEHOLDER_SEARCH_SLOTS: 'Search games',
  TOVU_SLOTS_SEARCH_BY: 'Search by game or provider.',
  TOVU_SEARCH_GAMES: 'Games',
  TOVU_SEARCH_PROVIDERS: 'Providers',

  TOVU_FASTGAMES_LOBBY_TTL: 'Quick games',
  TOVU_FASTGAMES_LOBBY_HINT: 'Good to know',
  TOVU_FASTGAMES_LOBBY_FOOTER_DESC:
    'A round takes only seconds, so stakes add up quickly. Decide what you want to spend before you start.',

  TOVU_POKER_TITLE: 'Poker',
  TOVU_POKER_BTN_CLOSE: 'Back to the casino',
  TOVU_POKER_BTN_RELOAD: 'Try again',
  TOVU_POKER_LOGIN_BTN: 'Log in',
  TOVU_POKER_REGISTER: 'Register',
  TOVU_POKER_DEMO_UNAVAILABLE_TITLE: 'The tables are for members',
  TOVU_POKER_DEMO_UNAVAILABLE_TEXT: 'Poker has no demo. Log in or register to take a seat.',
  TOVU_POKER_ERROR_TITLE: 'Poker is not available',
  TOVU_POKER_ERROR_TEXT: 'The tables are closed just now. Please come back later.',
}
