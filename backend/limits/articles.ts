/**
 * Holds the HTML texts of three responsible gaming articles, each under its article name and made
 * of a heading, a paragraph and a list. They are fixed strings with no values filled in, so the
 * markup is delivered as written. The texts describe what support does and what stays open to the
 * customer, so they need to change together with those arrangements.
 */
export default {
  TOVU_RG_SESSION_LIMIT_ARTICLE: `
    <h2>Decide when to stop</h2>
    <p>A session limit ends your visit when the time that you have chosen is over. You are logged out, and your bets stand.</p>
    <ul>
      <li>Tell our support team how long a visit may last.</li>
      <li>They set the limit up, and confirm it in a message.</li>
      <li>To be reminded instead of stopped, use the time in game.</li>
    </ul>`,
  TOVU_RG_PARTIAL_RESTRICTION_ARTICLE: `
    <h2>Close one door, not all</h2>
    <p>Perhaps it is only the slots, or only live betting, that gets out of hand. A partial restriction closes that part to you.</p>
    <ul>
      <li>Tell our support team which part it should be, and for how long.</li>
      <li>Everything else stays open, your withdrawals too.</li>
    </ul>`,
  TOVU_RG_COMPREHENSIVE_EXCLUSION_ARTICLE: `
    <h2>For a clean break</h2>
    <p>A self-exclusion that you set yourself holds for this account. A comprehensive one holds for everything that we run.</p>
    <ul>
      <li>Our support team checks who you are, and talks the period through with you.</li>
      <li>Nobody can end it early.</li>
      <li>Your balance is paid out to you.</li>
    </ul>`,
}
