/**
 * Holds the calendar's terms as HTML, under keys that festival.ts and prizes.ts refer to by name.
 * The 24 days and the $ 0.20 a spin repeat figures from those files, so they have to be changed
 * together.
 */
export default {
  ADVENT_FESTIVAL_TERMS: `
    <h3>Winter road</h3>
    <ol>
      <li>The road has 24 gifts, one for each day. A gift opens only on its own day.</li>
      <li>Each gift holds two prizes: a free bet and free spins. You can collect both, each of them once.</li>
      <li>A prize that you have not collected by the end of the day is gone.</li>
      <li>Catching the flying cows is just for fun, and wins nothing.</li>
    </ol>`,
  ADVENT_FREE_BET_TERMS: `
    <ol>
      <li>The free bet waits among your bonuses. Choose it in the bet slip.</li>
      <li>If it wins, you keep the winnings without the stake.</li>
    </ol>`,
  ADVENT_FREE_SPINS_TERMS: `
    <ol>
      <li>The free spins wait among your bonuses, where their card leads to the game.</li>
      <li>Each spin is worth $ 0.20.</li>
    </ol>`,
}
