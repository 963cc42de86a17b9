/** Enough German to see a change of language at work. Every other text stays English. */
export default {
  JSP_PCL_FBOT_CLOSE: 'Schließen',
  JS_CAPTION_ATTENTION: 'Achtung',
  TOVU_CLOSE: 'Schließen',
  TOVU_CONTINUE: 'Weiter',
  TOVU_LANGUAGE_SELECTION: 'Sprache',
  TOVU_TABBAR_MENU: 'Menü',
  TOVU_TECHNICAL_ERROR: 'Ein technischer Fehler ist aufgetreten. Bitte versuchen Sie es erneut.',
}
