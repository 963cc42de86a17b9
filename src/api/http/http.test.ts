/*
 * Runs the header, language and transport code against a stubbed shell plugin, with storage
 * emptied after each test. Most cases replace the global NativePlugins object and then follow a
 * request to its resolved answer or its rejection. Fake timers step through the waiting periods.
 * The transport module keeps in a variable whether the plugin answers, so the tests on silence
 * depend on their order, except the one that loads a fresh copy.
 */
import { failureOf, installApiEnvironment } from '@testing/apiTestBed'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { HttpError } from '@/api/errors/HttpError'
import { useSessionStorageManager } from '@/kernel/storage/storageManagers'
import type { HttpPlugin, NativeHttpResult } from '@/platform/plugins/networkPlugins'
import { BaseClient } from './BaseClient'
import { getAcceptLanguage } from './getAcceptLanguage'
import { HttpClient } from './HttpClient'
import { isAdvancedHttpRequestsEnabled, letWebViewStandIn, sendNativeHttpRequest } from './nativeTransport'

const url = 'https://api.test/api-2/time'

beforeEach(() => void installApiEnvironment('https://api.test', 'native'))
afterEach(() => [localStorage, sessionStorage].forEach((storage) => storage.clear()))

function failPluginWith(result: NativeHttpResult) {
  // Fails synchronously, before the request id 1 is returned, so the transport must cope with an
  // answer while it has no id yet.
  const sendRequest = vi.fn<HttpPlugin['sendRequest']>((_url, _options, _success, failure) => (failure(result), 1))
  const get: HttpPlugin['get'] = (_url, _params, _headers, _success, failure) => failure(result)
  vi.stubGlobal('NativePlugins', { http: { sendRequest, get } })
  return sendRequest
}

test('headers merge without regard to case, drop empty values, and carry cookies to the API origin alone', () => {
  document.cookie = 'visit=1'
  const client = new BaseClient({ headers: { 'X-APP-LANGUAGE': 'en', 'X-Gone': 'a' } })
  client.setCustomHeaders({ 'x-app-language': 'de' })

  // An empty value deletes what an earlier source set, so X-Gone disappears instead of travelling
  // as an empty header.
  expect(client.getHeaders({ 'X-Gone': '' }, url)).toEqual({ 'x-app-language': 'de', cookie: 'visit=1' })
  // This host begins with the text of the API origin, so a mere prefix comparison would hand it
  // the cookies.
  expect(client.getHeaders({}, 'https://api.test.example/inbox')).not.toHaveProperty('cookie')
})

test('a client without a latch is never blocked', () => {
  const client = new BaseClient()
  const listener = vi.fn()
  client.onIpBlocked(listener)
  client.markIpBlocked()
  expect(listener).not.toHaveBeenCalled()
})

// The weight is 9 minus the place, in tenths, but at least 1: the tenth tag would get 0 and the
// closing en -1, and both become 0.1. A bare en is not added after en-US, since the list ends with
// en anyway.
test.each([
  { tags: ['ru-RU', 'en-US'], header: 'ru-RU,ru;q=0.9,en-US;q=0.8,en;q=0.7' },
  {
    tags: [...'abcdefghij'],
    header: 'a;q=0.9,b;q=0.8,c;q=0.7,d;q=0.6,e;q=0.5,f;q=0.4,g;q=0.3,h;q=0.2,i;q=0.1,j;q=0.1,en;q=0.1',
  },
])('the languages $tags get falling weights', ({ tags, header }) => {
  expect(getAcceptLanguage(tags)).toBe(header)
})

test('requests that the plugin never answers fail, and the web view sends the next', async () => {
  vi.useFakeTimers()
  vi.stubGlobal('NativePlugins', { http: { sendRequest: () => 1, abort() {}, get() {} } })
  const failures = [sendNativeHttpRequest({ url, method: 'GET', timeout: 15_000 }), HttpClient.get(url)].map(failureOf)
  // The native request gives up after exactly 15,000 + 2,500 + 2,500 ms.
  await vi.advanceTimersByTimeAsync(20_000)
  vi.useRealTimers()
  expect((await Promise.all(failures)).map(String)).toEqual([
    expect.stringContaining('Request timeout exception'),
    expect.stringContaining('No answer in time'),
  ])
  const writes = vi.spyOn(useSessionStorageManager(), 'setItem').mockImplementation(() => {})
  expect([letWebViewStandIn(), await isAdvancedHttpRequestsEnabled()]).toEqual([false, true])
  writes.mockRestore()
  expect([letWebViewStandIn(), await isAdvancedHttpRequestsEnabled()]).toEqual([true, false])
})

test('a plugin that is silent at first and then answers in time is asked again', async () => {
  vi.useFakeTimers()
  // The module remembers the first request of a page.
  vi.resetModules()
  const fresh = await import('@testing/apiTestBed')
  fresh.installApiEnvironment('https://api.test', 'native')
  const { sendNativeHttpRequest: send } = await import('./nativeTransport')
  // The first request gives up at 10 s (5 + 2.5 + 2.5) and marks the plugin as silent. The second
  // is answered at 12 s, within its default 30 s, and lifts the mark. Only therefore does the
  // third reach the plugin rather than fail at once.
  const answers = [20_000, 12_000, 100]
  const sendRequest: HttpPlugin['sendRequest'] = (_url, _options, success) => {
    setTimeout(success, answers.shift(), { status: 200, data: '' })
    return 1
  }
  vi.stubGlobal('NativePlugins', { http: { sendRequest, abort() {} } })
  const given = [send({ url, method: 'GET', timeout: 5000 }).catch(() => undefined), send({ url, method: 'GET' })]
  await vi.advanceTimersByTimeAsync(12_000)
  given.push(send({ url, method: 'GET' }))
  await vi.advanceTimersByTimeAsync(100)
  vi.useRealTimers()
  expect((await Promise.all(given)).map((response) => response?.status)).toEqual([undefined, 200, 200])
})

test('a plugin that only waits for the network is not replaced, nor one that loses a later answer', async () => {
  vi.useFakeTimers()
  let callOff = () => {}
  const sendRequest: HttpPlugin['sendRequest'] = (_url, _options, _success, failure) => {
    // The abort at 32.5 s brings this answer. It proves that the plugin lives, and because it
    // comes late, status -8 rejects as a timeout instead of resolving.
    callOff = () => failure({ status: -8 })
    return 1
  }
  vi.stubGlobal('NativePlugins', { http: { sendRequest, abort: () => callOff() } })
  const waiting = failureOf(sendNativeHttpRequest({ url, method: 'GET' }))
  await vi.advanceTimersByTimeAsync(35_000)
  expect([String(await waiting), letWebViewStandIn()]).toEqual([expect.stringContaining('timeout exception'), false])

  // The plugin has answered before, so there is no trial abort, and giving up at 35 s leaves the
  // good mark in place.
  vi.stubGlobal('NativePlugins', { http: { sendRequest: () => 1, abort() {} } })
  const lost = failureOf(sendNativeHttpRequest({ url, method: 'GET' }))
  await vi.advanceTimersByTimeAsync(35_000)
  vi.useRealTimers()
  await lost
  expect(letWebViewStandIn()).toBe(false)
})

test('a developer can switch the native transport off', async () => {
  expect(await isAdvancedHttpRequestsEnabled()).toBe(true)
  localStorage.setItem('ADVANCED_HTTP_REQUESTS_DISABLED', 'yes')
  expect(await isAdvancedHttpRequestsEnabled()).toBe(false)
})

// Milliseconds round up to whole seconds, so 15,001 becomes 16, while 0 and undefined both mean
// the default of 30. A string that does not parse as JSON goes out as urlencoded.
test.each([
  { body: '{"a":1}', timeout: 15_000, options: { serializer: 'json', data: { a: 1 }, timeout: 15 } },
  { body: 'a=1', timeout: 15_001, options: { serializer: 'urlencoded', data: 'a=1', readTimeout: 16 } },
  { body: new FormData(), timeout: 0, options: { serializer: 'multipart', connectTimeout: 30 } },
  { body: undefined, timeout: undefined, options: { serializer: 'json', data: {}, timeout: 30 } },
])('the plugin is handed $options', async ({ body, timeout, options }) => {
  const sendRequest = failPluginWith({ status: 404, error: 'Nothing here' })
  const response = await sendNativeHttpRequest({ url, method: 'POST', headers: { cookie: 'stale=1' }, body, timeout })

  const handed = sendRequest.mock.calls[0]?.[1]
  expect(handed).toMatchObject({ method: 'post', ...options })
  expect(Object.keys(handed?.headers ?? {})).toEqual(['user-agent', 'accept-language'])
  expect([response.ok, response.status, await response.text()]).toEqual([false, 404, 'Nothing here'])
})

// Status -7 passes through makeError, but 0 counts as no status and rejects with the plugin's own
// text, unwrapped.
test.each([
  { status: -7, message: 'Made: Request timeout exception: code=-7, requestTimeout=30, error=Lost' },
  { status: 0, message: 'Lost' },
])('the plugin status $status rejects', async ({ status, message }) => {
  failPluginWith({ status, error: 'Lost' })
  const makeError = (failure: Error) => new Error(`Made: ${failure.message}`)
  await expect(sendNativeHttpRequest({ url, method: 'GET', makeError })).rejects.toMatchObject({ message })
})

test('a plain GET fails with its status, but without the query or the answer', async () => {
  failPluginWith({ status: 503, error: '<html>hunter2</html>' })
  const failure = await failureOf(HttpClient.get(`${url}?token=hunter2`))

  expect(failure).toBeInstanceOf(HttpError)
  // The same word stands in the query and in the answer, so a leak of either would break this
  // equality.
  expect(JSON.parse(JSON.stringify(failure))).toEqual({ name: 'HttpError', message: 'HTTP 503', status: '503', url })
})
