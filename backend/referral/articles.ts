/**
 * Holds the terms of the referral programme as HTML. The 14 days repeat DAYS_TO_QUALIFY from
 * programme.ts, and the choice of rewards repeats its tiers, so change them together.
 */
export default {
  TOVU_REFERRAL_PROGRAM_AGREEMENT_DESCRIPTION: `
    <section>
      <h3>Who can take part</h3>
      <p>Every customer can invite friends who have no account yet. A friend must register through your link.</p>
      <h3>Rewards</h3>
      <p>A friend has 14 days to make a deposit and to bet on sport. The first deposit that is large enough sets both
        rewards. Your friend gets free spins at once, and you choose between free bets and free spins.</p>
      <h3>Fair play</h3>
      <p>Inviting yourself, or sending your link to people who did not ask for it, ends your part in the programme.</p>
    </section>`,
}
