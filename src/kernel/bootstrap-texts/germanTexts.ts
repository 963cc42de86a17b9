/*
 * Holds the German built-in texts for the locale de_DE. The loader in getBootstrapTranslations
 * imports this module dynamically and keeps the dictionary, so later reads are synchronous; until
 * that import has succeeded, readers get the English texts. Browser codes reach the locale in two
 * ways: de-DE becomes de_DE by replacing the hyphen, while plain de goes through the alias table.
 * The table in bootstrapDictionaries lists the same object under the same locale.
 */
import type { BootstrapDictionary } from './englishTexts'

/**
 * The dictionary is taken as a whole: there is no fallback to English for a single key, so a text
 * left empty here reaches the caller empty. A required key added to the BootstrapDictionary type
 * must get its German text here too. Callers read the texts by key, so translate only the values:
 * TOVU_ERROR gives Fehler. The help email is not kept here; getBootstrapTranslations adds it to a
 * copy.
 */
export const germanTexts: BootstrapDictionary = {
  TOVU_ERROR: 'Fehler',
  TOVU_SESSION_EXPIRED: 'Sitzung abgelaufen',
  CONNECTION_ERROR: 'Verbindungsfehler. Überprüfen Sie bitte Ihre Internetverbindung und versuchen Sie es erneut.',
  TOVU_UNEXPECTED_ERROR:
    'Ein unerwarteter Fehler ist aufgetreten. Bitte laden Sie die Seite neu oder versuchen Sie es später erneut.',
  TOVU_TECHNICAL_ERROR:
    'Es ist ein technischer Fehler aufgetreten. Bitte lade die Seite neu oder versuche es später noch einmal.',
  JSP_PCL_FBOT_CLOSE: 'Schließen',
  JS_CAPTION_ATTENTION: 'Fehler',
  TOVU_DO_LOGIN: 'Anmelden',
  JSPNAV_USTAT_REGISTER: 'Registrieren',
  TOVU_ERROR_503_TITLE_V2: 'Webseite derzeit nicht verfügbar',
  TOVU_ERROR_503_TEXT1_V2: 'Wir führen derzeit eine planmäßige Systemwartung durch.',
  TOVU_ERROR_503_TEXT2_V2: 'Bitte versuche es später noch einmal.',
  TOVU_ERROR_503_TEXT3_V2: 'Wir entschuldigen uns für die Unannehmlichkeiten.',
  TOVU_ERROR_503_BTN_UPDATE_V2: 'Aktualisieren',
  TOVU_ERROR_BTN_GO_HOME: 'Zurück zur Startseite',
  TOVU_ERROR_BTN_SUPPORT: 'Unterstützung',
  TOVU_ERROR_TEXT_SUPPORT: 'Benötigst du Hilfe? Wende dich an uns – wir sind für dich da!',
  TOVU_ERROR_404_TITLE: 'Ups! Seite nicht gefunden',
  TOVU_ERROR_404_MSG: 'Möglicherweise wurde die Seite entfernt oder existiert nicht.',
  TOVU_ERROR_403_TITLE: 'Zugriff verweigert',
  TOVU_ERROR_403_MSG:
    'Du hast anscheinend keine Berechtigung, diese Seite anzuzeigen. Gehen wir zurück zur Startseite.',
  TOVU_CONNECTION_ERROR_CAPTION: 'Verbindungsfehler',
  TOVU_CONNECTION_ERROR_DESCRIPTION: 'Bitte überprüfe deine Internetverbindung und versuche es erneut.',
  TOVU_CONNECTION_ERROR_BTN_RETRY: 'Erneut versuchen',
  TOVU_MOBILE_LOADING_APK_TITLE: 'Aktualisiere die App',
  TOVU_MOBILE_LOADING_APK_MESSAGE: 'Bitte warte, bis das Update abgeschlossen ist.',
  TOVU_MOBILE_UPDATE_APK_TITLE: 'App-Update verfügbar',
  TOVU_MOBILE_UPDATE_APK_MESSAGE: 'Bitte aktualisiere die App, um sie weiterhin zu verwenden',
  TOVU_MOBILE_UPDATE_APK_BTN_UPDATE: 'Aktualisierung',
  TOVU_MOBILE_UPDATE_APK_BTN_POSTPONE: 'Später',
  TOVU_IP_BLOCKED_ERROR: 'Dieser Dienst ist in deinem Land nicht verfügbar.',
  TOVU_UPDATE_IOS_TITLE: 'iOS Update Required',
  TOVU_UPDATE_IOS_MESSAGE:
    'Ihre aktuelle iOS Version wird nicht unterstützt. Bitte aktualisieren Sie Ihr Gerät, um von den neuesten Verbesserungen zu profitieren.',
  TOVU_UPDATE_IOS_BUTTON: 'Update iOS now',
  TOVU_UPDATE_ANDROID_TITLE: 'Android Update Required',
  TOVU_UPDATE_ANDROID_MESSAGE:
    'Ihre derzeitige Android-Version wird nicht unterstützt. Bitte aktualisieren Sie Ihr Gerät, um von den neuesten Verbesserungen zu profitieren.',
  TOVU_UPDATE_ANDROID_BUTTON: 'Update Android now',
  TOVU_APK_UPDATE_DOWNLOAD_ERROR:
    'Die Anwendungsaktualisierung kann nicht heruntergeladen werden. Bitte versuchen Sie es später erneut oder aktualisieren Sie manuell.',
  TOVU_APK_UPDATE_DOWNLOAD_ERROR_ENOSPC:
    'Die Anwendungsaktualisierung kann nicht heruntergeladen werden. Kein Speicherplatz mehr auf dem Gerät.',
  TOVU_APK_UPDATE_INSTALL_ERROR: 'Die Anwendungsaktualisierung kann nicht installiert werden.',
}
