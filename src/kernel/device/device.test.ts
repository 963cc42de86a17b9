/*
 * Checks device detection and the messages exchanged with a host app. Agent strings go in as
 * arguments where the function accepts one; otherwise globals are stubbed before the call, since
 * the code reads them at that moment.
 */
import { installFakeShell } from '@testing/installFakeShell'
import { expect, test, vi } from 'vitest'
import { DeviceMeta } from './DeviceMeta'
import { isNativeAppBridgeAndroid, isNativeAppBridgeWebView, notifyReady, READY_SIGN_UP } from './hostBridge'
import { isIos26Chrome } from './iosVersion'

// After the agent come the expected system, browser, layout and tablet flag. The first two rows
// differ only in `wv` and `Mobile`, which turns a phone into a tablet with the desktop layout.
test.each([
  ['(Linux; Android 13; wv) Chrome/120 Mobile Safari/537', 'android', 'chrome', 'phone', false],
  ['(Linux; Android 13) Chrome/120 Safari/537', 'android', 'chrome', 'desktop', true],
  ['(Windows NT 10.0) Chrome/120 YaBrowser/24 Safari/537', 'windows', 'yandex', 'desktop', false],
  ['(compatible; MSIE 9.0; Windows NT 6.1)', 'windows', 'unsupported', 'desktop', false],
])('classifies %s', (details, ...expected) => {
  const ua = `Mozilla/5.0 ${details}`
  expect([DeviceMeta.getOs(ua), DeviceMeta.getBrowser(ua), DeviceMeta.getLayout(ua), DeviceMeta.isTablet(ua)]).toEqual(
    expected,
  )
})

test('a Mac with a touch screen is an iPad', () => {
  // Has to run before the stub, which adds the touch points that change the answer.
  expect(DeviceMeta.getOs('Macintosh')).toBe('macos')
  vi.stubGlobal('navigator', { standalone: false, maxTouchPoints: 5 })
  expect(DeviceMeta.getOs('Macintosh')).toBe('ios')
})

test.each([
  ['17_5', false],
  ['18_6', true],
])('Chrome on iOS %s needs the tab-bar fix: %s', (version, expected) => {
  installFakeShell()
  vi.stubGlobal('navigator', { userAgent: `Mozilla/5.0 (iPhone; CPU iPhone OS ${version} like Mac OS X) CriOS/140` })
  expect(isIos26Chrome()).toBe(expected)
})

test('a host is asked only for what it offers, and its answers are checked', () => {
  expect(notifyReady(READY_SIGN_UP)).toBe(false)

  const postMessage = vi.fn()
  vi.stubGlobal('webkit', { messageHandlers: { signUpLoaded: { postMessage } } })
  vi.stubGlobal('NativeApp_Bridge', { isAndroid: () => 'true' })
  expect(notifyReady(READY_SIGN_UP)).toBe(true)
  expect(postMessage).toHaveBeenCalledWith(true)
  // The stubbed bridge has no `isWebView`, so the answer is undefined, not an error.
  expect(isNativeAppBridgeWebView()).toBeUndefined()
  // Passed uncalled, so that `toThrow` can call it and catch the error.
  expect(isNativeAppBridgeAndroid).toThrow('NativeApp_Bridge.isAndroid returned string, expected boolean')
})
