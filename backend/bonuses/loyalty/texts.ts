/**
 * The wording for the points exchange and the shop, keyed by text name. The names in braces,
 * {sportLink} and {egsLink}, are slots to be filled and must survive a rewording, and the two
 * short texts that follow, "sports" and "the casino", are phrased to fit into that sentence.
 */
export default {
  TOVU_LOYALTY_PROGRAM: 'Points and shop',
  TOVU_BONUS_PROGRAM_TITLE: 'Turn points into money',
  TOVU_LOYALTY_PROGRAM_POINTS: 'Your points',
  TOVU_LOYALTY_PROGRAM_HOW_IT_WORKS_TITLE: 'How it works',
  TOVU_HOW_TO_GET_POINTS: 'Read how points are earned in {sportLink} and in {egsLink}.',
  TOVU_HOW_TO_GET_POINTS_SPORT: 'sports',
  TOVU_HOW_TO_GET_POINTS_EGS: 'the casino',

  BONUS_WIDGET_EXCHANGE_BUTTON: 'Exchange',
  TOVU_EXCHANGE_FOR: 'Exchange for',
  TOVU_EXCHANGE_RATE_CHANGED:
    'The exchange rate has changed, so nothing was exchanged. Please look at the new amount first.',
  TOVU_YOU_EXCHANGE: 'You have exchanged',
  TOVU_BONUS_WITHDRAWAL_ERROR_CONTACT_SUPPORT_BUTTON: 'Contact support',

  TOVU_SHOP_TITLE: 'Shop',
  TOVU_BUY_FOR: 'Buy for',
  TOVU_SHOP_PRICE_RISEN: 'The price has risen, so nothing was bought. Please look at the new one first.',
  TOVU_NOT_ENOUGH_ORVOS: 'Not enough points',
  TOVU_ZERADURO_SOLD_OUT: 'Sold out',
  TOVU_SHOP_CONFIRM_TITLE: 'It is yours',
  TOVU_ZERADURO_MSG: 'You will find it among your bonuses, which also say when it starts.',
  TOVU_BACK_TO_SHOP: 'Back to the shop',
  ZERADURO_BONUS_POINTS_NOT_ENOUGH_TITLE: 'Not enough points',
  ZERADURO_OFFER_NOT_AVAILABLE_TITLE: 'This offer has gone',
}
