import { availableParallelism } from 'node:os'
import { defineConfig, mergeConfig } from 'vitest/config'
import { LongestFirst } from './testing/runner/longestFirst.ts'
import viteConfig from './vite.config.ts'

export default mergeConfig(
  viteConfig,
  defineConfig({
    test: {
      include: ['{src,backend,build,scripts,testing}/**/*.test.ts'],
      environment: './testing/domEnvironment.ts',
      // A context for each file is much cheaper than a process. Threads will not do: they cannot change the time zone.
      pool: 'vmForks',
      // A single worker would run all files in one context.
      maxWorkers: Math.max(2, availableParallelism()),
      // Contexts are not freed, so a worker is replaced before it grows slow.
      vmMemoryLimit: '1GB',
      execArgv: ['--import', new URL('./testing/runner/rememberModules.mjs', import.meta.url).href],
      // Each context loads its libraries afresh, and these two consist of 770 files. Bundled, they are one each.
      deps: { optimizer: { client: { enabled: true, include: ['lodash-es', 'graphql'] } } },
      sequence: { sequencer: LongestFirst },
      silent: 'passed-only',
      restoreMocks: true,
      unstubGlobals: true,
      // Many tests talk to a real server while the browsers take the other processors.
      retry: process.env.CI ? 1 : 0,
      testTimeout: 30_000,
      hookTimeout: 30_000,
    },
  }),
)
