/*
 * Renders the text of two scripts for pages that run without the application. Both exported
 * functions hand a source file and a test for text keys to one shared renderer. It joins the file
 * to the common ES5 source, cuts the dictionaries down to the accepted keys and wraps everything
 * in a function called with that data.
 */
import { readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { mapValues, pickBy } from 'lodash-es'
import { bootstrapLanguageAliases } from '../../src/kernel/bootstrap-texts/bootstrapLanguageAliases.ts'
import { type BootstrapDictionary, englishTexts } from '../../src/kernel/bootstrap-texts/englishTexts.ts'
import { germanTexts } from '../../src/kernel/bootstrap-texts/germanTexts.ts'
import { russianTexts } from '../../src/kernel/bootstrap-texts/russianTexts.ts'

export const OLD_DEVICE_SCRIPT_PATH = 'scripts/old-device.js'

const bootstrapDictionaries: Record<string, BootstrapDictionary> = {
  DEFAULT: englishTexts,
  de_DE: germanTexts,
  ru_RU: russianTexts,
}

/** A script for a page without the application, with its share of the built-in texts. It keeps its names to itself. */
function renderPageScript(projectRoot: string, file: string, isOwnKey: (key: string) => boolean): string {
  const sources = ['pageScript.es5.js', file].map((name) =>
    readFileSync(resolve(projectRoot, 'src/start', name), 'utf8'),
  )
  const dictionaries = mapValues(bootstrapDictionaries, (texts) => pickBy(texts, (_text, key) => isOwnKey(key)))
  // Drops an alias that points to a locale without a dictionary here, so that no lookup ends at a
  // missing table.
  const aliases = pickBy(bootstrapLanguageAliases, (locale) => locale in dictionaries)
  const data = [dictionaries, aliases].map((table) => JSON.stringify(table))
  // Cuts whole lines that begin with a comment. Of a block comment only the first line goes, so in
  // these sources it must fit on one line.
  const code = sources.join('').replace(/^ *\/[/*].*\n/gm, '')
  return `(function (dictionaries, aliases) {\n${code}})(${data.join(', ')});\n`
}

export function renderOldDeviceScript(projectRoot: string): string {
  const isOwnKey = (key: string) => key.startsWith('TOVU_UPDATE_') || key === 'JSP_PCL_FBOT_CLOSE'
  return renderPageScript(projectRoot, 'old-device/notice.es5.js', isOwnKey)
}

export function renderStartFailureScript(projectRoot: string): string {
  const isOwnKey = (key: string) => ['TOVU_TECHNICAL_ERROR', 'TOVU_ERROR_503_BTN_UPDATE_V2'].includes(key)
  return renderPageScript(projectRoot, 'failure.es5.js', isOwnKey)
}
