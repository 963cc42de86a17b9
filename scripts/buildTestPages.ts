// Each folder of e2e/pages is a page of its own, built apart so that nothing of it can reach the app's bundle.
import { existsSync, mkdirSync, readdirSync, rmSync } from 'node:fs'
import { join, resolve } from 'node:path'
import { build } from 'vite'
import { outputFolders } from '../build/outputFolders'

const PAGES_FOLDER = 'e2e/pages'

rmSync(outputFolders.testPages, { recursive: true, force: true })
mkdirSync(outputFolders.testPages, { recursive: true })

for (const name of existsSync(PAGES_FOLDER) ? readdirSync(PAGES_FOLDER) : []) {
  const root = resolve(PAGES_FOLDER, name)
  if (!existsSync(join(root, 'index.html'))) continue
  await build({
    configFile: resolve('vite.config.ts'),
    root,
    logLevel: 'error',
    build: { outDir: join(outputFolders.testPages, name), minify: false, reportCompressedSize: false },
  })
}
