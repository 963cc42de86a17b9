/**
 * Maps text keys to English notices for loads that fail or come back empty, and for requests that
 * got no answer. The unknown-outcome texts advise a check before a second try, while
 * TOVU_NOTHING_CHANGED can plainly invite one.
 */
export default {
  TOVU_LOAD_FAILED: 'This could not be loaded',
  TOVU_LOAD_FAILED_HINT: 'Check your connection and try again.',
  TOVU_LOAD_RETRY: 'Try again',
  TOVU_NO_CONNECTION: 'No connection',
  TOVU_LOAD_EMPTY: 'Nothing here yet',
  TOVU_OUTCOME_UNKNOWN_TITLE: 'No answer came',
  TOVU_OUTCOME_UNKNOWN: 'We do not know whether it went through. Please check before you try again.',
  TOVU_PASSWORD_OUTCOME_UNKNOWN:
    'We do not know whether your password has changed. Try to log in with the new one first, then with the old one.',
  TOVU_CONTACT_LOGIN_IN_DOUBT:
    'We do not know whether your e-mail address or phone number has changed. Try to log in with the new one first, then with the old one.',
  TOVU_CODE_OUTCOME_UNKNOWN: 'No answer came. The message may be on its way: if it does not arrive, ask for another.',
  TOVU_NOTHING_CHANGED: 'No answer came, and nothing has changed so far. Please try again.',
}
