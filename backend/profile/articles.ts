/**
 * Supplies longer HTML content by key: the document requirements, the Android instructions, short
 * access texts and a bookmark picture. The picture is drawn as SVG and percent-encoded, because it
 * ends up in a data address inside a double-quoted src attribute: a raw quote would end the
 * attribute, and a raw # from a colour would start a fragment and cut the picture off. Both
 * constants must stand above the exported table, which reads them while the module loads.
 */
const BOOKMARK_PICTURE = encodeURIComponent(`
  <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 328 120" width="656" height="240">
    <rect width="328" height="120" rx="12" fill="#2b3550"/>
    <rect x="20" y="38" width="288" height="44" rx="22" fill="#f3f6fb"/>
    <rect x="44" y="55" width="150" height="10" rx="5" fill="#aab4c8"/>
    <path d="m280 46 4.3 8.8 9.7 1.4-7 6.8 1.7 9.7-8.7-4.6-8.7 4.6 1.7-9.7-7-6.8 9.7-1.4z" fill="#ffb020"/>
  </svg>`)

/**
 * Served under two keys below, so an edit here changes both entries.
 */
const ANDROID_APP = `
  <h2>Mirk for Android</h2>
  <p>The app moves to a working address by itself, so you never have to look for one.</p>
  <ol>
    <li><a href="https://app.mirk.example/android">Download the app</a>.</li>
    <li>Open the file, and allow its installation when your phone asks.</li>
    <li>Log in as you always do.</li>
  </ol>`

/**
 * The values go out as HTML, so a literal < or & in new wording has to be escaped.
 */
export default {
  TOVU_VERIFY_REQUIREMENTS: `
    <h2>Which documents we accept</h2>
    <ul>
      <li>A passport, an identity card or a driving licence that has not expired.</li>
      <li>For your address: a bill or a bank statement from the last three months.</li>
      <li>For a payment method: a statement that shows your name. Cover all but the last four digits of a card.</li>
    </ul>
    <h2>How to photograph them</h2>
    <ul>
      <li>Show all four corners, and both sides of a card.</li>
      <li>Take the picture in daylight, without a flash, so that every line can be read.</li>
      <li>Do not crop or edit the picture.</li>
    </ul>`,
  TOVU_ANDROID_APP_INSTALL: ANDROID_APP,
  TOVU_ANDROID_APP_INSTALL_OPTION_V2: ANDROID_APP,
  TOVU_ACCESS_BOOKMARK: '<p>Keep a bookmark that always leads to a working address.</p>',
  TOVU_ACCESS_BOOKMARK_V3: `<img src="data:image/svg+xml,${BOOKMARK_PICTURE}" alt="The star in a browser’s address bar">`,
  TOVU_ACCESS_CALLBACK_OPTION: '<p>Ask us for a working address.</p>',
  TOVU_SUBSCRIBE_TELEGRAM_CHANNEL_V2: '<p>Our channel announces every new address.</p>',
  TOVU_ACCESS_PERSONAL_LINK_FIRST_DESCR: '<p>This address is yours alone.</p>',
  TOVU_ACCESS_PERSONAL_LINK_SECONDARY_DESCR: '<p>Please keep it to yourself.</p>',
}
