/*
 * Runs the scripts that surround the start of the page as text in a bare VM context, and checks
 * what they leave behind. Apart from the check of refused settings, a test hands in just the
 * globals that the script may see, then looks at the fake window, the document or the messages
 * sent. The head script is cut out of index.html, and the others come from their renderers.
 */
import { readFileSync } from 'node:fs'
import { runInNewContext } from 'node:vm'
import { IDBFactory } from 'fake-indexeddb'
import { expect, onTestFinished, test, vi } from 'vitest'
import { findDepositResult } from '@/payments/provider/depositResult'
import type { PaymentsDepositStatus } from '@/payments/core/paymentsEnums'
import { requestResult } from '@/platform/indexedDb'
import type { NativeAppConfig } from '@/platform/nativeAppConfig'
import { renderOldDeviceScript, renderStartFailureScript } from './pageScripts'
import { readStartupSettings, renderStartupConfig } from './startupConfig'

test("without settings the record points at the page's origin, and reading domains creates no database", async () => {
  const window: { NativeApp?: { config: NativeAppConfig } } = {}
  const indexedDB = new IDBFactory()
  runInNewContext(renderStartupConfig({}), { window, indexedDB, location: { origin: 'https://page.test' } })

  expect(window.NativeApp?.config).toMatchObject({ apiDefaultOrigin: 'https://page.test', apkVersion: '0' })
  await expect(window.NativeApp?.config.activeDomain()).rejects.toBeDefined()
  // An open without a version creates a missing database at 1. Had the rejected read left one
  // behind, this would find its version 2.
  expect((await requestResult(indexedDB.open('lc'))).version).toBe(1)
})

// Each row breaks one rule: an unlisted environment, an origin without a scheme, an origin with a
// path, a flag that is neither true nor false, and a count that is not all digits.
test.each([
  ['MIRK_ENV', 'staging'],
  ['MIRK_API_ORIGIN', 'api.example.com'],
  ['MIRK_API_ORIGIN', 'https://example.com/gateway'],
  ['MIRK_BACKUP', 'yes'],
  ['MIRK_BUILD_COUNT', '1.5'],
])('%s="%s" stops the build', (name, value) => {
  expect(() => readStartupSettings({ [name]: value })).toThrow(`${name} must be`)
})

/**
 * Finds the first script tag without attributes. Should there be none, the text is empty, and the
 * cases that expect an effect fail.
 */
const headScript = /<script>(.*?)<\/script>/s.exec(readFileSync('index.html', 'utf8'))?.[1] ?? ''

test.each([
  { android: '6.0.1', isModern: true, isTold: true },
  { android: '8.1.0', isModern: true, isTold: false },
  { android: '8.1.0', isModern: false, isTold: true },
])('Android $android, web view modern: $isModern, gets the old-device notice: $isTold', (phone) => {
  const document = new DOMParser().parseFromString('<html><head></head><body></body></html>', 'text/html')
  const window: Record<string, unknown> = { NativePlugins: { device: { version: phone.android } } }
  // A window that is its own top is not framed. The test of framed pages gives another object
  // here.
  window.top = window
  // An empty Object in the context hides the built-in one with its static methods, which is how
  // the third row poses as an old engine.
  runInNewContext(headScript, { window, document, localStorage, console, ...(!phone.isModern && { Object: {} }) })

  document.dispatchEvent(new Event('deviceready'))
  expect(document.querySelector('script[src="scripts/old-device.js"]') !== null).toBe(phone.isTold)
})

const RESULT_PAGES: Record<PaymentsDepositStatus, string> = {
  success: '/#/depositok2',
  process: '/depositprocess',
  fail: '/#/depositfail?from=bank',
}

test.each([
  ...Object.entries(RESULT_PAGES).map(([status, path]) => ({ path, status, isEnd: true })),
  { path: '/#/game-exit?url=/live', isEnd: true },
  { path: '/#/deposits/depcard', isEnd: false },
])('a frame that reaches $path tells the application around it $status, and is at its end: $isEnd', (end) => {
  const postMessage = vi.fn()
  const window = { top: {}, parent: { postMessage }, __isFramedEnd: undefined }
  runInNewContext(headScript, {
    window,
    document,
    localStorage,
    console,
    location: { href: `https://mirk.test${end.path}` },
  })

  expect(window.__isFramedEnd).toBe(end.isEnd)
  // The posted path goes through the application's own parser, so the sender and the receiver are
  // checked against each other.
  const told = postMessage.mock.calls.map(([message]) => findDepositResult(message.payload.path))
  // A row without a status must post nothing, not even the game exit, which is an end as well.
  expect(told).toEqual('status' in end ? [end.status] : [])
})

test('the old-device notice speaks the stored language and can be closed once the app has rendered', () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  document.body.innerHTML = '<div id="app"></div>'
  // There is no dictionary for ru_KZ, so the Russian heading below also shows that the locale was
  // resolved to ru_RU.
  localStorage.setItem('lang', 'ru_KZ')
  const hide = vi.fn()
  const window = { NativePlugins: { splash: { hide } } }
  runInNewContext(renderOldDeviceScript(process.cwd()), { window, document, localStorage, setTimeout, console })

  const closeButton = document.getElementById('button__close')
  expect(document.querySelector('h1')?.textContent).toBe('Обновите Android')
  expect(hide).toHaveBeenCalledOnce()
  // The app's root is still empty after 900 ms, so the button must not show yet. It may appear
  // only once the root has a child.
  vi.advanceTimersByTime(900)
  expect(closeButton?.style.visibility).toBe('')

  document.getElementById('app')?.append(document.createElement('div'))
  vi.advanceTimersByTime(300)
  expect(closeButton?.style.visibility).toBe('visible')
  closeButton?.click()
  expect(document.querySelector('h1')).toBeNull()
})

test.each([
  { hasEntryRun: true, isTold: false },
  { hasEntryRun: false, isTold: true },
])('a page whose entry script has run: $hasEntryRun, tells of a failed start: $isTold', ({ hasEntryRun, isTold }) => {
  const page = new DOMParser().parseFromString('<html><body><div id="splash"></div></body></html>', 'text/html')
  // This function on the window is the sign that the entry script has run. Without it, the splash
  // must give way to the message.
  const window = hasEntryRun ? { __prepareChunk() {} } : {}
  localStorage.removeItem('lang')
  runInNewContext(renderStartFailureScript(process.cwd()), { window, document: page, localStorage, navigator })

  page.dispatchEvent(new Event('DOMContentLoaded'))
  expect(page.getElementById('splash') === null).toBe(isTold)
  expect(page.querySelector('button')?.textContent).toBe(isTold ? 'Refresh' : undefined)
})
