import { basename } from 'node:path'
import type { Plugin } from 'vite'
import { isAppBuild } from '../isAppBuild.ts'
import type { TextKeysPlugin } from '../texts/textKeysPlugin'
import { chunksFor, chunksOf, stylesOf, withImports } from './chunkGraph.ts'
import { LATER_MODULES } from './startChunks.ts'

const LAZY_IMPORT = /\bimport\((["'`])\.\/([\w.-]+\.js)\1\)/g
/** What Vite hands to its preload helper after the import: the files to fetch first, and their base address. */
const PRELOAD_ARGUMENTS = /,\s*(__vite__mapDeps\(\[[\d,]*\]\)|\[\]|void 0)\s*,\s*import\.meta\.url(?=\s*\))/g
const PRELOAD_TABLE = /^const __vite__mapDeps=.*\n/m

/**
 * Lets each lazy chunk say itself which style sheets it needs, and whether it has texts to wait for; the import hands
 * that to `prepareChunk`. Vite lists the style sheets at each import, so the first script would name those of every page.
 */
export function chunkNeedsPlugin(textKeys: TextKeysPlugin): Plugin {
  return {
    name: 'mirk:chunk-needs',
    apply: (config, { command }) => command === 'build' && isAppBuild(config),

    transform: {
      filter: { id: /vite\/preload-helper/ },
      // The helper is left nothing to preload, and tree shaking drops the original.
      handler: (code) => code.replace(/export const __vitePreload\b/, '$& = (load) => load(); const original'),
    },

    generateBundle: {
      order: 'post',
      handler(_options, bundle) {
        const chunks = chunksOf(bundle)
        const hasLaterKeys = textKeys.testForLaterKeys(bundle)
        const startChunks = chunksFor(bundle, LATER_MODULES)
        const imported = new Set(chunks.flatMap(({ dynamicImports }) => dynamicImports))
        const needy = new Set<string>()

        for (const chunk of chunks.filter(({ fileName }) => imported.has(fileName))) {
          const isLazy = !startChunks.includes(chunk)
          const loaded = withImports(bundle, [chunk]).filter((each) => !isLazy || !startChunks.includes(each))
          const needs = { styles: stylesOf(loaded).map((file) => basename(file)), hasTexts: loaded.some(hasLaterKeys) }
          if (needs.styles.length === 0 && !needs.hasTexts) continue
          chunk.code += `\nexport const __needs=${JSON.stringify(needs)};`
          needy.add(basename(chunk.fileName))
        }

        for (const chunk of chunks) {
          chunk.code = chunk.code
            .replace(PRELOAD_TABLE, '')
            .replace(PRELOAD_ARGUMENTS, '')
            .replace(LAZY_IMPORT, (call, _, file: string) => (needy.has(file) ? `${call}.then(__prepareChunk)` : call))
          if (chunk.code.includes('__vite__mapDeps'))
            this.error(`Vite's preload calls in ${chunk.fileName} have a new form.`)
        }
      },
    },
  }
}
