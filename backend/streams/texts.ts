/**
 * Holds the English captions around a stream, keyed by text code: the floating picture, full
 * screen, the quick bets and the messages shown when there is nothing to watch. The description of
 * the quick bets contains the placeholder {icon}, which has to survive any rewording.
 */
export default {
  TOVU_FAILED_TO_LOAD_LIVEWIDGET: 'This could not be loaded. Please try again later.',
  TOVU_STREAM_ALL_BETS: 'All bets',
  TOVU_STREAM_BETS_ONBOARDING_NEXT: 'Got it',
  TOVU_STREAM_BETS_ONBOARDING_QUICK_BETS_DESCRIPTION:
    'Tap any odds to bet, or swipe for more markets. Hold {icon} to move the panel out of the way.',
  TOVU_STREAM_BETS_ONBOARDING_QUICK_BETS_TITLE: 'Bet while you watch',
  TOVU_STREAM_CLOSE_FLOATING: 'Close the floating picture',
  TOVU_STREAM_EXIT_FULL_SCREEN: 'Leave full screen',
  TOVU_STREAM_FULL_SCREEN: 'Full screen',
  TOVU_STREAM_HAS_NOT_STARTED_YET_DESCRIPTION: 'It will be here as soon as the match begins.',
  TOVU_STREAM_HAS_NOT_STARTED_YET_TITLE: 'The stream has not started yet',
  TOVU_STREAM_PLEASE_SIGN_IN: 'Log in to keep watching',
  TOVU_STREAM_QUICK_BETS: 'Quick bets',
  TOVU_STREAM_UNAVAILABLE_ERROR: 'The stream is not available right now',
}
