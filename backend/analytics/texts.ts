/**
 * Display texts by key: the expired-session notice and the default page title.
 */
export default {
  TOVU_ACCESS_DENIED_ERROR_BUTTON: 'Log in',
  TOVU_ACCESS_DENIED_ERROR_DESCRIPTION: 'Log in again to carry on.',
  TOVU_ACCESS_DENIED_ERROR_TITLE: 'Your session has expired',
  TOVU_SEO_DEFAULT_TITLE: 'Mirk: sports betting and casino',
}
