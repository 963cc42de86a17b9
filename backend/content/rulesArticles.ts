/**
 * Holds the text behind each leaf of `RULE_BOOKS`, under the key that `article` in ruleBooks.ts
 * derives from the leaf's id. A new rule needs both an entry here and a leaf there: without the
 * leaf no rule book points to the text, and without the entry the lookup in subject.ts yields an
 * empty text. The sums in the texts must agree with each other and with companyArticles.ts: a
 * stake of 10 at 2.40 returns 24, stake included, and "2 of 3" makes three doubles because three
 * selections form three different pairs.
 */
export default {
  RULES_ACCEPTING_BETS: `
    <p>A bet is accepted when it appears among your bets with a number. If the connection drops while you place one,
      look there before you try again.</p>
    <p>A live bet may take a few seconds. If the score changes meanwhile, we may decline it; nothing is then taken from
      your balance.</p>`,
  RULES_ODDS_CHANGES: `
    <p>Odds can move until your bet is accepted. In the bet slip's settings you choose whether to accept any change, only
      higher odds, or none without being asked.</p>
    <p>After that your odds are fixed, whatever the market does.</p>`,
  RULES_STAKE_LIMITS: `
    <p>The bet slip shows the smallest and the largest stake for your selections. The largest depends on the event and
      the market, and is usually lower while a match is live.</p>`,
  RULES_SINGLES: `
    <p>A single is a bet on one selection. It returns the stake multiplied by the odds: 10 at 2.40 returns 24.</p>`,
  RULES_ACCUMULATORS: `
    <p>An accumulator joins selections from different events and multiplies their odds. It wins only if none of them
      loses.</p>
    <p>A void selection counts at odds of 1.00, and the rest of the bet stands.</p>`,
  RULES_SYSTEMS: `
    <p>A system is every accumulator of one size that your selections can form, with the stake shared equally among
      them. "2 of 3" is three doubles, so it pays something when any two selections win.</p>`,
  RULES_RESULTS: `
    <p>We settle on the result that the organiser announces at the end of the event. A later appeal or
      disqualification does not change a settled bet.</p>
    <p>Scores and clocks in the app are a guide and may lag behind the play.</p>`,
  RULES_VOID_BETS: `
    <p>A bet is void, and its stake returned, when:</p>
    <ul>
      <li>the event does not start within 48 hours of its planned time;</li>
      <li>the event is abandoned before the market is decided;</li>
      <li>the outcome was already known when the bet was placed;</li>
      <li>the odds were plainly a mistake.</li>
    </ul>`,
  RULES_CASH_OUT: `
    <p>Cash-out settles an open bet early, for an amount that follows the current odds. It is final once confirmed.</p>
    <p>It is not offered on every bet and pauses while a market is suspended, so do not place a bet that relies on
      it.</p>`,

  RULES_FOOTBALL: `
    <p>Bets cover 90 minutes and the time added for stoppages. Extra time and penalty shoot-outs count only where the
      market says so.</p>
    <p>An own goal counts for the team that it benefits.</p>`,
  RULES_BASKETBALL: `
    <p>Bets on the winner, handicaps and totals include overtime. Bets on a quarter or a half do not.</p>`,
  RULES_ICE_HOCKEY: `
    <p>Bets cover the three periods, unless the market includes overtime. Where it does, winning the shoot-out adds one
      goal to the winner's score.</p>`,
  RULES_TENNIS: `
    <p>If a player retires, markets that are already decided stand and all others are void. A tie-break counts as one
      game.</p>
    <p>Bets stand through rain delays and a change of court.</p>`,
  RULES_TABLE_TENNIS: `
    <p>Handicaps and totals count points, unless the market names sets. If a match is not finished, only the markets
      already decided stand.</p>`,
  RULES_ESPORTS: `
    <p>Bets include any overtime. A map that is restarted is settled on the replay; one that is awarded without play is
      void.</p>
    <p>A change in a team's line-up does not affect bets.</p>`,
  RULES_OUTRIGHTS: `
    <p>A bet on the winner of a competition is settled when the title is awarded, play-offs included. It loses if your
      pick withdraws after the competition has begun.</p>`,
}
