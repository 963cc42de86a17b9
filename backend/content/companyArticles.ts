/**
 * Maps CMS keys to the markup of the pages about the company. The file name matches the pattern in
 * articleFiles.ts, so `loadArticles` merges these entries with those of the other article files
 * into one Map; keys must be unique across them, as a later duplicate replaces the earlier text.
 * The markup holds components and a bound `:to` beside plain HTML. `$routeName` stays literal
 * text, because a template literal only interpolates a dollar sign followed by a brace. The braces
 * around it also survive the spintax step in subject.ts, which rewrites only groups containing a
 * "|". The link to "#questions" depends on the heading's `id`.
 */
export default {
  ABOUT_COMPANY_TOVU: `
    <section>
      <h2>A clear view of the game</h2>
      <p>Mirk is a bookmaker made for the phone. We price football, tennis, basketball, ice hockey and more, before the
        start and while the match is on, and we show you exactly what a bet costs and what it can return.</p>
      <p>New here? Read <a href="/make-a-bet?from=about">how to place a bet</a>, or jump to the
        <a href="#questions">common questions</a>.</p>
      <h3><icon name="info-outline"/> What we promise</h3>
      <ul>
        <li>Your bet is settled at the odds on your receipt.</li>
        <li>Results come from the organiser of the competition.</li>
        <li>You can set limits or take a break whenever you ask.</li>
      </ul>
      <h3 id="questions">Common questions</h3>
      <VAccordion>
        <VAccordionItem title="Who can open an account?" data-open>Anyone aged 18 or over who lives where betting is
          legal. One account per person.</VAccordionItem>
        <VAccordionItem title="How soon are bets settled?">Usually within minutes of the final whistle. If the result is
          in doubt, we wait for the organiser to confirm it.</VAccordionItem>
        <VAccordionItem title="Where are the full rules?">In the
          <router-link :to="{ name: $routeName.RULES }">betting rules</router-link>. They cover every kind of bet and
          each sport.</VAccordionItem>
      </VAccordion>
    </section>`,

  HOW_TO_BET_TOVU: `
    <section>
      <h2>Your first bet in four steps</h2>
      <ol>
        <li><b>Find an event.</b> Browse the sports, see what is live, or <a href="/search">search for a team</a>.</li>
        <li><b>Tap any odds.</b> The selection goes into your bet slip. Tap it again to take it out.</li>
        <li><b>Enter a stake.</b> The slip shows your possible return as you type.</li>
        <li><b>Place the bet.</b> It stands once we confirm it.</li>
      </ol>
      <h3>Reading the odds</h3>
      <p>Multiply your stake by the odds to get the return, stake included.</p>
      <table>
        <tr><th>Stake</th><th>Odds</th><th>Return</th><th>Profit</th></tr>
        <tr><td>10</td><td>1.50</td><td>15</td><td>5</td></tr>
        <tr><td>10</td><td>3.20</td><td>32</td><td>22</td></tr>
      </table>
      <h3>Kinds of bet</h3>
      <VAccordion data-independent-items>
        <VAccordionItem title="Single">One selection. If it wins, the bet wins.</VAccordionItem>
        <VAccordionItem title="Accumulator">Several selections whose odds are multiplied. All of them must
          win.</VAccordionItem>
        <VAccordionItem title="System">Every accumulator of a chosen size from your selections, so it can pay even when
          some of them lose.</VAccordionItem>
      </VAccordion>
    </section>`,

  TOVU_CONTACTS: `
    <section>
      <h2>We are here around the clock</h2>
      <p>Give us your account number and, if you write about a bet, its number too. We never ask for your password or
        for a code that we sent you.</p>
      <h3>Customer support</h3>
      <p>Write to <a href="mailto:support@mirk.example">support@mirk.example</a>. We answer within a day.</p>
      <h3>Complaints</h3>
      <p>If an answer did not settle the matter, write to
        <a href="mailto:complaints@mirk.example">complaints@mirk.example</a>. Somebody who was not involved will look at
        it again.</p>
      <h3>Your data</h3>
      <p>Requests about personal data go to <a href="mailto:privacy@mirk.example">privacy@mirk.example</a>.</p>
    </section>`,

  RESPONSIBLE_GAMBLING_TOVU: `
    <section>
      <h2>Keep it a pastime</h2>
      <p>Betting is entertainment that you pay for. It is not a way to earn money or to clear a debt.</p>
      <ul>
        <li>Decide what you can afford to lose before you start, and stop there.</li>
        <li>Never raise your stakes to win back a loss.</li>
        <li>Do not bet when you are upset, tired or have been drinking.</li>
      </ul>
      <h3>Signs that it is time to stop</h3>
      <p>You hide your betting from people close to you, borrow to keep going, or feel restless when you cut down. Any
        one of these is reason enough to talk to your doctor or to a gambling helpline in your country.</p>
      <h3>How we can help</h3>
      <p>Under Responsible gambling in your profile you can limit your deposits, bets and time, or exclude yourself. Or
        write to <a href="mailto:care@mirk.example">care@mirk.example</a> and we will pause your account or close it for
        good. You do not have to give a reason, and we send no offers while you are away.</p>
    </section>`,

  TOVU_TELEGRAM_INFO: `
    <section>
      <h2>Results in your messenger</h2>
      <p>Our bot tells you when a match that you follow starts and when a bet is settled.
        <a href="/contacts">Ask support</a> for your personal link to connect it.</p>
      <p>The bot never asks for a password, a code or a payment. To stop its messages, send it "/stop".</p>
    </section>`,
}
