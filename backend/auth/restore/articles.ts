/**
 * Builds the hints shown when a restore code is slow to arrive. Password and PIN share the same
 * two texts, so a change to noCall or noMessage shows in both, and the links of both use password
 * action names.
 */
const action = (name: string, label: string) =>
  `<a href="#" data-action="restore-password-phone-check-${name}">${label}</a>`

const bySms = action('go-to-phone-check-by-sms', 'get the code in a text message')
const byEmail = action('go-to-email', 'get a link by e-mail')

const noCall = `<p>No call? You can ${bySms} or ${byEmail}.</p>`
const noMessage = `<p>No message? You can ${byEmail} instead.</p>`

export default {
  TOVU_RESTORE_PASSWORD_PHONE_CHECK_BY_CALL_HINT_BLOCK_AFTER_TIMEOUT_V2: noCall,
  TOVU_RESTORE_PASSWORD_PHONE_CHECK_HINT_BLOCK_TIMEOUT_V2: noMessage,
  TOVU_RESTORE_PIN_PHONE_CHECK_BY_CALL_HINT_BLOCK_AFTER_TIMEOUT_V2: noCall,
  TOVU_RESTORE_PIN_PHONE_CHECK_HINT_BLOCK_TIMEOUT_V2: noMessage,
}
