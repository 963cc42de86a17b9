/**
 * Holds the texts about the partner programme as HTML, keyed by article name. The rules are
 * assembled from a small helper, which gives each heading the attributes that report a click on
 * it. The title goes unescaped into both the heading and a quoted attribute, so it must not
 * contain double quotes or markup.
 */
const rule = (title: string, text: string) =>
  `<h3 data-action="affiliate-program-rule-click" data-action-attr-text="${title}">${title}</h3><p>${text}</p>`

/**
 * The 25% in the text is the same share as PERCENT in subject.ts, so a change has to be made in
 * both. The rules are joined with an empty separator, because an array placed directly in a
 * template would put commas between them.
 */
export default {
  TOVU_AFFILIATE_ACTIVATION_SHORT:
    '<p>Bring new customers to Mirk with your own link or bonus codes, and earn a share of the profit from their bets.</p>',
  TOVU_AFFILIATE_PROGRAM: `
    <section>
      <h2>Earn with Mirk</h2>
      <p>Do you run a site, a channel or a club? As a partner you earn 25% of the profit from every customer you bring.</p>
      <ol>
        <li>Activate the partner account in your profile.</li>
        <li>Share your link, or hand out your own bonus codes.</li>
        <li>Follow your registrations and earnings day by day.</li>
      </ol>
      <p>Please read the <a href="/affiliate-program-rules">rules of the programme</a> first.</p>
    </section>`,
  TOVU_AFFILIATE_RULES_MOBILE: `<section>${[
    rule('Your share', 'Your share of each settled bet goes to your pending balance, and is paid out once a month.'),
    rule('Advertising', 'Never address people under age, and never promise a win.'),
    rule('Closing the account', 'Either side may end the partnership at any time. What you have earned stays yours.'),
  ].join('')}</section>`,
  TOVU_AFFILIATE_LINK_HELP_DESCRIPTION:
    '<p>Put your link on your site, in a post or in a message. Everybody who registers after following it counts as your customer.</p>',
  TOVU_AFFILIATE_BONUS_CODES_HELP: `
    <p>A bonus code works where a link cannot: in a video, on a poster, or by word of mouth.</p>
    <p>Everybody who enters your code at registration counts as your customer. Make one code for each place, and the
      list of registrations shows which works best.</p>`,
}
