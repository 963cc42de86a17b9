/**
 * Maps text keys to the English strings of input fields, such as password and card hints. The
 * placeholders in `TOVU_CODE_DIGIT` stay unfilled here.
 */
export default {
  TOVU_CLEAR: 'Clear',
  TOVU_3_DIGITS: '3 digits',
  TOVU_WHAT_IS_CVV_CVC: 'What is CVV/CVC?',
  TOVU_CVV_CVC_DESCRIPTION:
    'It is the three-digit security code on the back of your card, next to the signature strip.',
  TOVU_CARD_EXPIRATION_DATE_PLACEHOLDER: 'MM/YY',
  TOVU_REG_HAVE_BONUS_CODE: 'I have a bonus code',
  TOVU_VALID_STRONG_PASSWORD: 'Strong password',
  TOVU_SHOW_PASSWORD: 'Show password',
  TOVU_HIDE_PASSWORD: 'Hide password',
  TOVU_DATE_INPUT_FORMAT: 'DD.MM.YYYY',
  TOVU_CODE_DIGIT: 'Digit {number} of {count}',
}
