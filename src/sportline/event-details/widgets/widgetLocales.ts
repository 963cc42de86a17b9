export type WidgetLocales = Readonly<Partial<Record<string, string>>>

const DEFAULT_LOCALE = 'en-GB'

/** The Betgenius locale of each language. */
export const widgetLocales: WidgetLocales = {
  en: DEFAULT_LOCALE,
  de: 'de-DE',
  el: 'el-GR',
  es: 'es-ES',
  fr: 'fr-FR',
  it: 'it-IT',
  pl: 'pl-PL',
  pt: 'pt-PT',
  ru: 'ru-RU',
  tr: 'tr-TR',
}

/** Takes "de" as well as "de_DE". */
export function getWidgetLocale(locales: WidgetLocales, language: string): string {
  const [code = ''] = language.toLowerCase().split(/[_-]/)
  return locales[code] ?? DEFAULT_LOCALE
}
