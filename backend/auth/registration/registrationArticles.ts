/**
 * Builds the HTML hints shown around registration: a caution about the country, and what to do
 * when no message or call arrives. Each link carries its action name in data-action and has no
 * real target of its own.
 */
const action = (name: string, label: string) => `<a href="#" data-action="${name}">${label}</a>`

const BY_EMAIL = action('registration-phone-check-go-to-email-registration', 'register by e-mail')
const BY_MESSAGE = action('registration-phone-check-go-to-phone-check-by-sms', 'ask for a text message')

export default {
  TOVU_REGISTRATION_CAUTION_V2: `<p>You seem to be in a country in which we may not open accounts. Please read the ${action('go-to-terms', 'terms and conditions')} before you go on.</p>`,
  TOVU_PHONE_CHECK_HINT_BLOCK_AFTER_TIMEOUT_V2: `<p>No message yet? Check the number, or ${BY_EMAIL} instead.</p>`,
  TOVU_PHONE_CHECK_BY_CALL_HINT_BLOCK_AFTER_TIMEOUT_V2: `<p>No call yet? You can ${BY_MESSAGE} or ${BY_EMAIL} instead.</p>`,
}
