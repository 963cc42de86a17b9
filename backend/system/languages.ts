/*
 * Settles which language a call uses and builds its texts. A language chosen in the session wins
 * over the x-app-language header, and English is the last resort. The resulting code decides
 * whether German is laid over the English texts, before the overrides.
 */
import { reportProblem } from '@backend/core/journal'
import { OperationError } from '@backend/core/OperationError'
import { type Call, defineSessionState } from '@backend/core/sessions'
import { loadEnglishTexts } from '@backend/core/texts'
import { defineState, type World } from '@backend/core/world'
import german from './german'

const ENGLISH = { code: 'en_US', name: 'English', prefix: '', flag: 'gb' }
export const LANGUAGES = [ENGLISH, { code: 'de_DE', name: 'Deutsch', prefix: 'de', flag: 'de' }]

const useChosenLanguage = defineSessionState((): { code?: string } => ({}))
/** Texts that a test has set, for every language. */
export const useTextOverrides = defineState(() => new Map<string, string>())

/**
 * Accepts "de-DE" as well as "de_DE"; an unknown or missing tag gives undefined.
 */
const findLanguage = (tag?: string) => LANGUAGES.find(({ code }) => code === tag?.replace('-', '_'))

export function currentLanguage(call: Call) {
  return findLanguage(useChosenLanguage(call).code) ?? findLanguage(call.headers['x-app-language']) ?? ENGLISH
}

export const isGerman = (call: Call) => currentLanguage(call).code === 'de_DE'

export function changeLanguage(call: Call, tag: string) {
  const language = findLanguage(tag)
  // Thrown before the session is touched, so a bad tag leaves the earlier choice in place.
  if (!language) throw new OperationError('UNSUPPORTED_LANGUAGE', 'This language is not available')
  useChosenLanguage(call).code = language.code
  return language
}

export async function textsOf(world: World, languageCode: string): Promise<Map<string, string>> {
  const translated = languageCode === 'de_DE' ? Object.entries(german) : []
  // Later entries win: an override beats the German text, which beats the English one.
  return new Map([...(await loadEnglishTexts()), ...translated, ...useTextOverrides(world)])
}

export async function getTranslations({ keys }: { keys: readonly string[] }, call: Call) {
  const texts = await textsOf(call, currentLanguage(call).code)
  // A missing key is reported here and then left out of the answer.
  for (const key of keys) if (!texts.has(key)) reportProblem(call, `Missing translation ${key}`)
  return { translations: keys.filter((key) => texts.has(key)).map((key) => ({ key, value: texts.get(key) })) }
}
