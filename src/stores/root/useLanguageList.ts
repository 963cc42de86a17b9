/*
 * Turns the server's languages into selector entries and takes the shown name and flag from the
 * selected one. Everything is computed from the passed ref and the locale of the i18n store, so a
 * change of either comes through by itself.
 */
import { computed, type Ref } from 'vue'
import type { Language } from '@/api/operations/system/system'
import { getLanguageCode } from '@/stores/i18n/locales'
import { useI18nStore } from '@/stores/i18n/useI18nStore'

export interface LanguageItem {
  /** The language's name. */
  text: string
  /** "en" for the code "en_US". */
  value: string
  selected: boolean
  /**
   * Undefined, never empty.
   */
  prefix?: string
  code: string
  /**
   * The server's flag or, if that is empty, the short code.
   */
  flagCode: string
}

/** The server's languages as the selector shows them. */
export function useLanguageList(languages: Readonly<Ref<readonly Language[]>>) {
  const i18n = useI18nStore()

  const availableLanguages = computed(() =>
    languages.value.map(({ code, name, prefix, flag }): LanguageItem => ({
      text: name,
      value: getLanguageCode(code),
      selected: code === i18n.locale,
      prefix: prefix || undefined,
      code,
      flagCode: flag || getLanguageCode(code),
    })),
  )
  // Undefined while the list lacks the current locale; the name and flag then read as ''.
  const current = computed(() => availableLanguages.value.find(({ selected }) => selected))

  return {
    availableLanguages,
    currentLanguageName: computed(() => current.value?.text ?? ''),
    currentLanguageFlag: computed(() => current.value?.flagCode ?? ''),
    isLanguageSwitcherAvailable: computed(() => languages.value.length > 1),
  }
}
