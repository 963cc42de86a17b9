import { resolve } from 'node:path'

const root = resolve(import.meta.dirname, '..')
const { BUILD_DIR } = process.env

/** Where builds and journeys write. With BUILD_DIR set it all goes there, so that several runs can go side by side. */
export const outputFolders = {
  app: resolve(root, BUILD_DIR ?? '.', 'dist'),
  testPages: resolve(root, BUILD_DIR ?? '.cache', 'pages'),
  testResults: resolve(root, BUILD_DIR ?? '.', 'test-results'),
}
