/*
 * Exercises the full-screen store and an element's toggle in both variants: the imitation made
 * with a class, and the browser API stubbed on `document`. The store chooses its variant once, at
 * creation, so every test starts with `createStore`. After that the tests call the store or send
 * events to `document`, and compare what the store reports.
 */
import { flushPromises } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { logger } from '@/kernel/logging/logger'
import { scrollLockService } from '@/ui-kit/scroll/scrollLockService'
import { fullscreenFallbackClass } from './fullscreenVariants'
import { useAppFullscreenStore } from './useAppFullscreenStore'
import { useToggleFullscreen } from './useToggleFullscreen'

/**
 * Without `configurable`, a later test that defines the same key with another value would throw a
 * TypeError.
 */
const setOnDocument = (key: string, value: unknown) =>
  Object.defineProperty(document, key, { value, configurable: true })

/**
 * The properties come before the store, whose setup reads both of them. A new Pinia makes that
 * setup run again, so no state carries over.
 */
function createStore(isSupported: boolean) {
  setOnDocument('fullscreenEnabled', isSupported)
  setOnDocument('fullscreenElement', null)
  setActivePinia(createPinia())
  return useAppFullscreenStore()
}

test('the imitation moves from element to element, locks the page, and ends on Escape', async () => {
  const store = createStore(false)
  const elements = [document.createElement('div'), document.createElement('div')]
  const getState = () => [...elements.map(({ className }) => className), scrollLockService.isScrollLocked]
  // The second entry comes without an exit between, so the first element must lose its class while
  // the lock stays.
  for (const element of elements) await store.enterFullscreen(element)
  expect(getState()).toEqual(['', fullscreenFallbackClass, true])

  document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' }))
  // The key handler does not wait for the exit, and the store clears its element only after an
  // await.
  await flushPromises()
  expect(getState()).toEqual(['', '', false])
  expect(store.isAppInFullscreenMode).toBe(false)
})

test("an element's toggle leaves another element's full screen instead of taking it over", async () => {
  const store = createStore(false)
  const { isFullscreen, toggleFullscreen } = useToggleFullscreen(document.createElement('div'))
  // With no argument the store takes the root element, so the application is in full screen but
  // this element is not.
  await store.enterFullscreen()
  expect(isFullscreen.value).toBe(false)

  await toggleFullscreen()
  expect(store.isAppInFullscreenMode).toBe(false)
  await toggleFullscreen()
  expect(isFullscreen.value).toBe(true)
})

test('the store follows the browser when it refuses or leaves full screen', async () => {
  const warn = vi.spyOn(logger, 'warn').mockReturnValue()
  const store = createStore(true)
  // Rejects the first call only; the next returns undefined, which the store awaits as a success.
  const requestFullscreen = vi.fn().mockRejectedValueOnce(new Error('Denied'))
  const element = Object.assign(document.createElement('div'), { requestFullscreen })

  // Nothing is in full screen yet, so this must end without a warning, or the count below would be
  // two.
  await store.exitFromFullscreen()
  await store.enterFullscreen(element)
  expect(store.isAppInFullscreenMode).toBe(false)
  expect(warn).toHaveBeenCalledExactlyOnceWith('Request fullscreen error', expect.any(Error))

  await store.enterFullscreen(element)
  expect(store.fullscreenElement).toBe(element)
  // The stubbed `document.fullscreenElement` is still null, so the event clears the store.
  document.dispatchEvent(new Event('fullscreenchange'))
  expect(store.isAppInFullscreenMode).toBe(false)
})

test('a frame that takes the full screen is no place for dialogs', () => {
  const store = createStore(true)
  setOnDocument('fullscreenElement', document.createElement('iframe'))
  document.dispatchEvent(new Event('fullscreenchange'))
  expect([store.isAppInFullscreenMode, store.coveringElement]).toEqual([true, undefined])
})
