import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import { defineConfig } from 'vite'
import { enumsPlugin } from './build/enums/enumsPlugin'
import { fileNames, modulePreload } from './build/lazyFiles'
import { flagsPlugin } from './build/flags/flagsPlugin'
import { iconsPlugin } from './build/icons/iconsPlugin'
import { minify, TARGET } from './build/minify'
import { outputFolders } from './build/outputFolders'
import { pageChunks } from './build/pageChunks'
import { compileAheadPlugin } from './build/start-page/compileAheadPlugin'
import { startChunks } from './build/start-page/startChunks'
import { startPagePlugin } from './build/start-page/startPagePlugin'

const folder = (name: string) => fileURLToPath(new URL(name, import.meta.url))

export default defineConfig({
  base: './',
  plugins: [
    vue({ features: { optionsAPI: false } }),
    enumsPlugin(folder('src')),
    iconsPlugin(),
    flagsPlugin(),
    startPagePlugin(folder('.')),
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
    rolldownOptions: {
      output: { minify, ...fileNames, codeSplitting: { groups: [...startChunks, ...pageChunks] } },
    },
  },
})
