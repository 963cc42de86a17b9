import { defineConfig } from '@playwright/test'
import { outputFolders } from './build/outputFolders'
import { launchOptions, phone } from './e2e/support/chromium'

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.e2e.ts',
  outputDir: outputFolders.testResults,
  fullyParallel: true,
  workers: '100%',
  forbidOnly: Boolean(process.env.CI),
  // A journey that passes only on its second run is reported as flaky.
  retries: 1,
  reporter: 'list',
  // Generous, for a slow or busy machine.
  timeout: 90_000,
  expect: { timeout: 20_000 },
  use: { ...phone, launchOptions, actionTimeout: 20_000, screenshot: 'only-on-failure' },
})
