/**
 * Holds the call centre article as HTML under its text code. The phone number stands in the link,
 * in the data attribute and in the visible text, so all three must change together.
 */
export default {
  TOVU_CALL_CENTER_V2: `
    <section>
      <h2>Talk to us</h2>
      <p>Our call centre answers every day from 08:00 to midnight. Please have your account number at hand.</p>
      <p><a href="tel:+18005550199" data-action="click-phone" data-action-attr-phone="+18005550199">+1 800 555 0199</a></p>
      <p>Or leave your number, and we will call you within a quarter of an hour.</p>
    </section>`,
}
