/**
 * Supplies the longer bonus and loyalty articles as HTML strings, looked up by text key. Nothing
 * is computed or filled in here: the seven days, the odds of 1.30, the threefold wagering and the
 * rate of 100 points for $ 1 are typed into the prose. Whoever changes such a rule in the bonus or
 * loyalty code has to change the sentence too, or customers will read terms that no longer hold.
 * By the stated rate, the minimum exchange of 1,000 points brings $ 10. The keys are what other
 * code asks for, so renaming one loses its article.
 */
export default {
  BONUS_CAMPAIGN_TERMS: `
    <h2>Bonus terms</h2>
    <ol>
      <li>A bonus lasts seven days from its start. Then it is paid out if you have fully wagered it, and written off if not.</li>
      <li>Bonus money is kept in a wallet of its own. Once you have staked the amount shown on its card, you can collect it, up to the limit of its offer.</li>
      <li>Sports bonuses and free bets pay for singles and accumulators at odds of 1.30 or more. A bet that is returned or cashed out does not count.</li>
      <li>What a free bet wins goes to your balance. What free spins win becomes a casino bonus, to be wagered three times.</li>
      <li>One sports bonus and one casino bonus run at a time. A further one starts when the running one ends.</li>
      <li>You can refuse a running bonus while none of its bets is open. Your own money is never touched.</li>
    </ol>`,
  TOVU_CBC_BALANCE_DES_V2: `
    <p>Casino bonuses are kept here. Spins are paid from this wallet and their winnings return to it, until the bonus is fully wagered. Then you can move it to your main balance.</p>`,
  TOVU_SBC_BALANCE_DES: `
    <p>Sports bonuses are kept here. Choose this wallet in the bet slip to bet with it. Once the bonus is fully wagered and its bets are settled, you can move it to your main balance.</p>`,
  TOVU_LOYALTY_PROGRAM_HOW_IT_WORKS_V2: `
    <ol>
      <li>Play with your own money: every $ 1 that you stake earns a point.</li>
      <li>From 1,000 points on, exchange them for money. 100 points are worth $ 1.</li>
      <li>Or spend them in the shop, on free bets, free spins and bonuses.</li>
    </ol>`,
  LOYALTY_POINTS_IN_SPORTS: `
    <h2>Points for bets</h2>
    <p>Every $ 1 that you stake from your main balance earns a point when the bet is won or lost. Returned and cashed-out bets earn none.</p>`,
  LOYALTY_POINTS_IN_CASINO: `
    <h2>Points for casino games</h2>
    <p>Every whole $ 1 of a spin that you pay for from your main balance earns a point. Free spins and bonus money earn none.</p>`,
}
