/**
 * Holds article HTML by key; the data-action attribute names what a click asks for.
 */
export default {
  TOVU_WITHDRAWAL_VAULT_OFFER_V2: `
    <h2>Keep it in the vault</h2>
    <p>Leave your money with us for a week, and ask support for a bonus on top of it.</p>
    <p><a href="#" data-action="vault-offer">Request the bonus</a></p>
    <p>Close this page to go on with your withdrawal.</p>`,
}
