import { defineConfig, mergeConfig } from 'vitest/config'
import viteConfig from './vite.config'

export default mergeConfig(
  viteConfig,
  defineConfig({
    test: {
      include: ['{src,backend,build,scripts,testing}/**/*.test.ts'],
      environment: './testing/domEnvironment.ts',
      restoreMocks: true,
      unstubGlobals: true,
      // Many tests talk to a real server while the browsers take the other processors.
      retry: process.env.CI ? 1 : 0,
      testTimeout: 30_000,
      hookTimeout: 30_000,
    },
  }),
)
