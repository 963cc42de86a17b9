/**
 * Maps keys to short plain captions, mostly page titles, and to the notice for a text that cannot
 * be shown. The file name does not match the pattern in articleFiles.ts, so these entries are not
 * among the articles that the content operations look up; longer markup belongs in an article file
 * instead.
 */
export default {
  TOVU_CMS_UNAVAILABLE_TITLE: 'Nothing to show',
  TOVU_CMS_UNAVAILABLE_TEXT: 'This text is not available right now. Please try again later.',

  TOVU_RULES: 'Rules',
  SPORT_BETTING_RULES_TITLE_TOVU: 'Betting rules',
  TOVU_PROMO_TERMS_TITLE: 'Terms and conditions',

  JS_TOVU_NAVIGATION_CONTACTS: 'Contacts',
  TOVU_BONUS_CAMPAIGN_TERMS_TITLE: 'Bonus terms',
  TOVU_CASINO_RULES: 'Casino rules',
  TOVU_COOKIES_AGREE_POLICY_TITLE: 'Cookie policy',
  TOVU_DATA_PROCESSING_AGREEMENT: 'Data processing agreement',
  TOVU_POKER_RULES_TITLE: 'Poker rules',
  TOVU_POKER_TOURNAMENT_RULES_TITLE: 'Poker tournament rules',
  TOVU_REG_AGREE_DATA_PROTECTION_POLICY_TITLE: 'Data protection policy',
  TOVU_REG_AGREE_PERSONAL_DATA_PROCESSING_TITLE: 'Consent to data processing',
  TOVU_REG_AGREE_RECIEVE_ADS_TITLE: 'Consent to offers',
  TOVU_REG_RULES_TITLE: 'Betting agreement',
  TOVU_RESPONSIBLE_GAMING: 'Responsible gambling',
  TOVU_ROUTING_TITLE_ABOUT_COMPANY: 'About Mirk',
  TOVU_ROUTING_TITLE_HOW_TO_BET: 'How to bet',
  TOVU_TELEGRAM_BOT_TTL: 'Telegram bot',
}
