/*
 * Runs the batched client against the test backend, once per transport, and checks both what
 * callers receive and what the backend recorded. Each test gets a new client, sets up faults on
 * `bed.backend`, makes calls through `ask` (a query) and `change` (a mutation), then compares
 * results, errors and send counts. A fault given `times` is used up after that many requests;
 * without it, repeats meet it too. Many expectations depend on which calls share a batch, so the
 * order of the calls and the waits between them matter.
 */
import 'fake-indexeddb/auto'
import { inspect } from 'node:util'
import type { Fault } from '@backend/core/faults'
import { doEcho, failureOf, getEcho, setOnline, TRANSPORTS, useApiTestBed } from '@testing/apiTestBed'
import { eventually } from '@testing/eventually'
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest'
import { GqlApiBatchError, GqlApiBatchSizeError, GqlApiResolverError } from '@/api/errors/batchErrors'
import { GqlApiExecutionError } from '@/api/errors/GqlApiExecutionError'
import { isAnswerLost } from '@/api/errors/isAnswerLost'
import {
  GqlApiBatchedSubRequestError,
  GqlApiCaptchaRequiredError,
  GqlApiIpBlockedError,
  GqlApiRateLimiterError,
  GqlApiSessionExpiredError,
} from '@/api/errors/subRequestErrors'
import {
  ApiConnectionError,
  ApiIpBlockedError,
  ApiRequestAbortedError,
  ApiResponseSyntaxError,
  ApiServiceUnavailableError,
  ApiTechnicalError,
} from '@/api/errors/transportErrors'
import { setOfflineTimeout } from '@/api/http/offline'
import { getTimestamp } from '@/api/operations/system/system'
import { getBuiltinConfig } from '@/kernel/environment/environment'
import { readRecord } from '@/kernel/guards/readAnswer'
import { logger } from '@/kernel/logging/logger'
import { DEBUG_KEY, disableDebug, enableDebug } from '@/kernel/storage/debugSwitches'
import { HOUR_MS } from '@/kernel/time/durations'
import { GqlBatchedClient } from './GqlBatchedClient'
import type { RequestOptions } from './requestOptions'

describe.each(TRANSPORTS)('over the %s transport', (transport) => {
  const bed = useApiTestBed(transport)
  let client: GqlBatchedClient
  // A blocked address, a lowered batch size and missed hashes stay with a client instance, so a
  // shared client would carry them from one test into the next.
  beforeEach(() => void (client = new GqlBatchedClient({ isOfflineProcessingEnabled: true })))

  const ask = (text = 'a', options?: RequestOptions) => getEcho(client, { options: { text } }, options)
  const change = (text = 'M', options?: RequestOptions) => doEcho(client, { options: { text } }, options)
  // Counts operations rather than requests: a repeat counts again, and different calls in one
  // batch count separately.
  const sends = (operation: string) => bed.backend.inputsOf(operation).length

  test('queries travel in one request with their names, version 0 and the headers of the app', async () => {
    const fetched = vi.spyOn(globalThis, 'fetch')
    client.setCustomHeaders({ 'X-APP-LANGUAGE': 'de_DE' })
    const [, echo] = await Promise.all([getTimestamp(client), ask()])

    expect(echo).toEqual({ text: 'a' })
    // The URL names `getEcho` first although `getTimestamp` was called first; the body below keeps
    // the order of the calls.
    expect(fetched.mock.calls.map(([url]) => url)).toEqual([`${bed.backend.origin}/api-1?ops=getEcho,getTimestamp`])
    expect(bed.backend.requests()).toMatchObject([
      {
        headers: {
          'x-app-platform': 'cordova',
          'x-app-version': '6.148.2',
          'x-app-apk-version': '7',
          'x-app-language': 'de_DE',
        },
        operations: [{ input: { ts: 0 } }, { input: { text: 'a', ts: 0 } }],
      },
    ])
  })

  // `query` and `mutation` count sends, so 2 means the first attempt and one repeat. A login is a
  // mutation but follows the `query` column. For status 502, that gives two sends of the query and
  // of the login, and one each of the usual mutation and the deposit. The two hash refusals cause
  // no repeat, because this test does not switch hashing on and a full-text send would gain
  // nothing.
  test.each<{ fault: Fault; type: abstract new (...args: never[]) => Error; query: number; mutation: number }>([
    { fault: { drop: 'after' }, type: ApiConnectionError, query: 2, mutation: 2 },
    { fault: { status: 502 }, type: ApiServiceUnavailableError, query: 2, mutation: 1 },
    { fault: { body: '{"cut' }, type: ApiResponseSyntaxError, query: 2, mutation: 1 },
    { fault: { status: 500, body: '' }, type: ApiResponseSyntaxError, query: 2, mutation: 1 },
    {
      fault: { error: { errorCode: 'INVALID_CODE', code: 503 } },
      type: ApiServiceUnavailableError,
      query: 2,
      mutation: 1,
    },
    { fault: { error: { errorCode: 'INVALID_CODE', code: 500 } }, type: ApiTechnicalError, query: 2, mutation: 1 },
    { fault: { error: { errorCode: 'CAPTCHA_NEEDED' } }, type: GqlApiCaptchaRequiredError, query: 1, mutation: 1 },
    { fault: { error: { errorCode: 'IP_BLOCKED' } }, type: GqlApiIpBlockedError, query: 1, mutation: 1 },
    { fault: { body: '{}' }, type: GqlApiBatchError, query: 1, mutation: 1 },
    { fault: { body: '[1]' }, type: GqlApiBatchError, query: 1, mutation: 1 },
    { fault: { batchError: { errorCode: 'TECH' } }, type: GqlApiBatchError, query: 1, mutation: 1 },
    { fault: { batchError: { errorCode: 'UNKNOWN_REQUEST_HASH' } }, type: GqlApiBatchError, query: 1, mutation: 1 },
    {
      fault: { batchError: { errorCode: 'REQUEST_HASHING_IS_DISABLED' } },
      type: GqlApiBatchError,
      query: 1,
      mutation: 1,
    },
  ])('$fault sends a query or a login $query times, a mutation $mutation, and one with no retry once', async (row) => {
    // The fault has no `times`, so it also hits the repeat. Otherwise the second attempt would
    // succeed and there would be no failure to inspect.
    bed.backend.addFault(row.fault)
    // `retry: 0` passes the `??` in `handleFailedBatchedSubRequest`, so the limit is really 0 and
    // the deposit goes once even where the usual mutation goes twice.
    const calls = [ask(), change('login', { isForSession: true }), change('usual'), change('deposit', { retry: 0 })]
    for (const failure of await Promise.all(calls.map(failureOf))) expect(failure).toBeInstanceOf(row.type)

    expect(sends('getEcho')).toBe(row.query)
    const texts = bed.backend.inputsOf('doEcho').map((input) => Object(input).text)
    const count = (text: string) => texts.filter((sent) => sent === text).length
    expect([count('login'), count('usual'), count('deposit')]).toEqual([row.query, row.mutation, 1])
  })

  test('one lost answer goes unnoticed', async () => {
    // Only the first answer is lost. The member goes back into the queue with the same promise, so
    // the caller sees just the result of the second attempt.
    bed.backend.addFault({ drop: 'after', times: 1 })
    expect(await ask()).toEqual({ text: 'a' })
  })

  // `sent` lists what reaches the backend: a plain mutation is not repeated after the sleep, while
  // the other three are. The deposit is in no list, since `doBatchedRequest` gives up a slept-over
  // batch before posting it.
  test.each([
    { over: 'a bet', options: {}, sent: ['first'] },
    { over: 'a login', options: { isForSession: true }, sent: ['first', 'first'] },
    { over: 'a read mark', options: { silent: true }, sent: ['first', 'first'] },
    { over: 'a setting', options: { isStillWanted: () => true }, sent: ['first', 'first'] },
  ])('a phone that slept over $over sends $sent, and nothing that waited behind it', async ({ options, sent }) => {
    bed.backend.addFault({ hold: true, drop: 'after' })
    const outcomes = Promise.allSettled([change('first', options), change('deposit', { retry: 0 })])
    // The first request must have reached the backend before the clock jumps, so that the sleep
    // falls between sending and answer.
    await eventually(() => expect(bed.backend.heldCount()).toBe(1))
    // The real `now` is taken before the spy replaces it; calling `Date.now()` inside the mock
    // would recurse without end.
    const { now } = Date
    vi.spyOn(Date, 'now').mockImplementation(() => now() + HOUR_MS)
    bed.backend.release()
    expect((await outcomes).at(-1)).toMatchObject({ reason: expect.any(ApiConnectionError) })
    expect(bed.backend.inputsOf('doEcho')).toMatchObject(sent.map((text) => ({ text })))
  })

  test('each item of an answer stands for itself', async () => {
    const data = (value: unknown) => ({ queries: { test: { echo: { ts: 1, data: value } } } })
    const failed = (extensions: object) => ({ errors: [{ message: 'Outer', path: ['queries', 0], extensions }] })
    // The keys double as request ids, which is how the client matches an item to its call.
    const answer = {
      empty: { data: data(null) },
      halfError: { ...failed({ errorCode: 'SESSION' }), data: data({ text: 'kept' }) },
      session: failed({ errorCode: 'SESSION', message: 'Inner' }),
      limit: failed({ errorCode: 'CPF_CHECK_RATE_LIMIT', message: 'Wait', secondsRemaining: 9 }),
      engine: failed({ classification: 'ValidationError', message: '' }),
      codeless: failed({ classification: 'Novel', message: 'Odd' }),
      misplaced: { data: { queries: {} } },
      malformed: 7,
    }
    // The eight ids above and `missing` make nine calls, which fit into one batch of ten.
    client.setMaxBatchQueueSize(10)
    bed.backend.addFault({ body: JSON.stringify(answer) })
    const ids = [...Object.keys(answer), 'missing']
    // Turning each rejection into a value keeps one entry per id, in order, where a bare
    // `Promise.all` would stop at the first failure.
    const [empty, halfError, session, limit, engine, codeless, misplaced, malformed, missing] = await Promise.all(
      ids.map((id) => ask(id, { id }).catch((error: unknown) => error)),
    )

    // Data counts even when errors come with it, and null data is an answer, not a failure.
    expect([empty, halfError]).toEqual([null, { text: 'kept' }])
    expect(session).toBeInstanceOf(GqlApiSessionExpiredError)
    expect(session).toMatchObject({ code: { code: 'ACCESS_DENIED' }, message: expect.not.stringContaining('Inner') })
    expect(limit).toMatchObject({
      code: { code: 'CPF_CHECK_RATE_LIMIT' },
      message: 'Wait',
      extensions: { secondsRemaining: 9 },
    })
    expect(engine).toBeInstanceOf(GqlApiExecutionError)
    // The inner message is empty, so the outer one is used.
    expect(engine).toMatchObject({ code: { code: 'ValidationError' }, message: 'Outer', path: ['queries', 0] })
    expect(codeless).toBeInstanceOf(GqlApiBatchedSubRequestError)
    // An unfamiliar classification does not become the code, but its message still gets through.
    expect(codeless).toMatchObject({ code: { code: 'TECHNICAL_ERROR' }, message: 'Odd' })
    expect(misplaced).toBeInstanceOf(GqlApiResolverError)
    expect(misplaced).toMatchObject({ message: expect.stringMatching(/^A technical error/), cause: expect.any(Error) })
    expect(malformed).toBeInstanceOf(GqlApiBatchError)
    // An id absent from the answer is read as undefined and fails its own call only, like the
    // malformed 7.
    expect(missing).toBeInstanceOf(GqlApiBatchError)
  })

  test.each([
    { form: 'without data', item: {}, code: 'TECHNICAL_ERROR' },
    { form: 'with empty data', item: { data: null }, code: 'TECHNICAL_ERROR' },
    { form: 'for a part of the data', item: { data: { mutations: { test: null } } }, code: 'TECHNICAL_ERROR' },
    { form: 'with a code', item: { data: null }, extensions: { errorCode: 'NO_FUNDS' }, code: 'NO_FUNDS' },
    {
      form: 'with a class',
      item: { data: null },
      extensions: { classification: 'ValidationError' },
      code: 'ValidationError',
    },
  ])("a refusal $form has the server's message, and one without a code leaves it open what happened", async (row) => {
    // In the first three rows `extensions` is undefined, and `JSON.stringify` drops it, so the
    // error arrives with a message alone.
    const refusal = { ...row.item, errors: [{ message: 'Your limit is reached', extensions: row.extensions }] }
    bed.backend.addFault({ body: JSON.stringify({ bet: refusal }) })
    const failure = await failureOf(change('M', { id: 'bet' }))
    expect(failure).toMatchObject({ message: 'Your limit is reached', code: { code: row.code } })
    // `NO_FUNDS` is a definite refusal and gives false; without a code the mutation may or may not
    // have taken effect, which gives true.
    expect(isAnswerLost(failure)).toBe(row.code === 'TECHNICAL_ERROR')
  })

  test('an empty answer is named on the console, and in the report of whoever cannot read it', async () => {
    await enableDebug(DEBUG_KEY.CONSOLE, 'api:*')
    // Registered before any expectation, so the switch is reset even when the test fails.
    onTestFinished(() => disableDebug(DEBUG_KEY.CONSOLE))
    const print = vi.spyOn(console, 'log').mockImplementation(() => {})
    bed.backend.addFault({
      body: JSON.stringify({ own: { data: { queries: { test: { echo: { ts: 1, data: null } } } } } }),
    })
    const answer = await ask('a', { id: 'own' })
    expect(print.mock.calls.join()).toContain('getEcho was answered with null')
    const report = { metaData: { log: expect.stringContaining('getEcho (null)') } }
    // `readRecord` receives only null. It can name the operation because `requestGraphql` noted
    // the answer beforehand.
    expect(() => readRecord(answer)).toThrow(expect.objectContaining(report))
  })

  test('callers that share a failure each get the flags of their own call', async () => {
    // Two drops cover the first attempt and its repeat, and leave no fault over for the second
    // half of the test.
    bed.backend.addFault({ drop: 'before', times: 2 })
    expect(
      await Promise.all([ask('a', { silent: true }), ask('a'), getTimestamp(client)].map(failureOf)),
    ).toMatchObject([
      { silent: true, loggable: false, operationName: 'getEcho' },
      { silent: false, loggable: true, operationName: 'getEcho' },
      { silent: false, loggable: true, operationName: 'getTimestamp' },
    ])

    bed.backend.addFault({ error: { errorCode: 'RATE_LIMITER' } })
    const refusal = await failureOf(ask('a', { silent: true }))
    expect(refusal).toBeInstanceOf(GqlApiRateLimiterError)
    // Silence suppresses logging only for connection errors; a refusal by the rate limiter keeps
    // its own `loggable`, so it is still logged.
    expect(refusal).toMatchObject({ silent: true, loggable: true })
  })

  test('a batch that is too large is not repeated, and later ones respect the limit', async () => {
    bed.backend.setMaxBatchSize(2)
    const askThree = () => ['a', 'b', 'c'].map((text) => ask(text))
    for (const failure of await Promise.all(askThree().map(failureOf)))
      expect(failure).toBeInstanceOf(GqlApiBatchSizeError)
    await Promise.all(askThree())

    // The refused batch of three lowers the limit to 2, so the next three calls leave as two and
    // one. A repeat of the first batch would add an entry.
    expect(bed.backend.requests().map(({ operations }) => operations.length)).toEqual([3, 2, 1])
  })

  test('a blocked address closes the client for good', async () => {
    const listener = vi.fn()
    client.onIpBlocked(listener)
    // The fault serves one request only, so the second failure has to come from the client's own
    // block check, which runs before anything is posted.
    bed.backend.addFault({ batchError: { errorCode: 'IP_BLOCKED' }, times: 1 })

    expect(await failureOf(ask())).toBeInstanceOf(ApiIpBlockedError)
    expect(await failureOf(change())).toBeInstanceOf(ApiIpBlockedError)
    expect(listener).toHaveBeenCalledOnce()
    expect(bed.backend.requests()).toHaveLength(1)
  })

  test('clearing rejects what waits and the mutation under way, and asks running queries again', async () => {
    bed.backend.addFault({ hold: true, times: 2 })
    const running = ask('running')
    // Each wait fixes a stage: the query is held at the backend, then the mutation, and only then
    // is another query queued behind that mutation.
    await eventually(() => expect(bed.backend.heldCount()).toBe(1))
    const aborted = failureOf(change())
    await eventually(() => expect(bed.backend.heldCount()).toBe(2))
    const queued = failureOf(ask('queued'))

    client.clearQueue()
    const again = change()

    for (const failure of [await aborted, await queued]) {
      expect(failure).toBeInstanceOf(ApiRequestAbortedError)
      // Neither caller asked for silence; `toCallerError` leaves the flags of an aborted request
      // as they are.
      expect(failure).toMatchObject({ silent: true, loggable: false })
    }
    expect([await again, await running]).toEqual([{ text: 'M' }, { text: 'running' }])
    // The aborted mutation had already reached the backend, so it counts beside the new one. The
    // running query counts twice, and the queued one never left.
    expect([sends('doEcho'), sends('getEcho')]).toEqual([2, 2])
  })

  test('a mutation cleared between leaving the queue and reaching the wire is never sent', async () => {
    const aborted = failureOf(change())
    void client.flush()
    // Yields one microtask at a time to stop as soon as the batch is active, before it is posted.
    // If that never happened, the loop would starve the timers, the test's time-out included.
    while (!client.hasActiveMutationBatch()) await Promise.resolve()
    client.clearQueue()

    await aborted
    // A complete round trip gives a mutation that slipped through time to show up before the
    // count.
    await ask()
    expect(sends('doEcho')).toBe(0)
  })

  test('an unknown hash is sent again in full, then hashed, and after a second miss never again', async () => {
    getBuiltinConfig().isQueryHashingEnabled = true
    const fetched = vi.spyOn(globalThis, 'fetch')
    await ask()
    await ask()
    // The backend forgets the hashes it has learned, which provokes the second miss.
    bed.backend.reset()
    await ask()
    await ask()
    bed.backend.addFault({ batchError: { errorCode: 'REQUEST_HASHING_IS_DISABLED' }, times: 1 })
    await change('M', { retry: 0 })
    await getTimestamp(client)

    const forms = fetched.mock.calls.map(([, init]) => (String(init?.body).includes('"qKey"') ? 'hash' : 'text'))
    // By call: `hash text`, then `hash`, then after the reset `hash text`, then `text` because two
    // misses are final. The mutation goes `hash text` despite `retry: 0`, since a full-text repeat
    // is not a counted retry. The last query is `text` because hashing is now off.
    expect(forms.join(' ')).toBe('hash text hash hash text text hash text text')
  })

  test('offline, a query waits for the network and a mutation does not, even as a hash', async () => {
    getBuiltinConfig().isQueryHashingEnabled = true
    setOfflineTimeout(20_000)
    setOnline(false)
    const listened = vi.spyOn(window, 'addEventListener')
    const waiting = ask()
    // The listener on `window` is the sign that the query has begun waiting for the network.
    await eventually(() => expect(listened).toHaveBeenCalled())

    bed.backend.addFault({ drop: 'after', times: 1 })
    expect(await failureOf(change('M', { retry: 0 }))).toBeInstanceOf(ApiConnectionError)
    expect([sends('doEcho'), sends('getEcho')]).toEqual([1, 0])

    setOnline(true)
    expect(await waiting).toEqual({ text: 'a' })
  })

  test('a cached query outlives its client and expires, and a mutation is never cached', async () => {
    const options = { cacheTTL: 60_000 }
    for (let run = 0; run < 2; run += 1) {
      client = new GqlBatchedClient()
      // The text differs per transport, so an entry stored in one run of the suite cannot answer
      // the other.
      expect(await ask(transport, options)).toEqual({ text: transport })
      await change(transport, options)
    }
    expect([sends('getEcho'), sends('doEcho')]).toEqual([1, 2])

    // Only `Date` is faked, so real timers keep running; 61 seconds is just past the 60-second
    // lifetime.
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 61_000, shouldAdvanceTime: true })
    await ask(transport, options).finally(vi.useRealTimers)
    expect(sends('getEcho')).toBe(2)
  })

  test.each<Fault>([{ drop: 'after' }, { body: 'hunter2' }, { error: { errorCode: 'WRONG' } }])(
    'after $0 neither the error nor the log holds the input, a header or the answer',
    async (fault) => {
      bed.backend.addFault(fault)
      const failure = await failureOf(change('hunter2', { headers: { authorization: 'hunter2' } }))
      logger.error('Login failed', failure)

      // Shows that the failure was logged at all; with an empty log the next check would prove
      // nothing.
      expect(JSON.stringify(bed.log)).toContain('doEcho')
      // Unlimited depth and hidden properties let the search reach nested causes and
      // non-enumerable fields too.
      expect(inspect([failure, bed.log], { depth: null, showHidden: true })).not.toContain('hunter2')
    },
  )
})
