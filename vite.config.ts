import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import { defineConfig } from 'vite'
import { buildValuesPlugin } from './build/buildValuesPlugin'
import { chunkMapPlugin } from './build/chunks/chunkMapPlugin'
import { chunkNeedsPlugin } from './build/chunks/chunkNeedsPlugin'
import { chunksPlugin } from './build/chunks/chunksPlugin'
import { enumsPlugin } from './build/enums/enumsPlugin'
import { fileNames, modulePreload } from './build/lazyFiles'
import { flagsPlugin } from './build/flags/flagsPlugin'
import { iconsPlugin } from './build/icons/iconsPlugin'
import { minify, TARGET } from './build/minify'
import { outputFolders } from './build/outputFolders'
import { compileAheadPlugin } from './build/start-page/compileAheadPlugin'
import { startPagePlugin } from './build/start-page/startPagePlugin'
import { textKeysPlugin } from './build/texts/textKeysPlugin'

const folder = (name: string) => fileURLToPath(new URL(name, import.meta.url))
const textKeys = textKeysPlugin()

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
    chunksPlugin(),
    chunkNeedsPlugin(textKeys),
    chunkMapPlugin(folder('.')),
    compileAheadPlugin(),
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
