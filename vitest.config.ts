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
      testTimeout: 30_000,
      hookTimeout: 30_000,
    },
  }),
)
