import { test as base, expect } from '@playwright/test'
import type { SuppliedPlugins } from '@/platform/shellPlugins'
import { type Backend, startBackend } from '@backend/startBackend'
import { outputFolders } from '../../build/outputFolders'
import { createLoginPage, enableTestLocators, type LoginPage } from './loginPage'
import { lookBeforeSpending } from './lookBeforeSpending'
import { supplyLaunchedKeyStore } from './supplyLaunchedKeyStore'
import { watchForProblems } from './watchForProblems'

interface Fixtures {
  /** With `test.use({ isFirstLaunch: true })` the app has never been started on this phone. */
  isFirstLaunch: boolean
  /** The worker's own back end, fresh for each test. */
  backend: Backend
  /** Gives the browser a customer's session, by default the demo customer's. Call it before opening a page. */
  logIn(username?: string): Promise<void>
  /** The login page, for journeys that go through the form. It switches the test locators on. */
  loginPage: LoginPage
  /**
   * Puts fake plugins of the shell into every page opened from now on; the rest keep their stand-ins.
   * `create` runs in the page, so it sees only its argument.
   */
  supplyPlugins<Argument = undefined>(
    create: (argument: Argument) => SuppliedPlugins,
    argument?: Argument,
  ): Promise<void>
  /** Lets problems that match pass. Any other fails the test when it ends. */
  allowProblems(...patterns: RegExp[]): void
}

/** The app catches what escapes a component, so in the production bundle only its remote log tells of it. */
function getLoggedDefects(backend: Backend): string[] {
  const records = backend.inputsOf('doSaveLog').map((record) => JSON.stringify(record))
  return records.filter((record) => record.includes('[UI COMPONENT ERROR]'))
}

export const test = base.extend<Fixtures, { workerBackend: Backend }>({
  workerBackend: [
    // oxlint-disable-next-line no-empty-pattern -- Playwright reads a fixture's needs from this pattern
    async ({}, use) => {
      const backend = await startBackend({ distDir: outputFolders.app, pagesDir: outputFolders.testPages })
      await use(backend)
      await backend.close()
    },
    { scope: 'worker' },
  ],

  isFirstLaunch: [false, { option: true }],

  async context({ context, isFirstLaunch }, use) {
    if (!isFirstLaunch) await context.addInitScript(supplyLaunchedKeyStore)
    await use(context)
  },

  async page({ context, page }, use) {
    await lookBeforeSpending(context, page)
    await use(page)
  },

  async backend({ workerBackend }, use) {
    workerBackend.reset()
    await use(workerBackend)
  },

  async baseURL({ backend }, use) {
    await use(backend.origin)
  },

  async logIn({ backend, context }, use) {
    await use((username) => context.addCookies([{ ...backend.createSession(username), url: backend.origin }]))
  },

  async loginPage({ context, page }, use) {
    await context.addInitScript(enableTestLocators)
    await use(createLoginPage(page))
  },

  async supplyPlugins({ context }, use) {
    await use(async (create, argument) => {
      const plugins = `(${create})(${JSON.stringify(argument)})`
      await context.addInitScript(`globalThis.NativePlugins = { ...globalThis.NativePlugins, ...${plugins} }`)
    })
  },

  allowProblems: [
    async ({ backend, context }, use) => {
      const pageProblems = await watchForProblems(context)
      const allowed: RegExp[] = []
      await use((...patterns) => void allowed.push(...patterns))
      const problems = [...pageProblems, ...backend.problems(), ...getLoggedDefects(backend)]
      expect(problems.filter((problem) => !allowed.some((pattern) => pattern.test(problem)))).toEqual([])
    },
    { auto: true },
  ],
})

export { expect }
