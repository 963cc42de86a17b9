/**
 * Display texts by key for the security check and the reCAPTCHA notice.
 */
export default {
  TOVU_CAPTCHA_CHECK_MODAL_CAPTION: 'A quick security check',
  TOVU_CAPTCHA_SERVICE_ERROR: 'The security check did not work. Please try again.',
  JSP_PROTECTED_RECAPTCHA: 'Protected by reCAPTCHA:',
  JSP_CONDITIONS: 'Privacy policy',
  JSP_AND: 'and',
  JSP_RULES: 'Terms',
}
