/*
 * Runs `RestClient` against a test back end, once for each transport in `TRANSPORTS`. A typical
 * test plants a fault in `bed.backend`, makes a call through `getTime` or the `/mirror` route, and
 * then checks the typed error or the requests that arrived. The order matters: a fault has to be
 * in place before the request it is meant for. The first import sets up the IndexedDB globals
 * before the other modules load.
 */
import 'fake-indexeddb/auto'
import { defineSubject } from '@backend/core/defineSubject'
import type { Fault } from '@backend/core/faults'
import { failureOf, setOnline, TRANSPORTS, useApiTestBed } from '@testing/apiTestBed'
import { eventually } from '@testing/eventually'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { setOfflineTimeout } from '@/api/http/offline'
import { isNumber, isRecord, isString } from '@/kernel/guards/guards'
import { RestClient, type RestRequestOptions } from './RestClient'

/**
 * Echoes the body through `c.text`, so the answer is labelled plain text even when it holds JSON.
 * That label leads `readAnswer` into its text branch.
 */
const mirror = defineSubject({
  name: 'mirror',
  routes(app) {
    app.post('/api-2/mirror', async (c) => c.text(await c.req.text()))
  },
})

describe.each(TRANSPORTS)('over the %s transport', (transport) => {
  const bed = useApiTestBed(transport, [mirror])
  let client: RestClient
  beforeEach(() => {
    // A new client for each test, because headers, the default cache time and a block all stay on
    // the instance.
    client = new RestClient({ baseUrl: '/api-2', isIpBlockLatchEnabled: true, isOfflineProcessingEnabled: true })
  })
  // The options are spread last, so a test can replace the endpoint or the guard too.
  const getTime = (options?: Partial<RestRequestOptions<number>>) =>
    client.request({ endpoint: '/time', guard: isNumber, ...options })

  test('queries are joined, and headers are added to those of the client or replace them', async () => {
    client.setHeaders({ 'X-Own': '1' })
    await getTime({ endpoint: '/time?a=1', query: { b: '2,3' }, headers: { 'X-Extra': '2' } })
    await getTime({ headers: { 'X-Extra': '2' }, notAddBaseHeaders: true })

    const [joined, bare] = bed.backend.requests()
    expect(joined).toMatchObject({ query: { a: '1', b: '2,3' }, headers: { 'x-own': '1', 'x-extra': '2' } })
    expect([bare?.headers['x-own'], bare?.headers['x-extra']]).toEqual([undefined, '2'])
  })

  test('a poll without an answer is made once more, and whichever answers first counts', async () => {
    // `times: 1` uses the fault up on the first request, which stays held. After 50 ms a second
    // request goes out and finds the back end answering normally.
    bed.backend.addFault({ path: '/api-2/time', hold: true, times: 1 })
    expect(await getTime({ patience: 50 })).toBeTypeOf('number')
    expect(bed.backend.requests('/api-2/time')).toHaveLength(2)
    bed.backend.release()

    // The first request's delay of 200 ms outlasts the patience of 150 ms, so a second is already
    // under way when the first is dropped. That failure must not end the call.
    bed.backend.addFault({ path: '/api-2/time', delay: 200, drop: 'after', times: 1 })
    bed.backend.addFault({ path: '/api-2/time', delay: 100, times: 2 })
    expect(await getTime({ patience: 150 })).toBeTypeOf('number')
    // Without `times` the fault meets the repeat as well, so no answer is left to wait for.
    bed.backend.addFault({ path: '/api-2/time', drop: 'before' })
    expect(await failureOf(getTime({ patience: 50 }))).toMatchObject({ name: 'ApiConnectionError' })
  })

  test.each([
    { data: { a: 1 }, body: '{"a":1}' },
    { data: new URLSearchParams({ login: 'a b', code: '1' }), body: 'login=a+b&code=1' },
  ])('the body $body arrives, and plain text comes back as text', async ({ data, body }) => {
    // For `{"a":1}` the parsed object fails `isString` while the raw text passes, so `readAnswer`
    // hands back the text.
    expect(await client.request({ endpoint: '/mirror', method: 'POST', data, guard: isString })).toBe(body)
  })

  // The second guard accepts the parsed object and the raw text alike. `readAnswer` asks about the
  // parsed form first, so that one wins.
  test.each([
    { check: 'by its guard', guard: isRecord },
    { check: 'later', guard: (answer: unknown): answer is unknown => answer !== undefined },
  ])('an answer in JSON that is called plain text, and is checked $check, is read all the same', async ({ guard }) => {
    const data = { a: 1 }
    expect(await client.request<unknown>({ endpoint: '/mirror', method: 'POST', data, guard })).toEqual(data)
  })

  // The rows follow the order of the checks. A body cut short fails to parse inside `exchange`,
  // hence a connection error. The 502 inside an error answer counts like a 503 status. A 400 with
  // a message but no `errorCode` is no whole error answer, so it falls through `handleApiError` to
  // `createStatusError`.
  test.each<{ fault: Fault; name: string; more?: object }>([
    { fault: { drop: 'before' }, name: 'ApiConnectionError' },
    { fault: { body: '{"cut' }, name: 'ApiConnectionError' },
    { fault: { status: 404 }, name: 'ApiConnectionError' },
    { fault: { status: 404, body: '{}' }, name: 'ApiConnectionError', more: { response: { status: 404 } } },
    { fault: { status: 503 }, name: 'ApiServiceUnavailableError' },
    { fault: { error: { errorCode: 'DOWN', code: 502 } }, name: 'ApiServiceUnavailableError' },
    { fault: { error: { errorCode: '' } }, name: 'ApiTechnicalError' },
    {
      fault: { error: { errorCode: 'NO_EVENT', message: 'Gone', code: 4 } },
      name: 'ApiError',
      more: { message: 'Gone', code: { code: 'NO_EVENT' }, responseCode: 4, operationName: '/time' },
    },
    {
      fault: { status: 400, body: '{"message":"Bad"}' },
      name: 'ApiError',
      more: { message: 'Bad', code: { code: 'UNEXPECTED_ERROR' } },
    },
  ])('$fault gives an $name', async ({ fault, name, more }) => {
    bed.backend.addFault(fault)
    const failure = await failureOf(getTime({ silent: true, query: { token: 'hunter2' } }))

    expect(failure).toMatchObject({ name, silent: true, ...more })
    // The query was part of the address that was sent, and the error must not carry it along.
    expect(JSON.stringify(failure)).not.toContain('hunter2')
    // The loop in `request` goes round again only after an interruption by the network, so these
    // failures cost one request each.
    expect(bed.backend.requests()).toHaveLength(1)
  })

  test('an answer that fails its guard is logged without its content, unless it was expected', async () => {
    bed.backend.addFault({ body: '"hunter2"' })
    const calls = [getTime({ query: { token: 'hunter2' } }), getTime({ guardError: isString })]

    expect(await Promise.all(calls.map(failureOf))).toMatchObject([
      { name: 'ApiTechnicalError' },
      { name: 'ApiTechnicalError' },
    ])
    // Two calls fail but one line is logged, since `guardError` accepts the string in the second.
    // The size is 9: seven letters and two quotation marks.
    expect(bed.log.map(({ error }) => error)).toEqual([
      `Response guard failed: url=${bed.backend.origin}/api-2/time; status=200; size=9`,
    ])
  })

  test('a blocked address closes the client for good', async () => {
    // The back end would answer the second call normally. Its failure therefore comes from the
    // client itself, as the single request at the end confirms.
    bed.backend.addFault({ error: { errorCode: 'IP_BLOCKED' }, times: 1 })
    await failureOf(getTime())
    const lateListener = vi.fn()
    client.onIpBlocked(lateListener)

    expect(await failureOf(getTime())).toMatchObject({ name: 'ApiIpBlockedError' })
    expect(lateListener).toHaveBeenCalledOnce()
    expect(bed.backend.requests()).toHaveLength(1)
  })

  test('a cancellation and a time-out are told apart', async () => {
    bed.backend.addFault({ hold: true })
    const abortController = new AbortController()
    const cancelled = failureOf(getTime({ abortController }))
    // The abort has to hit a request that is already in flight, so the test waits until the back
    // end holds it.
    await eventually(() => expect(bed.backend.heldCount()).toBe(1))
    abortController.abort()
    // This controller is never aborted, and `exchange` picks the error class by the signal alone,
    // so the time-out becomes a connection error.
    const timedOut = failureOf(getTime({ abortController: new AbortController(), requestTimeout: 1 }))

    expect([await cancelled, await timedOut]).toMatchObject([
      { name: 'ApiRequestAbortedError' },
      { name: 'ApiConnectionError' },
    ])
  })

  test('offline, a GET waits only as long as it may and a POST not at all', async () => {
    setOnline(false)
    setOfflineTimeout(1)

    expect(await failureOf(client.request({ endpoint: '/mirror', method: 'GET', guard: isString }))).toMatchObject({
      name: 'ApiConnectionError',
      cause: { message: 'Offline Timeout' },
    })
    await client.request({ endpoint: '/mirror', method: 'POST', data: {}, guard: isString })
    // The back end is shared, and a request that an earlier test abandoned may still reach it.
    const sent = bed.backend.requests().filter(({ path }) => path.endsWith('/mirror'))
    expect(sent).toMatchObject([{ method: 'POST' }])
  })

  // The shell's client reports a lost network like any other failure.
  if (transport === 'web') {
    test('a GET that loses the network goes out again when it is back', async () => {
      setOfflineTimeout(20_000)
      bed.backend.addFault({ hold: true, drop: 'after', times: 1 })
      const time = getTime()
      await eventually(() => expect(bed.backend.heldCount()).toBe(1))
      setOnline(false)
      // The spy must be in place before the release, because the client starts to listen only
      // after its request has failed. Going online any earlier could fire the event with nobody
      // listening.
      const listened = vi.spyOn(window, 'addEventListener')
      bed.backend.release()
      await eventually(() => expect(listened).toHaveBeenCalled())
      setOnline(true)

      expect(await time).toBeTypeOf('number')
      expect(bed.backend.requests()).toHaveLength(2)
    })
  }

  test('a cached answer serves the identical call only', async () => {
    client.setDefaultCacheTtl(Infinity)
    // The first call is awaited before the second starts. The third has another query, so its
    // address and with it the cache key differ, which makes two requests in all.
    expect(await getTime()).toBe(await getTime())
    await getTime({ query: { other: 1 } })
    expect(bed.backend.requests()).toHaveLength(2)
  })
})
