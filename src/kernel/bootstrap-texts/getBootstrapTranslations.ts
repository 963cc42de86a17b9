import { findNativeAppConfig } from '@/platform/nativeAppConfig'
import { bootstrapLanguageAliases } from './bootstrapLanguageAliases'
import { type BootstrapDictionary, englishTexts } from './englishTexts'

export type BootstrapTranslations = BootstrapDictionary & { readonly TOVU_HELP_EMAIL: string }

// English is always at hand, so there is a text even for a failure to load files.
const dictionaryLoaders: Readonly<Record<string, (() => Promise<BootstrapDictionary>) | undefined>> = {
  de_DE: async () => (await import('./germanTexts')).germanTexts,
  ru_RU: async () => (await import('./russianTexts')).russianTexts,
}
const loadedDictionaries: Record<string, BootstrapDictionary | undefined> = {}

// Errors take their default messages from here, so this reads the storage itself: the storage managers raise errors.
function getStoredLanguage(): string | null {
  try {
    return localStorage.getItem('lang')
  } catch {
    return null
  }
}

function getDictionaryLocale(): string {
  const code = getStoredLanguage() || (globalThis.navigator?.language ?? '').replace('-', '_')
  return bootstrapLanguageAliases[code] ?? code
}

/**
 * Brings in the dictionary of the customer's language. An error needs its text at once, and perhaps because the
 * connection is gone, so call this ahead: at start and when the language changes. Never rejects.
 */
export async function loadBootstrapTranslations(): Promise<void> {
  const locale = getDictionaryLocale()
  loadedDictionaries[locale] ??= await dictionaryLoaders[locale]?.().catch(() => undefined)
}

/** The built-in texts in the customer's language, else the browser's, else English. */
export function getBootstrapTranslations(): BootstrapTranslations {
  const dictionary = loadedDictionaries[getDictionaryLocale()] ?? englishTexts
  return { ...dictionary, TOVU_HELP_EMAIL: findNativeAppConfig()?.companyEmail ?? '' }
}
