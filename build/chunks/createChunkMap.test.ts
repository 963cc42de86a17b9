// @vitest-environment node
import { build } from 'vite'
import { expect, test } from 'vitest'
import type { ChunkMap } from '../../src/devtools/build/chunks/chunkMap'
import { fileNames } from '../lazyFiles'
import { createChunkMap } from './createChunkMap'

/**
 * Only the two pages import button, and app loads both on demand, so button becomes a shared chunk
 * of its own.
 */
const SOURCES: Record<string, string> = {
  '/home/me/app.ts': `globalThis.open = () => [import('/home/me/PageOne.vue'), import('/home/me/PageTwo.vue')]`,
  '/home/me/PageOne.vue': `import { button } from '/home/me/button.ts'; globalThis.one = button`,
  '/home/me/PageTwo.vue': `import { button } from '/home/me/button.ts'; globalThis.two = button`,
  '/home/me/button.ts': `export const button = () => globalThis.button`,
}

test('the map names a file that is called by its hash, and what brings it, but no folder of the build machine', async () => {
  let map: ChunkMap | undefined
  await build({
    logLevel: 'silent',
    configFile: false,
    plugins: [
      {
        name: 'probe',
        enforce: 'pre',
        // Keeps the absolute paths as ids, so the map is built from names that hold a folder.
        resolveId: (id) => id,
        load: (id) => SOURCES[id],
        generateBundle(_options, bundle) {
          // The plugin context, which knows what loads each module, is at hand only inside the
          // hook, hence the outer variable.
          map = createChunkMap(bundle, (id) => this.getModuleInfo(id)?.dynamicImporters ?? [], 'abcdef12')
        },
      },
    ],
    build: { write: false, rolldownOptions: { input: '/home/me/app.ts', output: fileNames } },
  })

  const findChunk = (name: string) => map?.chunks.find(({ base }) => base === name)
  expect(map).toMatchObject({ version: 1, gitCommit: 'abcdef12' })
  // Nothing loads button through `import()`, so it has static owners only, in sorted order.
  expect(findChunk('button')).toEqual({
    file: expect.stringMatching(/^assets\/[\w-]{7}\.js$/),
    base: 'button',
    staticOwners: ['PageOne', 'PageTwo'],
    dynamicOwners: [],
  })
  expect(findChunk('PageOne')).toMatchObject({ staticOwners: [], dynamicOwners: ['app'] })
  // Every source id begins with `/home`, so a full path in any field of the map would show here.
  expect(JSON.stringify(map)).not.toContain('/home')
})
