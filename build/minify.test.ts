// @vitest-environment node
import { runInNewContext } from 'node:vm'
import { build } from 'vite'
import { expect, test } from 'vitest'
import { minify } from './minify'

/**
 * The helper calls itself and depends on a value known only at run time, so its result cannot be
 * worked out during the build.
 */
const SOURCE = `
  class SomeLongError extends Error {}
  function someLongHelper(code) { return code ? someLongHelper(code - 1) : new SomeLongError() }
  globalThis.errorName = someLongHelper(globalThis.depth).constructor.name
`

test('the build keeps the names of classes and shortens those of functions', async () => {
  const result = await build({
    logLevel: 'silent',
    configFile: false,
    plugins: [
      {
        name: 'probe',
        resolveId: (id) => (id === 'probe' ? id : undefined),
        load: (id) => (id === 'probe' ? SOURCE : undefined),
      },
    ],
    build: { write: false, rolldownOptions: { input: 'probe', output: { minify } } },
  })
  // `build` can also return an array or a watcher. The code is then blank, and the check of the
  // error name fails.
  const code = 'output' in result ? result.output[0].code : ''

  // This object becomes the script's global. It has no `depth`, so the helper returns the error at
  // its first call.
  const page: { errorName?: string } = {}
  runInNewContext(code, page)
  expect(page.errorName).toBe('SomeLongError')
  expect(code).not.toContain('someLongHelper')
})
