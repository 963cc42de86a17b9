import type { Plugin, Rolldown } from 'vite'
import { type Chunk, chunksFor, chunksOf } from '../chunks/chunkGraph.ts'
import { START_MODULES, START_TEXT_MODULES } from '../chunks/startChunks.ts'
import { isAppBuild } from '../isAppBuild.ts'
import { findKeys, readKnownKeys } from './textKeys.ts'

const LIST_MODULE = /virtual:(start|later)-text-keys$/
// They stand in for the lists until the chunks are cut.
const START_MARK = '__START_TEXT_KEYS__'
const LATER_MARK = '__LATER_TEXT_KEYS__'

const asCode = (keys: Iterable<string>) => {
  const sorted = [...new Set(keys)].sort()
  return sorted.length > 0 ? `"${sorted.join(' ')}".split(" ")` : '[]'
}

export interface TextKeysPlugin extends Plugin {
  /** Makes the test for a chunk that names a key whose text does not come with the start. */
  testForLaterKeys(bundle: Rolldown.OutputBundle): (chunk: Chunk) => boolean
}

/**
 * Collects the translation keys from the code, in two lists: those of the start's own chunks, and the rest.
 * Where nothing is cut into chunks (the dev server, unit tests, test pages), the start's list holds every key.
 */
export function textKeysPlugin(): TextKeysPlugin {
  let isSplit = false
  let knownKeys: ReadonlySet<string> | undefined
  const getKnownKeys = () => (knownKeys ??= readKnownKeys())
  const keysByFile = new Map<string, string[]>()
  const keysOf = (chunk: Chunk) => keysByFile.get(chunk.preliminaryFileName) ?? []
  const findStartKeys = (bundle: Rolldown.OutputBundle) =>
    new Set(chunksFor(bundle, [...START_MODULES, ...START_TEXT_MODULES]).flatMap(keysOf))

  return {
    name: 'mirk:text-keys',

    config(config, { command }) {
      isSplit = command === 'build' && isAppBuild(config)
    },

    resolveId: { filter: { id: LIST_MODULE }, handler: (id) => `\0${id}` },

    load: {
      filter: { id: LIST_MODULE },
      handler(id) {
        const isStart = id.includes('start')
        if (isSplit) return `export default ${isStart ? START_MARK : LATER_MARK}`
        return `export default ${asCode(isStart ? getKnownKeys() : [])}`
      },
    },

    renderChunk(code, { fileName }) {
      if (isSplit) keysByFile.set(fileName, findKeys(code, getKnownKeys()))
    },

    // The lists are written after the files have got their names, which must change with them.
    augmentChunkHash: ({ moduleIds }) =>
      moduleIds.some((id) => LIST_MODULE.test(id)) ? [...keysByFile.values()].map(String).sort().join() : undefined,

    generateBundle(_options, bundle) {
      if (!isSplit) return
      const startKeys = findStartKeys(bundle)
      const laterKeys = [...keysByFile.values()].flat().filter((key) => !startKeys.has(key))
      for (const chunk of chunksOf(bundle).filter(({ moduleIds }) => moduleIds.some((id) => LIST_MODULE.test(id))))
        chunk.code = chunk.code.replace(START_MARK, asCode(startKeys)).replace(LATER_MARK, asCode(laterKeys))
    },

    testForLaterKeys(bundle) {
      const startKeys = findStartKeys(bundle)
      return (chunk) => keysOf(chunk).some((key) => !startKeys.has(key))
    },
  }
}
