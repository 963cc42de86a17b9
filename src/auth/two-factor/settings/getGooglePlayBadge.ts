const BADGES = import.meta.glob<string>('./badges/*.svg', { eager: true, query: '?url', import: 'default' })

/** Uzbek, in either script, has no badge of its own. */
const BORROWED: Partial<Record<string, string>> = { uc: 'ru', uz: 'ru' }

const findBadge = (language: string): string | undefined => BADGES[`./badges/google-play-badge-${language}.svg`]

/** The picture for a language tag such as "pt_BR"; the English one where there is none. */
export function getGooglePlayBadge(languageTag = ''): string | undefined {
  const [language = ''] = languageTag.split('_')
  return findBadge(BORROWED[language] ?? language) ?? findBadge('en')
}
