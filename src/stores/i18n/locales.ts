/** The local-storage key of the chosen locale. */
export const localeStorageKey = 'lang'

/** Local-storage mark of a reload that the app made itself; it is read and removed once after the restart. */
export const REFRESHED_AFTER_LOGIN = 'refreshedAfterLogin'

/** The locale of this build, until the server or the customer names one. */
export function getDefaultLocale(): string {
  return 'en_US'
}

/** "en_US" gives "en". */
export function getLanguageCode(locale: string): string {
  return locale.replace(/_.*/, '')
}
