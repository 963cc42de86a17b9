export default {
  TOVU_LOAD_FAILED: 'This could not be loaded',
  TOVU_LOAD_FAILED_HINT: 'Check your connection and try again.',
  TOVU_LOAD_RETRY: 'Try again',
  TOVU_LOAD_EMPTY: 'Nothing here yet',
  TOVU_OUTCOME_UNKNOWN_TITLE: 'No answer came',
  TOVU_OUTCOME_UNKNOWN: 'We do not know whether it went through. Please check before you try again.',
}
