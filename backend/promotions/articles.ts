/**
 * Holds the HTML of three sets of promotion terms, keyed by the names that promotions give as
 * `termsOfActions`. The figures are plain text and follow no constant: $ 10 for a coupon and 50
 * coupons a stake, for instance, have to be edited here whenever the numbers that the draws reckon
 * with change.
 */
export default {
  PROMO_TOURNAMENT_TERMS: `
    <h2>Tournament terms</h2>
    <ol>
      <li>Only stakes from your main balance count, and only those made after you joined.</li>
      <li>Every $ 1 that you stake earns 10 points.</li>
      <li>Other players see your nickname on the leaderboard, and never your name or account number.</li>
      <li>The board is final when the round ends.</li>
    </ol>`,
  PROMO_DRAW_TERMS: `
    <h2>Terms of the draw</h2>
    <ol>
      <li>Join, and make a deposit. From then on, every full $ 10 of a stake from your main balance earns a coupon.</li>
      <li>One stake earns 50 coupons at most.</li>
      <li>The list of winners shows your nickname, and never your name or account number.</li>
    </ol>`,
  PROMO_CASHBACK_TERMS: `
    <h2>Cashback terms</h2>
    <ol>
      <li>A round lasts seven days. Your net loss is what you staked in the casino from your main balance, less what you won.</li>
      <li>10% of it is paid into your balance when the round ends. It does not have to be wagered.</li>
      <li>You can leave at any time. What the running round has collected is then lost.</li>
    </ol>`,
}
