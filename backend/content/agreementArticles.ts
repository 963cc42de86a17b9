/**
 * Holds the app's agreements, policies and rules as HTML strings under the keys by which they are
 * looked up. This one stands apart because two keys share it, the betting terms and the
 * registration guidelines, so an edit here changes both. Articles lean on each other through
 * links: the consent to data processing points to the processing agreement, which points to the
 * protection policy. The section numbers in these headings are typed by hand, so a new section in
 * the middle means renumbering those after it.
 */
const bettingAgreement = `
  <section>
    <h2>Our agreement with you</h2>
    <p>By opening an account you accept these terms and the <a href="/rules">betting rules</a>.</p>
    <h3>1. Your account</h3>
    <p>You must be 18 or over, give true details and hold only one account. Keep your password to yourself: a bet placed
      from your account counts as yours.</p>
    <h3>2. Bets</h3>
    <p>A bet stands once we have confirmed it, and cannot be changed after that. We may decline a bet or limit its
      stake.</p>
    <h3>3. Your money</h3>
    <p>Deposits and withdrawals must use payment methods in your own name. We may ask for proof of identity before we
      pay out.</p>
    <h3>4. Changes and leaving</h3>
    <p>We announce changes to these terms 14 days ahead; bets already placed keep the old terms. You may close your
      account at any time and withdraw your balance.</p>
  </section>`

/**
 * In the ordered lists the browser does the numbering, so a rule's number is its position and
 * shifts when one is put in before it. The tournament rules give only additions and rely on their
 * link for the rest. The cookie article uses `VAccordion` and `VAccordionItem`, which are not HTML
 * elements, so whatever shows it has to know these components. Their titles sit in attributes,
 * where a double quote would have to be written as an entity. The strings are template literals,
 * so a backtick in the wording has to be escaped.
 */
export default {
  BETTING_TERMS_MOBILE_TOVU: bettingAgreement,
  REG_GUIDELINES_MOBILE_TOVU: bettingAgreement,

  BONUS_PROGRAM_CONDITIONS_TOVU: `
    <section>
      <h2>How bonuses work</h2>
      <p>These terms apply to every offer, unless the offer itself says otherwise.</p>
      <ol>
        <li>An offer may be taken once per person, household and device.</li>
        <li>Bonus money is kept apart from your own, and becomes yours when its wagering target is met.</li>
        <li>Void and cashed-out bets do not count towards the target.</li>
        <li>A free bet pays its winnings without the stake.</li>
        <li>You may give up a bonus at any time. Your own money is not affected.</li>
      </ol>
    </section>`,

  DATA_PROCESSING_AGREEMENT_TOVU: `
    <section>
      <h2>What we do with your data</h2>
      <table>
        <tr><th>We keep</th><th>In order to</th></tr>
        <tr><td>Name, birth date and documents</td><td>Check your age and identity</td></tr>
        <tr><td>Phone and e-mail address</td><td>Secure your account and reach you</td></tr>
        <tr><td>Bets and payments</td><td>Settle bets and meet our legal duties</td></tr>
        <tr><td>Device and network details</td><td>Prevent fraud</td></tr>
      </table>
      <p>The <a href="/agree-data-protection-policy">data protection policy</a> explains your rights.</p>
    </section>`,

  TOVU_REG_AGREE_DATA_PROTECTION_POLICY: `
    <section>
      <h2>How we protect your data</h2>
      <p>Only staff who need your data for their work can see it. We share it with payment and identity providers who
        act for us, and with authorities where the law requires it. We never sell it.</p>
      <h3>How long we keep it</h3>
      <p>While your account is open, and for five years after it is closed.</p>
      <h3>Your rights</h3>
      <p>You may ask for a copy of your data, have it corrected, or have it erased where no law makes us keep it.
        <a href="/contacts">Contact us</a> and we will answer within 30 days.</p>
    </section>`,

  TOVU_REG_AGREE_PERSONAL_DATA_PROCESSING: `
    <section>
      <p>I agree that Mirk stores and uses the details that I give, and the record of my bets and payments, to run my
        account and to confirm who I am, as the
        <a href="/data-processing-agreement">data processing agreement</a> describes.</p>
      <p>I may withdraw this consent at any time. Mirk cannot run an account without it, so mine will then be closed.</p>
    </section>`,

  TOVU_REG_AGREE_RECIEVE_ADS: `
    <section>
      <p>I agree to hear from Mirk about offers and events by e-mail, text message and notification.</p>
      <p>This is optional, and I may stop it at any time. Messages about my account and its security are sent either
        way.</p>
    </section>`,

  TOVU_COOKIES_AGREE_POLICY: `
    <section>
      <h2>What the app stores on your phone</h2>
      <p>Cookies and similar small records let the app remember you between visits.</p>
      <VAccordion data-independent-items>
        <VAccordionItem title="Essential" data-open>They keep you logged in and hold your bet slip. The app cannot work
          without them.</VAccordionItem>
        <VAccordionItem title="Preferences">They remember your language, theme and odds format.</VAccordionItem>
        <VAccordionItem title="Statistics">They tell us which screens are used and where something
          fails.</VAccordionItem>
      </VAccordion>
      <p>You can remove them by clearing the app's storage in your phone's settings.</p>
    </section>`,

  TOVU_CASINO_RULES: `
    <section>
      <ol>
        <li>Each game shows its own rules, stakes and rate of return in its help screen.</li>
        <li>The result recorded by the game's server is final, whatever your screen showed.</li>
        <li>A round cut off by a lost connection resumes when you open the game again.</li>
        <li>If a game malfunctions, the round is void and its stake is returned.</li>
      </ol>
    </section>`,

  POKER_RULES_TOVU: `
    <section>
      <ol>
        <li>Play your own hand: sharing cards, playing as a team and using software that decides for you are banned.</li>
        <li>Only the chips that you had at the table when the hand began are in play.</li>
        <li>If your time runs out, you check where you can and fold where you cannot.</li>
        <li>Equal hands share the pot.</li>
      </ol>
    </section>`,

  POKER_TOURNAMENT_RULES_TOVU: `
    <section>
      <p>The <a href="/poker-rules">poker rules</a> apply, with these additions.</p>
      <ol>
        <li>You can withdraw, with a full refund, until the first hand is dealt.</li>
        <li>Seats are drawn at random. Blinds are taken even while you are away.</li>
        <li>Of two players who go out in the same hand, the one who began it with more chips finishes higher.</li>
        <li>If we have to stop a tournament, the prizes left are shared in proportion to chips.</li>
      </ol>
    </section>`,
}
