import type { Rolldown } from 'vite'

/**
 * The three stages of the start, each one file with all that it imports. Left to itself the bundler cuts them into
 * a hundred small files, one for every set of pages that shares a module.
 */
export const startChunks: Rolldown.CodeSplittingGroup[] = [
  { name: 'early', test: /src[\\/]start[\\/]bootstrapApplication\.ts$/, priority: 3 },
  { name: 'boot', test: /src[\\/]stores[\\/]boot[\\/]bootPrefetch\.ts$/, priority: 2 },
  { name: 'app', test: /src[\\/]shell[\\/]start[\\/]startApp\.ts$/, priority: 1 },
]
