import { resolve } from 'node:path'
import type { Plugin } from 'vite'
import { isAppBuild } from '../isAppBuild.ts'

/** The usual file also saves stores to disk for the browser's developer tools, and the bundler cannot tell that nothing calls that. */
const LEAN_PINIA = resolve('node_modules/pinia/dist/pinia.esm-browser.prod.js')

const IMPORT = /import \{([^}]+)\} from ["']@vueuse\/core["']/g
const PART = /\?part=\w+$/

/**
 * Keeps out of the first script what its libraries would bring along. All of VueUse is one file, and a file is never cut:
 * whatever a lazy page uses of it would load with the start. So each of its functions is taken from a copy of its own, of
 * which nothing else is left.
 */
export function leanLibrariesPlugin(): Plugin {
  return {
    name: 'mirk:lean-libraries',
    apply: (config, { command }) => command === 'build' && isAppBuild(config),
    enforce: 'post',

    transform: {
      filter: { code: IMPORT },
      handler: (code) =>
        code.replace(IMPORT, (_statement, names: string) =>
          names
            .split(',')
            .map((name) => `import {${name}} from "@vueuse/core?part=${/\w+/.exec(name)?.[0]}"`)
            .join(';'),
        ),
    },

    resolveId: {
      order: 'pre',
      filter: { id: /^(pinia$|@vueuse\/)/ },
      async handler(source, importer) {
        if (source === 'pinia')
          return this.environment.config.isProduction ? { id: LEAN_PINIA, moduleSideEffects: false } : null

        const [part] = PART.exec(source) ?? PART.exec(importer ?? '') ?? []
        if (!part) return null
        const library = await this.resolve(source.replace(PART, ''), importer?.replace(PART, ''), { skipSelf: true })
        return library && { ...library, id: library.id + part }
      },
    },
  }
}
