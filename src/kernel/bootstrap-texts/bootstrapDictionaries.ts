import { type BootstrapDictionary, englishTexts } from './englishTexts'
import { germanTexts } from './germanTexts'
import { russianTexts } from './russianTexts'

/** The texts that must be at hand before the translations load, by locale. */
export const bootstrapDictionaries: Readonly<Record<string, BootstrapDictionary> & { DEFAULT: BootstrapDictionary }> = {
  DEFAULT: englishTexts,
  en_US: englishTexts,
  de_DE: germanTexts,
  ru_RU: russianTexts,
}

/** From a language or locale code to the locale whose dictionary serves it. */
export const bootstrapLanguageAliases: Readonly<Record<string, string>> = {
  ru: 'ru_RU',
  ru_KZ: 'ru_RU',
  ru_UZ: 'ru_RU',
  ru_UA: 'ru_RU',
  en_GB: 'en_US',
  en_IN: 'en_US',
  en_SE: 'en_US',
  en_NZ: 'en_US',
  en_AU: 'en_US',
  en_CA: 'en_US',
  de: 'de_DE',
  hi: 'hi_IN',
  it: 'it_IT',
  pl: 'pl_PL',
  pt: 'pt_PT',
  pt_BR: 'pt_PT',
  es: 'es_ES',
  es_PE: 'es_ES',
  es_MX: 'es_ES',
  es_CL: 'es_ES',
  fr: 'fr_FR',
  fr_CA: 'fr_FR',
  vi: 'vi_VN',
  tr: 'tr_TR',
  th: 'th_TH',
  el: 'el_GR',
}
