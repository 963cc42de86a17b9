/**
 * Maps text keys to English strings, one of which carries HTML markup.
 */
export default {
  TOVU_DEVTOOLS_QX: 'The texts of this skin are here',
  TOVU_TEST_TRANSLATION_HTML_CONTENT: '<b>Bold</b> and <i>italic</i> text',
}
