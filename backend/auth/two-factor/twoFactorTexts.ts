/**
 * Holds the English wording for setting up, using and switching off two-factor login, looked up by
 * key. Names in braces, such as {field} or {app}, are slots for other words and must survive a
 * rewording. Some sentences promise what twoFactor.ts does: a backup code works once because
 * checkTwoFactorCode marks it as used, and old ones stop working because issueReservedCodes
 * replaces them all. The texts for a missing answer leave the outcome open, since the change may
 * have been made before the answer was lost; they therefore tell the customer to keep the key or
 * to get new codes.
 */
export default {
  JS_MOBILE_SETTINGS_TFAUTH_TITLE: 'Two-factor authentication',
  TOVU_ENTER_CODE: 'Code',
  TOVU_INVALID_CODE: 'This code is not valid',
  TOVU_TFA_COPY_CODE: 'Copy the code from the authenticator app',
  JSPACC_SETT_G2SV_ENTER_CODE: 'Enter the code',

  TOVU_TFA_STEP_INSTALL: 'Install Google Authenticator',
  TOVU_TFA_STEP_SETUP: 'Add your Mirk key to it',
  TOVU_TFA_STEP_SYNC: 'Confirm with a code',
  TOVU_TFA_SETUP_ADD_KEY: 'Tap {field} and confirm in the app that opens.',
  TOVU_ADD_KEY: 'Add key',
  TOVU_TFA_SETUP_ADD_KEY_TROUBLE: 'Add the key by hand',
  TOVU_TFA_SETUP_PRESS_PLUS: 'In the app, tap {field}',
  TOVU_PLUS: 'Plus',
  TOVU_TFA_SETUP_PRESS_ENTER: 'Choose {field}',
  TOVU_MANUAL_ENTER: 'Enter a setup key',
  TOVU_TFA_SETUP_FIELD_EMAIL: 'Under {field}, enter your e-mail',
  TOVU_TFA_SETUP_FIELD_EMAIL_LABEL: 'Account',
  TOVU_TFA_SETUP_FIELD_SECRET: 'Under {field}, enter this key',
  TOVU_KEY: 'Key',
  TOVU_PRESS_FIELD: 'Tap {field}',
  TOVU_DONE: 'Done',
  TOVU_TFA_SETUP_QR_CODE_AUTOMATIC: 'Add the key automatically',
  TOVU_COPY_EMAIL_TEXT: 'E-mail copied',
  TOVU_COPY_KEY_TEXT: 'Key copied',
  TOVU_TFA_ENABLE: 'Switch on',

  TOVU_TFA_SYNC_SUCCESS: 'Your login is protected',
  TOVU_TFA_SAVE_RESERVED_KEYS: 'Keep these backup codes in a safe place. Each lets you in once without the app.',
  TOVU_TFA_OUTCOME_UNKNOWN:
    'No answer came, and it may be on already. Keep the key in your authenticator app, and open this page again.',
  TOVU_TFA_LOGIN_IN_DOUBT:
    'We do not know whether your two-factor settings have changed. Keep the key in your authenticator app and all backup codes: you may need them to log in.',
  TOVU_TFA_KEYS_LOST:
    'No answer came, so your backup codes are missing. Get new ones now: without them, you cannot log in when you lose your phone.',
  TOVU_MODAL_COPY: 'Copy',
  TOVU_COPY_KEYS_TEXT: 'Codes copied',

  TOVU_TFA_ENABLED: 'Two-factor authentication is on',
  JSPACC_SETT_G2SV_DISABLED: 'Two-factor authentication is off',
  TOVU_TFA_DISABLE_INFO: 'To stop using it, enter a code from {field1} and tap {field2}.',
  TOVU_DISABLE: 'Switch off',
  TOVU_TFA_DISABLE: 'Switch off',
  JSPACC_SETT_G2SV_REGENERATE_BTN: 'Get new backup codes',

  TOVU_G2SV_REGENERATE_TITLE: 'New backup codes',
  TOVU_TFA_HINT: 'Your old backup codes stop working as soon as you get new ones.',
  TOVU_TFA_REGENERATE: 'Enter a code from {app} to confirm that it is you.',
  TOVU_TFA_REGENERATE_CODES: 'Get new codes',
  TOVU_TFA_RESERVED_KEYS_UPDATED: 'Your new backup codes',
  TOVU_TFA_NEW_KEYS_LOST:
    'No answer came, and your old backup codes may have stopped working. Please get new ones with another code.',
  TOVU_DISABLE_TFA: 'Switch two-factor authentication off',

  TOVU_TFA_ENTER_CODE: 'Enter the code from {app} or one of your backup codes.',
  TOVU_TFA_ENTER: 'Log in',
  TOVU_TFA_NEED_HELP: 'Need help?',
}
