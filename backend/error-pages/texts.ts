/**
 * Maps text keys to the English strings for connection, access, missing-page and maintenance
 * errors. The `TEXT_FILE` pattern in the core matches this path, so `loadEnglishTexts` merges
 * these entries with those of the other subjects into one map. A key should therefore be unique
 * across subjects: on a duplicate, the entry from the path that sorts later wins.
 */
export default {
  TOVU_CONNECTION_ERROR_CAPTION: 'Connection error',
  TOVU_CONNECTION_ERROR_DESCRIPTION:
    'We were unable to connect to the server. Please check your internet connection and try again.',
  TOVU_ERROR_403_MSG: "The page you're trying to access has restricted access. Please go back to the homepage.",
  TOVU_ERROR_403_TITLE: 'Access forbidden',
  TOVU_ERROR_404_MSG: 'The page you are looking for does not exist. It might have been moved or deleted.',
  TOVU_ERROR_404_TITLE: 'Page not found',
  TOVU_ERROR_503_BTN_UPDATE_V2: 'Refresh',
  TOVU_ERROR_503_TEXT1_V2: 'We are currently undergoing scheduled system maintenance.',
  TOVU_ERROR_503_TEXT2_V2: 'Please try again soon.',
  TOVU_ERROR_503_TEXT3_V2: 'We apologise for the inconvenience.',
  TOVU_ERROR_503_TITLE_V2: 'Our website is temporarily unavailable',
  TOVU_ERROR_BTN_GO_HOME: 'Back to main page',
  TOVU_ERROR_BTN_SUPPORT: 'Support',
  TOVU_ERROR_TEXT_SUPPORT: 'Have questions? We are always happy to help',
  TOVU_IP_BLOCKED_ERROR: 'This service is not available in your country.',
  TOVU_BRAND_NAME_SHORT: 'Mirk',
  TOVU_ERROR_404_WITH_MENU: 'Try one of these instead:',
  TOVU_HELP_EMAIL: 'support@mirk.example',
  TOVU_TSUPIS_BIND_OVERBOUND_ERROR_TITLE:
    'Your phone number is already linked to another account. Please contact support.',
}
