/*
 * Configures how the application is built: its plugins, import aliases and output. The test
 * configuration merges its own settings into this one, so a change to a plugin or an alias affects
 * the tests as well.
 */
import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import { defineConfig } from 'vite'
import { buildValuesPlugin } from './build/buildValuesPlugin.ts'
import { chunkMapPlugin } from './build/chunks/chunkMapPlugin.ts'
import { chunkNeedsPlugin } from './build/chunks/chunkNeedsPlugin.ts'
import { chunksPlugin } from './build/chunks/chunksPlugin.ts'
import { leanLibrariesPlugin } from './build/chunks/leanLibrariesPlugin.ts'
import { enumsPlugin } from './build/enums/enumsPlugin.ts'
import { fileNames, modulePreload } from './build/lazyFiles.ts'
import { flagsPlugin } from './build/flags/flagsPlugin.ts'
import { iconsPlugin } from './build/icons/iconsPlugin.ts'
import { licensesPlugin } from './build/licenses/licensesPlugin.ts'
import { minify, TARGET } from './build/minify.ts'
import { outputFolders } from './build/outputFolders.ts'
import { compileAheadPlugin } from './build/start-page/compileAheadPlugin.ts'
import { startPagePlugin } from './build/start-page/startPagePlugin.ts'
import { textKeysPlugin } from './build/texts/textKeysPlugin.ts'

/**
 * Resolves against this file instead of the working directory, so the paths hold wherever the
 * command is started.
 */
const folder = (name: string) => fileURLToPath(new URL(name, import.meta.url))
/**
 * Created once because the same instance is registered as a plugin and handed to
 * `chunkNeedsPlugin`.
 */
const textKeys = textKeysPlugin()

/**
 * The relative base lets the built files be served from any path. The output folder is emptied at
 * each build, so nothing else should be kept there.
 */
export default defineConfig({
  base: './',
  plugins: [
    vue({ features: { optionsAPI: false } }),
    enumsPlugin(folder('src')),
    iconsPlugin(),
    flagsPlugin(),
    buildValuesPlugin(),
    startPagePlugin(folder('.')),
    textKeys,
    leanLibrariesPlugin(),
    chunksPlugin(),
    chunkNeedsPlugin(textKeys),
    chunkMapPlugin(folder('.')),
    compileAheadPlugin(),
    licensesPlugin(),
  ],
  resolve: {
    alias: { '@': folder('src'), '@backend': folder('backend'), '@testing': folder('testing') },
  },
  build: {
    target: TARGET,
    outDir: outputFolders.app,
    emptyOutDir: true,
    modulePreload,
    rolldownOptions: { output: { minify, ...fileNames } },
  },
})
