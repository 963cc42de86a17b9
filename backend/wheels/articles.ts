export default {
  FORTUNE_WHEEL_TERMS: `
    <h3>Three spins a day</h3>
    <p>Every wedge of the wheel wins. Spins that you have not used when the countdown ends are gone, and three new ones take their place.</p>
    <h3>Your prizes</h3>
    <p>A prize is yours as soon as the wheel turns. A bonus on a deposit starts with a deposit of $ 10 or more, and pays up to $ 50.</p>
    <p><a href="#/bonuses" data-router-path="/bonuses" data-action="fortune-wheel-block-click" data-action-attr-text="My bonuses">See my bonuses</a></p>`,
  CAMPAIGN_WHEEL_TERMS: `
    <h3>Lucky fortnight</h3>
    <ol>
      <li>You have one spin on each of the fourteen days, and one more for each deposit.</li>
      <li>Free spins, free bets and bonuses wait among your bonuses.</li>
      <li>A multiplier pays that many times 100 points.</li>
    </ol>`,
}
