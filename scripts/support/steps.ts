import type { Step } from './runSteps'

const script = (path: string) => ['--import', 'tsx', `scripts/${path}`]

/** What both the quick check and the full test run. */
export const sourceSteps: Step[] = [
  { name: 'format', node: ['node_modules/oxfmt/bin/oxfmt', '--check'] },
  { name: 'lint', node: ['node_modules/oxlint/bin/oxlint'] },
  { name: 'texts and raw HTML', node: script('checks/checkSources.ts') },
  { name: 'query types', node: script('checks/checkQueryTypes.ts') },
  { name: 'unreached code', node: script('checks/reach/checkReach.ts') },
]

export const quickTypes: Step = {
  name: 'types outside of components',
  node: ['node_modules/ts7/bin/tsc', '-p', 'tsconfig.quick.json'],
}

export const changedComponents: Step = {
  name: 'types of changed components',
  node: script('checks/checkChangedComponents.ts'),
}

export const vueTypes = (config: string) => [
  '--max-old-space-size=8192',
  'node_modules/vue-tsc/bin/vue-tsc.js',
  '-p',
  config,
]

export const fullTypes: Step = { name: 'types', node: vueTypes('tsconfig.json') }

export const unitTests: Step = {
  name: 'unit tests',
  node: ['node_modules/vitest/vitest.mjs', 'run', '--reporter=dot'],
}

export const buildApp: Step = {
  name: 'build',
  node: ['node_modules/vite/bin/vite.js', 'build', '--logLevel', 'warn'],
  env: { STRICT_BUDGETS: '1' },
}

/** Vue warns only in a development build. */
export const WITH_WARNINGS = { NODE_ENV: 'development' }

export const buildTestPages: Step = { name: 'test pages', node: script('buildTestPages.ts'), env: WITH_WARNINGS }

export const installBrowser: Step = { name: 'browser', node: script('installChromium.ts') }

export const PLAYWRIGHT = 'node_modules/@playwright/test/cli.js'

/** A broken file is heard of at once, and the journeys begin sooner: Playwright keeps what it has compiled. */
export const journeyFiles: Step = { name: 'journey files', node: [PLAYWRIGHT, 'test', '--list'] }

export const journeys: Step = {
  name: 'journeys',
  node: [PLAYWRIGHT, 'test', '--reporter=dot'],
  needs: [buildApp, buildTestPages, installBrowser],
  // Side by side they starve each other: it takes as long, but a broken unit test is heard of ten minutes later.
  after: [unitTests, fullTypes],
}
