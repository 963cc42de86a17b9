/*
 * Changes the customer's language through the store and, if asked, restarts the page. The server
 * has to confirm first; then the callback runs, the restart is marked in local storage, the route
 * is set and the page reloads. A rejected request ends the sequence before any of these.
 */
import { reloadLocation } from '@/kernel/dom/pageNavigation'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { REFRESHED_AFTER_LOGIN } from './locales'
import { useI18nStore } from './useI18nStore'

export interface LanguageChange {
  /** "de-DE" or "de_DE". */
  languageTag: string
  /** Restart the page, which brings the texts of the new language. */
  reload?: boolean
  /** The route path to restart at. */
  reloadPath?: string
  /** Called once the server has confirmed the change, before the reload. */
  onChangeCallback?: (change: { languageSelectorPlace: string }) => void
}

const debug = /* @__PURE__ */ getDebugLogger('i18n')

export function useI18nLanguage() {
  const store = useI18nStore()

  function isLanguageChangeable(languageTag?: string | null): boolean {
    // "de-DE" is compared as "de_DE", the form in which the store holds its locale.
    return !!languageTag && languageTag.replace('-', '_') !== store.locale
  }

  async function setLanguageTag({ languageTag, reload, reloadPath, onChangeCallback }: LanguageChange) {
    debug(
      `setLanguageTag: reload=${reload}; reloadPath=${reloadPath}; languageTag=${languageTag}; i18nStore.locale=${store.locale};`,
    )
    if (!isLanguageChangeable(languageTag)) {
      debug(`setLanguageTag: cannot change languageTag to ${languageTag}`)
      return
    }

    await store.changeLanguage(languageTag)
    onChangeCallback?.({ languageSelectorPlace: store.languageSelectorPlace })
    if (!reload) return

    // The mark must be written before the reload, as the restarted app reads it.
    useLocalStorageManager().setItem(REFRESHED_AFTER_LOGIN, '1')
    // Replacing the entry changes the address without navigating, so the old page does not open
    // the route before it reloads.
    if (reloadPath) history.replaceState(history.state, '', `#${reloadPath}`)
    reloadLocation()
  }

  return { setLanguageTag, setLanguageSelectorPlace: store.setLanguageSelectorPlace, isLanguageChangeable }
}
