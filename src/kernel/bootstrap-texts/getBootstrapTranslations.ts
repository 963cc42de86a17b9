import { findNativeAppConfig } from '@/platform/nativeAppConfig'
import { bootstrapDictionaries, bootstrapLanguageAliases } from './bootstrapDictionaries'
import type { BootstrapDictionary } from './englishTexts'

export type BootstrapTranslations = BootstrapDictionary & { readonly TOVU_HELP_EMAIL: string }

// Errors take their default messages from here, so this reads the storage itself: the storage managers raise errors.
function getStoredLanguage(): string | null {
  try {
    return localStorage.getItem('lang')
  } catch {
    return null
  }
}

function getDictionary(): BootstrapDictionary {
  const code = getStoredLanguage() || (globalThis.navigator?.language ?? '').replace('-', '_')
  return bootstrapDictionaries[bootstrapLanguageAliases[code] ?? code] ?? bootstrapDictionaries.DEFAULT
}

/** The built-in texts in the customer's language, else the browser's, else English. */
export function getBootstrapTranslations(): BootstrapTranslations {
  return { ...getDictionary(), TOVU_HELP_EMAIL: findNativeAppConfig()?.companyEmail ?? '' }
}
