import { useLocalStorageManager } from '@/kernel/storage/storageManagers'

/** The local-storage key of the chosen locale. */
export const localeStorageKey = 'lang'

/** Local-storage mark of a reload that the app made itself; it is read and removed once after the restart. */
export const REFRESHED_AFTER_LOGIN = 'refreshedAfterLogin'

/** The locale of this build, until the server or the customer names one. */
export function getDefaultLocale(): string {
  return 'en_US'
}

/** The locale of the last run. It goes into a request header, so anything that is no locale counts as absent. */
export function getStoredLocale(): string | undefined {
  return useLocalStorageManager()
    .getItem(localeStorageKey)
    ?.match(/^[a-z]{2,3}([_-][\w-]+)?$/)?.[0]
}

/** "en_US" gives "en". */
export function getLanguageCode(locale: string): string {
  return locale.replace(/_.*/, '')
}
