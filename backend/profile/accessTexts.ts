/**
 * Pairs text keys with English wording for the ways of reaching the site: a channel, a bookmark, a
 * call back and a personal link. Labels and titles are plain text, descriptions are HTML
 * fragments, and the two link entries are bare addresses. TOVU_ACCESS_BOOKMARK and
 * TOVU_ACCESS_BOOKMARK_V3 are also keys of the table in articles.ts, with other values there, so
 * merging the two tables would lose one wording of each.
 */
export default {
  TOVU_ACCESS_TITLE: 'Access to the site',
  TOVU_ACCESS_ANDROID_APP: 'Android app',

  TOVU_TELEGRAM_CHANNEL: 'Telegram channel',
  TOVU_SUBSCRIBE_TELEGRAM_CHANNEL_V3:
    '<h2>Never lose our address</h2><p>Our channel announces every new address of the site as soon as it opens.</p>',
  TOVU_TELEGRAM_ACCESS_BUTTON_LABEL: 'Open the channel',
  TOVU_TELEGRAM_ACCESS_LINK: 'https://channel.mirk.example/',

  TOVU_ACCESS_BOOKMARK: 'Bookmark',
  TOVU_ACCESS_BOOKMARK_V3:
    '<h2>Keep a bookmark</h2><p>Open the page below and tap the star in your browser. The bookmark always leads to a working address.</p>',
  TOVU_ACCESS_BOOKMARK_LINK_V3: 'https://go.mirk.example/',
  TOVU_ACCESS_BOOKMARK_BUTTON: 'Open the page',
  TOVU_BOOKMARK_BUTTON_LABEL: 'Add a bookmark',

  TOVU_ACCESS_CALLBACK: 'Contact us',
  TOVU_ACCESS_CALLBACK_OPTION_V3:
    '<h2>Ask us</h2><p>If the site does not open, write to <a href="mailto:access@mirk.example">access@mirk.example</a> or <a href="#/support">ask for a call back</a>. We will tell you a working address.</p>',

  TOVU_ACCESS_PERSONAL_LINK: 'Personal link',
  TOVU_ACCESS_PERSONAL_LINK_FIRST_DESCR_V3:
    '<p>This address is yours alone. Use it when the usual one does not open.</p>',
  TOVU_ACCESS_PERSONAL_LINK_SECONDARY_DESCR_V3:
    '<p>Please keep it to yourself: a link that is shared soon stops working.</p>',
}
