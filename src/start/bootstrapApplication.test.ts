/*
 * Runs the whole start against a fake shell and the real failure page, and checks what the
 * customer sees when parts of it fail or come late. A helper builds the page, installs the shell
 * and awaits the bootstrap, with loaders that succeed unless a test replaces them. The tests then
 * read the document: an alert means the failure page is up, and the splash element is there only
 * while that page is not.
 */
import { eventually } from '@testing/eventually'
import { createFakeInAppBrowser, installFakeShell } from '@testing/installFakeShell'
import { runInNewContext } from 'node:vm'
import { IDBFactory } from 'fake-indexeddb'
import { expect, onTestFinished, test, vi } from 'vitest'
import { getLocationOrigin } from '@/kernel/environment/environment'
import { createHttpStandIn } from '@/platform/browser/httpStandIn'
import { createSystemBarsStandIn } from '@/platform/browser/screenStandIns'
import type { SuppliedPlugins } from '@/platform/shellPlugins'
import { renderStartFailureScript } from '../../build/start-page/pageScripts'
import { bootstrapApplication, type ApplicationLoaders } from './bootstrapApplication'

async function start(loaders: Partial<ApplicationLoaders<string>>, plugins: SuppliedPlugins = {}) {
  document.body.innerHTML = '<div id="app"></div><div id="splash"></div>'
  // The script gets the test's own `window`, so the `__startFailure` it sets there is the one that
  // the bootstrap calls.
  runInNewContext(renderStartFailureScript(process.cwd()), { window, document, localStorage, location, navigator })
  // A new factory for each start, so no database is carried over from an earlier test.
  vi.stubGlobal('indexedDB', new IDBFactory())
  // Keeps the log quiet and lets a test assert on what was reported as an error.
  for (const level of ['info', 'error'] as const) vi.spyOn(console, level).mockReturnValue()
  installFakeShell({
    beforeStart: true,
    settings: { MIRK_BACKUP: 'false' },
    plugins: { inAppBrowser: createFakeInAppBrowser(), systemBars: createSystemBarsStandIn(), ...plugins },
  })
  await bootstrapApplication({
    // Answers with the origin as it is at the moment of the call, which shows whether the prefetch
    // ran too early.
    loadBootPrefetch: async () => ({ bootPrefetch: async () => getLocationOrigin() }),
    loadMain: async () => ({ startApp: async () => {} }),
    ...loaders,
  })
}

const failure = () => Promise.reject(new Error('failed'))
const shownFailure = () => document.querySelector('[role="alert"]')?.textContent

test('the application gets the pending prefetch, made once the origin is settled', async () => {
  // Only the theme class may change: the stored LIGHT replaces the dark one, and 'other' stays.
  document.documentElement.className = 'other app__theme--dark'
  localStorage.setItem('theme', 'LIGHT')
  let prefetched: string | undefined
  await start({
    loadMain: async () => ({ startApp: async (options) => (prefetched = await options.prefetchProducer) }),
  })

  expect(prefetched).toBe('https://api.test')
  expect(document.documentElement.className).toBe('other app__theme--light')
  expect(shownFailure()).toBeUndefined()
})

test.each([
  { why: 'a required plugin is missing', loaders: {}, plugins: { http: null } },
  { why: 'the modules do not load', loaders: { loadMain: failure, loadBootPrefetch: failure } },
])('the splash gives way to a message and a reload button when $why', async ({ loaders, plugins }) => {
  // The button really calls `location.reload`, so it is stubbed before the page is shown.
  const reload = vi.spyOn(location, 'reload').mockReturnValue()
  await start(loaders, plugins)
  expect(document.getElementById('splash')).toBeNull()
  expect(shownFailure()).toContain('A technical error has occurred')

  document.querySelector('button')?.click()
  expect(reload).toHaveBeenCalledOnce()
})

test("a failed start is told in the customer's language", async () => {
  localStorage.setItem('lang', 'de_DE')
  await start({}, { http: null })
  // Removed before the assertion, so that a failure there does not leave German to later tests.
  localStorage.removeItem('lang')
  expect(shownFailure()).toContain('technischer Fehler')
})

test('a shell that is late is told of, and gets in when it answers', async () => {
  // Only timeouts are faked; the other timers keep running for real.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  const startApp = vi.fn(async () => {})
  // Only the stand-ins, which earlier tests have installed, are ready at once.
  Reflect.deleteProperty(document, 'addEventListener')
  const lifecycle = { platformId: 'android', version: '3.1.0' }
  const shell = { lifecycle, http: createHttpStandIn(), links: { subscribe() {} } }
  // Not awaited, because the start stays pending until `deviceready` is dispatched below.
  const starting = start({ loadMain: async () => ({ startApp }) }, shell)

  await vi.advanceTimersByTimeAsync(15_000)
  expect(shownFailure()).toContain('A technical error has occurred')
  document.dispatchEvent(new Event('deviceready'))
  // Hiding the failure page puts the removed splash back, so the start goes on as if the shell had
  // been on time.
  await eventually(() => expect(document.getElementById('splash')).not.toBeNull())
  expect(shownFailure()).toBeUndefined()
  await starting
  expect(startApp).toHaveBeenCalledOnce()
})

test("the application's own error screen is not covered", async () => {
  // A rejected `startApp` is logged by the bootstrap and does not reach the branch that shows the
  // failure page.
  await start({ loadMain: async () => ({ startApp: failure }) })
  expect(shownFailure()).toBeUndefined()
  expect(console.error).toHaveBeenCalledWith(new Error('failed'))
})
