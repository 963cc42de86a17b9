/*
 * Exercises openGame against a fake in-app browser: the way from the loader page to the game, the
 * events that end a window, a logout, and a second game opened over the first. A shared helper
 * sets up the app, opens one window and returns the spies along with a function that repeats the
 * same request. The tests then emit window events by hand and check the callbacks, the fake's
 * windows and the orientation reasons.
 */
import { runInNewContext } from 'node:vm'
import { openGame, type OpenGameRequest, orientationLockReason } from './openGame'
import { createFakeInAppBrowser } from '@testing/installFakeShell'
import { setUpApp } from '@testing/setUpApp'
import { expect, onTestFinished, test, vi } from 'vitest'
import { orientationManager } from '@/native/screen/orientation'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { nextTick } from 'vue'
import { noop } from '@/kernel/values/functions'
import type { InAppBrowserEvent } from '@/platform/plugins/linkPlugins'

/**
 * The query holds closeWindow, which must not count as the exit page because only the path is
 * checked. Its two kinds of quotes check that the address is escaped properly within the steering
 * script.
 */
const START_URL = `https://api.example/start/1?exitUrl=https://exit.example/closeWindow&x='"`

async function openWindow(changes: Partial<OpenGameRequest> = {}) {
  const inAppBrowser = createFakeInAppBrowser()
  await setUpApp({ plugins: { inAppBrowser } })
  const calls = {
    onSuccess: vi.fn<() => void>(),
    onEnd: vi.fn<() => void>(),
    onGameError: vi.fn<(text: string) => void>(),
  }
  const open = () => openGame({ url: START_URL, redirectUrl: '', theme: 'light', ...calls, ...changes })
  await open()
  const [window] = inAppBrowser.windows
  if (!window) throw new Error('No window was opened')
  // Ends the window after the test, which removes its listeners and logout watch. If the test has
  // ended it already, no listener is left to react.
  onTestFinished(() => window.emit({ type: 'exit' }))
  return { ...calls, inAppBrowser, window, open }
}

const heldOrientations = () => ({ ...orientationManager.getLockReasons(), ...orientationManager.getUnlockReasons() })

test('the loader page is steered to the game, whose start address does not end it', async () => {
  const { inAppBrowser, window, onGameError } = await openWindow()
  const url = inAppBrowser.opened[0]?.url
  expect(url).toBe('file:///android_asset/www/loader-light.html')
  window.emit({ type: 'loadstart', url })

  // The steering script reads only these two location fields. With setTimeout doing nothing, its
  // retry never runs, so a single pass must set the address.
  const location = { pathname: '/android_asset/www/loader-light.html', href: url }
  runInNewContext(window.scripts.join(''), { location, setTimeout: noop })
  expect(location.href).toBe(START_URL)

  window.emit({ type: 'loadstart', url: START_URL })
  window.emit({ type: 'message', data: { action: 'game:error', message: 'Jammed' } })
  expect(onGameError).toHaveBeenCalledWith('Jammed')
  expect(window.isClosed).toBe(false)
})

test.each<InAppBrowserEvent>([
  { type: 'exit' },
  { type: 'loaderror' },
  { type: 'loadstart', url: 'https://exit.example/closeWindow' },
  { type: 'loadstart', url: 'https://own.example/done?round=1' },
  { type: 'message', data: { action: 'close' } },
])('%j ends the window once, and leaves nothing behind', async (event) => {
  const { inAppBrowser, window, open, onEnd, onSuccess } = await openWindow({ redirectUrl: 'https://own.example/done' })
  expect(heldOrientations()).toEqual({ portrait: [orientationLockReason] })
  window.emit(event)
  // The listeners should be gone after the first event, so this exit must not call onEnd again,
  // nor onSuccess for a window that ended in another way.
  window.emit({ type: 'exit' })
  expect(onEnd).toHaveBeenCalledOnce()
  expect(onSuccess).toHaveBeenCalledTimes(event.type === 'exit' ? 1 : 0)

  // A second round shows that the lock was given back: once this window exits too, no reason may
  // remain under portrait.
  await open()
  inAppBrowser.windows[1]?.emit({ type: 'exit' })
  expect(heldOrientations()).toEqual({ portrait: [] })
})

test.each([true, false])('a logout closes the window, unless it shows a demo: %s', async (isDemo) => {
  const { window, onEnd } = await openWindow({ isDemo })
  const { isLoggedIn } = useIsLoggedIn()
  // The watcher reacts to a change, so the customer has to be logged in first, with a tick for it
  // to run before the logout.
  isLoggedIn.value = true
  await nextTick()
  isLoggedIn.value = false
  await nextTick()
  expect([window.isClosed, onEnd.mock.calls.length]).toEqual(isDemo ? [false, 0] : [true, 1])
})

test('a second game takes the place of the first, and keeps its own VPN', async () => {
  const { inAppBrowser, window, open, onEnd } = await openWindow()
  await open()
  expect([window.isClosed, inAppBrowser.windows.length]).toEqual([true, 2])
  // A replaced window is closed without onEnd. The app stops its VPNs in that callback, which
  // would cut off the game that has just taken over.
  expect(onEnd).not.toHaveBeenCalled()
  // The helper's clean-up covers only the first window, so the second is ended here.
  inAppBrowser.windows[1]?.emit({ type: 'exit' })
})
