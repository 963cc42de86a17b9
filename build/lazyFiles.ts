import type { ModulePreloadOptions, Rolldown } from 'vite'

/**
 * The first script lists the files that lazy pages need, hundreds in all, so names cost start-up time. Only a chunk
 * that is imported by name keeps it, for error reports; shared chunks and style sheets go by their hash. The bundler takes
 * no hash that is shorter.
 */
export const fileNames = {
  chunkFileNames: ({ isDynamicEntry }) => (isDynamicEntry ? 'assets/[name]-[hash:7].js' : 'assets/[hash:7].js'),
  assetFileNames: ({ names }) => (names[0]?.endsWith('.css') ? 'assets/[hash].css' : 'assets/[name]-[hash][extname]'),
} satisfies Rolldown.OutputOptions

/**
 * Only the page preloads scripts. A lazy chunk names its own imports, which lie on the phone; listing them ahead of time
 * as well would add 5 kB to the first script.
 */
export const modulePreload: ModulePreloadOptions = {
  polyfill: false,
  resolveDependencies: (_file, imports, { hostType }) => (hostType === 'html' ? imports : []),
}
