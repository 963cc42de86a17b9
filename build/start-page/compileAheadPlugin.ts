import type { Plugin } from 'vite'
import { startChunks } from '../chunks/startChunks.ts'

const HINT = '//# allFunctionsCalledOnLoad\n'

/**
 * The engine compiles a function at its first call, on the thread that draws, and a start makes thousands of first
 * calls. This hint has the start's files compiled on another thread while they load. Older web views ignore it.
 */
export function compileAheadPlugin(): Plugin {
  return {
    name: 'mirk:compile-ahead',
    apply: 'build',
    generateBundle: {
      // The hint must be the first line, and the bundler adds lines of its own until the very end.
      order: 'post',
      handler(_options, bundle) {
        for (const file of Object.values(bundle))
          if (file.type === 'chunk' && startChunks.some(({ name }) => name === file.name)) file.code = HINT + file.code
      },
    },
  }
}
