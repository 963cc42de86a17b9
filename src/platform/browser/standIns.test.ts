import { IDBFactory } from 'fake-indexeddb'
import { describe, expect, test, vi } from 'vitest'
import { requestResult, runInStore } from '@/platform/indexedDb'
import type { NativeHttpResult } from '@/platform/plugins/networkPlugins'
import { findPlugin, getPlugin } from '@/platform/shellPlugins'
import { waitForNativeDeviceReady } from '@/platform/waitForNativeDeviceReady'
import { createHttpStandIn } from './httpStandIn'
import { createKeyStoreStandIn } from './keyStoreStandIn'

test('stand-ins fill only the gaps, and a late listener hears that the device is ready', async () => {
  // One plugin supplied and one ruled out with null: the first must keep its version, the second
  // must not be filled in.
  vi.stubGlobal('NativePlugins', { device: { version: '6.0.1' }, links: null })
  await waitForNativeDeviceReady()

  expect(getPlugin('device').version).toBe('6.0.1')
  expect(getPlugin('lifecycle').platformId).toBe('browser')
  expect(findPlugin('links')).toBeUndefined()
  expect(() => getPlugin('links')).toThrow('no "links" plugin')

  const listener = vi.fn()
  document.addEventListener('deviceready', listener)
  // The listener is called inside `addEventListener`, so there is nothing to wait for.
  expect(listener).toHaveBeenCalledOnce()
})

describe('HTTP', () => {
  // Never answers, and rejects with the signal's reason as a real `fetch` does, so only the timer
  // or `abort` can end it.
  const hang = (_url: string, { signal }: RequestInit) =>
    new Promise<Response>((_resolve, reject) => signal?.addEventListener('abort', () => reject(signal.reason)))

  // The time-out of 0.001 s fires after 1 ms. `via` records which callback was called, so a right
  // status through the wrong one fails too.
  test.each([
    { name: '2xx', answer: async () => new Response('hi'), expected: { via: 'success', status: 200, data: 'hi' } },
    {
      name: '404',
      answer: async () => new Response('no', { status: 404, headers: { 'X-Why': 'gone' } }),
      expected: { via: 'failure', status: 404, error: 'no', headers: { 'x-why': 'gone' } },
    },
    { name: 'no network', answer: () => Promise.reject(new TypeError()), expected: { via: 'failure', status: -1 } },
    { name: 'time-out', answer: hang, timeout: 0.001, expected: { via: 'failure', status: -4 } },
    { name: 'abort', answer: hang, aborts: true, expected: { via: 'failure', status: -8 } },
  ])('reports $name', async ({ answer, timeout, aborts, expected }) => {
    vi.stubGlobal('fetch', answer)
    const http = createHttpStandIn()
    const result = await new Promise((resolve) => {
      const report = (via: string) => (record: NativeHttpResult) => resolve({ via, ...record })
      const id = http.sendRequest('https://api.test', { method: 'get', timeout }, report('success'), report('failure'))
      // `fetch` has been called by the time `sendRequest` returns, so `hang` already listens to
      // the signal.
      if (aborts) http.abort(id)
    })
    expect(result).toMatchObject(expected)
  })
})

describe('key store', () => {
  test('keeps a value across reloads, encrypted with a key that cannot be exported', async () => {
    vi.stubGlobal('indexedDB', new IDBFactory())
    await createKeyStoreStandIn().set('login', 'secret')
    expect(await createKeyStoreStandIn().get('login')).toBe('secret')

    const database = await requestResult(indexedDB.open('browser-key-store'))
    const [entry] = await runInStore(database, 'entries', 'readonly', (store) => store.getAll())
    const [key] = await runInStore(database, 'keys', 'readonly', (store) => store.getAll())
    expect(new TextDecoder().decode(entry.data)).not.toContain('secret')
    expect(key.extractable).toBe(false)
  })

  // With undefined, opening fails and the memory store takes over, which must keep the same order
  // and the same error.
  test.each([new IDBFactory(), undefined])('a removal does not overtake a write (database: %s)', async (factory) => {
    vi.stubGlobal('indexedDB', factory)
    const store = createKeyStoreStandIn()
    // Started together on purpose: without the queue, the removal would reach the database while
    // the first value was still being encrypted.
    await Promise.all([store.set('a', '1'), store.set('b', '2'), store.remove('a')])
    await expect(store.get('a')).rejects.toThrow('no "a"')
    expect(await store.get('b')).toBe('2')
  })
})
