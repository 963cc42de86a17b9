import { loadEnv, type Plugin } from 'vite'
import { CHUNK_MAP_PATH } from '../../src/devtools/build/chunks/chunkMap.ts'
import { isAppBuild } from '../isAppBuild.ts'
import { findCommit } from '../start-page/findCommit.ts'
import { createChunkMap } from './createChunkMap.ts'

/** Puts the chunk map beside the static files, for the developer tools. The dev server has no chunks, and no map. */
export function chunkMapPlugin(root: string): Plugin {
  let gitCommit: string

  return {
    name: 'mirk:chunk-map',
    apply: (config, { command }) => command === 'build' && isAppBuild(config),

    config: () => ({ define: { 'import.meta.env.UI_APP_CHUNK_MAP': JSON.stringify(CHUNK_MAP_PATH) } }),

    configResolved({ mode }) {
      gitCommit = findCommit(loadEnv(mode, root, 'MIRK_'), root)
    },

    generateBundle: {
      order: 'post',
      handler(_options, bundle) {
        const loadersOf = (id: string) => this.getModuleInfo(id)?.dynamicImporters ?? []
        const source = JSON.stringify(createChunkMap(bundle, loadersOf, gitCommit))
        this.emitFile({ type: 'asset', fileName: CHUNK_MAP_PATH, source })
      },
    },
  }
}
