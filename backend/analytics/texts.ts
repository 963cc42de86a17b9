export default {
  TOVU_ACCESS_DENIED_ERROR_BUTTON: 'Log in',
  TOVU_ACCESS_DENIED_ERROR_DESCRIPTION: 'You were logged out to keep your account safe. Log in and try again.',
  TOVU_ACCESS_DENIED_ERROR_TITLE: 'Your session has expired',
  TOVU_SEO_DEFAULT_TITLE: 'Mirk: sports betting and casino',
}
