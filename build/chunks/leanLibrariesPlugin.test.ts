// @vitest-environment node
import { build, type Rolldown } from 'vite'
import { expect, test } from 'vitest'
import { leanLibrariesPlugin } from './leanLibrariesPlugin'

/**
 * The start and the page use different functions of the same library, one of them under an alias,
 * which the rewritten import must keep.
 */
const SOURCES: Record<string, string> = {
  start: `import { useEventListener } from '@vueuse/core'; useEventListener('tap', () => import('page'))`,
  page: `import { until as wait, whenever } from '@vueuse/core'; whenever(globalThis.page, wait)`,
}

test('what a lazy page uses of VueUse does not load with the start', async () => {
  const { output } = (await build({
    logLevel: 'silent',
    configFile: false,
    plugins: [
      { name: 'sources', resolveId: (id) => (id in SOURCES ? id : null), load: (id) => SOURCES[id] },
      leanLibrariesPlugin(),
    ],
    build: { write: false, minify: false, rolldownOptions: { input: 'start', external: ['vue'] } },
  })) as Rolldown.RolldownOutput

  const [start, page] = ['start', 'page'].map((name) =>
    output.find((file) => file.type === 'chunk' && file.name === name),
  )
  // The `s` flag lets the dot cross line breaks, so the lookahead searches the whole chunk for
  // `createUntil`. Function names can be matched because the build does not minify.
  expect(start).toMatchObject({ code: expect.stringMatching(/^(?!.*createUntil).*function useEventListener/s) })
  expect(page).toMatchObject({ code: expect.stringMatching(/createUntil.*function whenever/s) })
})
