import { existsSync } from 'node:fs'
import { defineConfig, mergeConfig, type Plugin } from 'vitest/config'
import viteConfig from './vite.config.ts'

const isPlainSource = (id: string) => id.endsWith('.ts') && existsSync(id)

/**
 * The cache knows a module by its own text. A component also depends on the types of its props, and a virtual module
 * on whatever its plugin reads, so these would go stale in it.
 */
const cachePlainSourcesOnly: Plugin = {
  name: 'cache-plain-sources-only',
  configureVitest({ experimental_defineCacheKeyGenerator }) {
    experimental_defineCacheKeyGenerator(({ id }) => (isPlainSource(id) ? undefined : false))
  },
}

export default mergeConfig(
  viteConfig,
  defineConfig({
    plugins: [cachePlainSourcesOnly],
    test: {
      include: ['{src,backend,build,scripts,testing}/**/*.test.ts'],
      environment: './testing/domEnvironment.ts',
      // A context for each file is much cheaper than a process. Threads will not do: they cannot change the time zone.
      pool: 'vmForks',
      // Contexts are not freed, so a worker is replaced before it grows slow.
      vmMemoryLimit: '1GB',
      experimental: { fsModuleCache: true },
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
