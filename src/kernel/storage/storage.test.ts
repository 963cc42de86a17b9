/*
 * Exercises the storage managers, the stored records and the debug switches together, against the
 * global storages or small in-memory ones. `SmallStorage` supplies the quota failures, either
 * handed straight to a manager or stubbed in as the global local storage. Each test starts with a
 * new app scope and an empty local storage, and spies on the logger and the console show what gets
 * reported.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { isArrayOfStrings } from '@/kernel/guards/listGuards'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { logger } from '@/kernel/logging/logger'
import { provideAppScope } from '@/kernel/scoped/provideAppScope'
import { createAppScope } from '@/kernel/scoped/scoped'
import { DEBUG_KEY, disableDebug, enableDebug, isDebugEnabled } from './debugSwitches'
import { LocalStorageManager } from './LocalStorageManager'
import { MemoryStorage } from './MemoryStorage'
import { SessionStorageManager } from './SessionStorageManager'
import { useLocalStorageManager, useSessionStorageManager } from './storageManagers'
import { readStored, writeStored } from './storedRecords'

/** A storage with room for two entries. */
class SmallStorage extends MemoryStorage {
  /**
   * Counts entries only, so even overwriting an existing key fails once two are present.
   */
  override setItem(key: string, value: string) {
    if (this.length >= 2) throw new DOMException('full', 'QuotaExceededError')
    super.setItem(key, value)
  }
}

beforeEach(() => {
  // The cookie test relies on the new scope: a manager kept from an earlier test would write to
  // the real storage.
  provideAppScope(createApp({}), createAppScope())
  localStorage.clear()
})

test('a full local storage gives up its largest entry once, and no value reaches the log', () => {
  const logError = vi.spyOn(logger, 'error').mockImplementation(() => {})
  const manager = new LocalStorageManager(new SmallStorage({ lang: 'en', slip: 'secret-slip' }))
  // The storage is full, so `slip` with its 11 characters goes rather than `lang` with 2, and the
  // write then succeeds.
  manager.setItem('theme', 'DARK')
  // Full again, but nothing more is dropped: this value is lost, and the log gets its length, 12,
  // instead of its text.
  manager.setItem('login', 'secret-login')

  expect(['lang', 'slip', 'theme', 'login'].map((key) => manager.getItem(key))).toEqual(['en', null, 'DARK', null])
  expect(logError.mock.calls).toEqual([
    ['localStorageManager: largestKey=slip, length=11'],
    ['localStorageManager: unable to save the value', { key: 'login', length: 12 }, expect.any(DOMException)],
  ])
})

test('a storage that is full at the start is read and written all the same', async () => {
  vi.spyOn(logger, 'error').mockImplementation(() => {})
  vi.stubGlobal('localStorage', new SmallStorage({ lang: 'en', cache: 'large' }))
  // The availability answer is remembered in a module variable, so only a fresh import probes the
  // stubbed storage.
  vi.resetModules()
  const manager = (await import('./storageManagers')).useLocalStorageManager()
  manager.setItem('theme', 'DARK')
  expect(['lang', 'theme'].map((key) => localStorage.getItem(key))).toEqual(['en', 'DARK'])
  expect(manager.getItem('lang')).toBe('en')
})

test('a full session storage logs the key and keeps what it has', () => {
  const logError = vi.spyOn(logger, 'error').mockImplementation(() => {})
  const manager = new SessionStorageManager(new SmallStorage({ a: '1', b: '2' }))
  manager.setItem('c', '3')
  expect([manager.key(0), manager.key(1), manager.key(2)]).toEqual(['a', 'b', null])
  expect(logError).toHaveBeenCalledWith(expect.any(String), { key: 'c', error: expect.stringContaining('full') })
})

test('clearing keeps the named keys that have a value', () => {
  const manager = useLocalStorageManager()
  manager.setItem('lang', 'en')
  manager.setItem('theme', 'DARK')
  manager.clear(['lang', 'absent'])
  expect(Object.entries(localStorage)).toEqual([['lang', 'en']])
})

test('a record is remembered until nothing is written, and one that is damaged or refused counts as none', () => {
  const read = () => readStored('seen', isArrayOfStrings)
  writeStored('seen', ['a'])
  expect([read(), localStorage.getItem('seen')]).toEqual([['a'], '["a"]'])
  // The first text does not parse; the other two parse, but the guard refuses a number in the list
  // and a bare null.
  for (const text of ['["a"', '[1]', 'null']) {
    localStorage.setItem('seen', text)
    expect(read()).toBeUndefined()
  }
  writeStored('seen', undefined)
  expect([read(), localStorage.length]).toEqual([undefined, 0])
})

test('with cookies disabled the managers work in memory and the debug switches are off', () => {
  // The cookie check runs before the remembered answer is looked up, so an earlier positive probe
  // does not matter here.
  vi.stubGlobal('navigator', { cookieEnabled: false })
  for (const manager of [useLocalStorageManager(), useSessionStorageManager()]) {
    manager.setItem('lang', 'en')
    expect(manager.getItem('lang')).toBe('en')
  }
  enableDebug()
  expect(isDebugEnabled()).toBe(false)
  expect(localStorage.length + sessionStorage.length).toBe(0)
})

test('the console switch turns matching debug loggers on, with a time stamp, and off again', async () => {
  const print = vi.spyOn(console, 'log').mockImplementation(() => {})
  // Must be awaited, since the loggers print only after the namespaces have been set.
  await enableDebug(DEBUG_KEY.CONSOLE, 'api:*')
  getDebugLogger('api:client')('sent')
  getDebugLogger('i18n')('loaded')
  expect([isDebugEnabled('debug'), isDebugEnabled('debug', '*')]).toEqual([true, false])

  // Not awaited, so the loggers have to fall silent within the same turn.
  disableDebug(DEBUG_KEY.CONSOLE)
  getDebugLogger('api:client')('answered')
  expect(isDebugEnabled('debug')).toBe(false)
  expect(print.mock.calls.map(([line]) => line)).toEqual([expect.stringMatching(/^\[\d\d:\d\d:\d\d\.\d{3}] .*sent/)])
})
