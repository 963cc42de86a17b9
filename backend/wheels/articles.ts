/**
 * Holds the terms of the two wheels as HTML, under the keys by which they are looked up; the
 * campaign's promotion names CAMPAIGN_WHEEL_TERMS in its termsOfActions. The fourteen days and the
 * 100 points are plain text here, so they must be changed together with WHEEL_PROMO.days and
 * BASE_POINTS.
 */
export default {
  FORTUNE_WHEEL_TERMS: `
    <h3>Three spins a day</h3>
    <p>Every wedge of the wheel wins. Spins that you have not used when the countdown ends are gone, and three new ones take their place.</p>
    <h3>Your prizes</h3>
    <p>A prize is yours as soon as the wheel turns, starts at once, and lasts seven days. A bonus on a deposit starts with a deposit of $ 10 or more for which you choose it, and pays up to $ 50.</p>
    <p>Before you can collect a bonus, you stake it ten times over, and what free spins win three times. Until then your next bonus of the same kind waits. If you would rather not, refuse it under My bonuses.</p>
    <p><a href="#/bonuses" data-router-path="/bonuses" data-action="fortune-wheel-block-click" data-action-attr-text="My bonuses">See my bonuses</a></p>`,
  CAMPAIGN_WHEEL_TERMS: `
    <h3>Lucky fortnight</h3>
    <ol>
      <li>You have one spin on each of the fourteen days, and one more for each deposit.</li>
      <li>Free spins, free bets and bonuses start at once, and last seven days. A bonus is to be staked ten times over, what free spins win three times.</li>
      <li>A multiplier pays that many times 100 points.</li>
    </ol>`,
}
