import { readdirSync, readFileSync } from 'node:fs'
import { loadArticles } from '@backend/content/articleFiles'
import { loadTextFiles } from '@backend/core/texts'
import { RAW_HTML_COMPONENTS } from './rawHtmlComponents'
import { checkRawHtml, checkTranslationKeys } from './sourceRules'

const sources = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .filter((path) => /(?<!\.test)\.(ts|vue)$/.test(path))
  .map((path) => `src/${path.replaceAll('\\', '/')}`)
  .map((path) => ({ path, text: readFileSync(path, 'utf8') }))

const findings = [
  ...checkTranslationKeys(sources, await loadTextFiles(), [...(await loadArticles()).keys()]),
  ...checkRawHtml(sources, RAW_HTML_COMPONENTS),
]
for (const finding of findings) console.error(finding)
if (findings.length > 0) process.exitCode = 1
