/*
 * Renders a script as text: the notice's source is wrapped in a function that is called at once,
 * with the filtered dictionaries and the language aliases as JSON arguments.
 */
import { readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { mapValues, pickBy } from 'lodash-es'
import { bootstrapLanguageAliases } from '../../src/kernel/bootstrap-texts/bootstrapLanguageAliases'
import { englishTexts } from '../../src/kernel/bootstrap-texts/englishTexts'
import { germanTexts } from '../../src/kernel/bootstrap-texts/germanTexts'
import { russianTexts } from '../../src/kernel/bootstrap-texts/russianTexts'

export const OLD_DEVICE_SCRIPT_PATH = 'scripts/old-device.js'

const bootstrapDictionaries = { DEFAULT: englishTexts, de_DE: germanTexts, ru_RU: russianTexts }

/**
 * A text that the notice needs must have a key that passes here, or it is dropped from each
 * dictionary.
 */
const isNoticeKey = (key: string) => key.startsWith('TOVU_UPDATE_') || key === 'JSP_PCL_FBOT_CLOSE'

/** The old-device notice with its share of the built-in texts, as one script that leaves no globals. */
export function renderOldDeviceScript(projectRoot: string): string {
  const source = readFileSync(resolve(projectRoot, 'src/start/old-device/notice.es5.js'), 'utf8')
  const dictionaries = mapValues(bootstrapDictionaries, (texts) => pickBy(texts, (_text, key) => isNoticeKey(key)))
  // The order must match the parameters `dictionaries` and `aliases` below, the names under which
  // the notice's source can read them.
  const data = [dictionaries, bootstrapLanguageAliases].map((table) => JSON.stringify(table))
  return `(function (dictionaries, aliases) {\n${source}})(${data.join(', ')});\n`
}
