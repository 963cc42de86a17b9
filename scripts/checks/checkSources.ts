/*
 * Reads the sources and the back end's texts once, runs the rules on them, and prints the findings
 * of all rules before it fails.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { loadArticles } from '@backend/content/articleFiles'
import { loadTextFiles } from '@backend/core/texts'
import { readKnownKeys } from '../../build/texts/textKeys'
import { RAW_HTML_COMPONENTS } from './rawHtmlComponents'
import { checkCollectedKeys, checkRawHtml, checkStyles, checkTranslationKeys } from './sourceRules'

/**
 * Leaves out tests, and gives each path forward slashes and its src/ prefix, so that the rules see
 * the same form on each system.
 */
const sources = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .filter((path) => /(?<!\.test)\.(ts|vue|css)$/.test(path))
  .map((path) => `src/${path.replaceAll('\\', '/')}`)
  .map((path) => ({ path, text: readFileSync(path, 'utf8') }))

const textFiles = await loadTextFiles()

const findings = [
  ...checkTranslationKeys(sources, textFiles, [...(await loadArticles()).keys()]),
  ...checkCollectedKeys(textFiles, readKnownKeys()),
  ...checkRawHtml(sources, RAW_HTML_COMPONENTS),
  ...checkStyles(sources),
]
for (const finding of findings) console.error(finding)
// Setting the code, instead of exiting, lets the printed findings get out first.
if (findings.length > 0) process.exitCode = 1
