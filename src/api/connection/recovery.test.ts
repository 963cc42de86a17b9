/*
 * Runs the GraphQL and REST clients against a test backend with several origins and checks what
 * becomes of calls when an origin drops, holds or refuses them. A test sets a fault, starts calls,
 * and steers the recovery through mocks: the search for an origin, the session refresh, and the
 * notice whose promise stands for the customer's answer. What counts is mostly read from the
 * requests that reached the backend, so order and repeats are judged by what was really sent. Both
 * clients share the mocks, so call counts add up over the two. The whole set runs once for each
 * transport.
 */
import { doEcho, failureOf, getEcho, TRANSPORTS, useApiTestBed } from '@testing/apiTestBed'
import { eventually } from '@testing/eventually'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { ApiConnectionError, ApiRequestAbortedError } from '@/api/errors/transportErrors'
import type { RequestOptions } from '@/api/graphql/requestOptions'
import { Deferred } from '@/kernel/async/Deferred'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { HOUR_MS } from '@/kernel/time/durations'
import { setApiClientsCustomHeaders, useGraphqlClient, useRestClient } from './apiClients'
import { ApplicationGraphqlClient } from './ApplicationGraphqlClient'
import { ApplicationRestClient } from './ApplicationRestClient'
import { getTimestamp, postTimestamp } from './originProbes'
import type { RecoverApiOrigin } from './recovery'
import { useCoreApi } from './useCoreApi'
import { whenConnected } from './whenConnected'
import { whileAwaited } from './whileAwaited'

describe.each(TRANSPORTS)('over the %s transport', (transport) => {
  const bed = useApiTestBed(transport)
  const recoverApiOrigin = vi.fn<RecoverApiOrigin>()
  const announced = vi.fn()
  const reported = vi.fn()
  const refresh = vi.fn<() => Promise<unknown>>()
  // Reads `notice` only when it is called, so each test gets the Deferred that `beforeEach` has
  // made for it. Resolving it means "try again", rejecting it means that the notice was closed.
  const showNotice = vi.fn(() => notice.promise)
  let notice: Deferred
  let graphql: ApplicationGraphqlClient
  let rest: ApplicationRestClient

  const ask = (text = 'a', options?: RequestOptions) => getEcho(graphql, { options: { text } }, options)
  const change = (text = 'M', options?: RequestOptions) => doEcho(graphql, { options: { text } }, options)
  const getTime = () => useCoreApi().getTimestamp()
  /** The origins at which an operation arrived with this text. */
  const arrivals = (text: string) =>
    bed.backend
      .requests()
      .filter(({ operations }) => JSON.stringify(operations).includes(`"text":"${text}"`))
      .map(({ origin }) => origin)

  // Without an argument the queue is cleared outright, as at a login or logout by the customer.
  // The refresh passes 'mutations', so that mutations waiting for the new session outlast the
  // login that they wait for.
  function logIn(kept?: 'mutations') {
    graphql.clearQueue(kept)
    return change('login', { isForSession: true })
  }

  const renew = () => logIn('mutations')

  beforeEach(() => {
    // Must come first: it drops the implementations that the previous test has set, and the
    // defaults below are then put in place. By default a search finds nothing, and a refresh logs
    // in.
    vi.resetAllMocks()
    recoverApiOrigin.mockResolvedValue(null)
    refresh.mockImplementation(renew)
    notice = new Deferred()
    const options = { isConnectionRecoveryEnabled: true, recoverApiOrigin }
    graphql = useGraphqlClient(() => new ApplicationGraphqlClient(options, {}, refresh))
    // `useCoreApi` requires a REST client, so this one has to exist before a test calls `getTime`.
    // It gets no `refresh`: the login on a new origin is the work of the GraphQL client alone.
    rest = useRestClient(() => ApplicationRestClient.withDefaults({ recoverApiOrigin }))
    for (const client of [graphql, rest]) client.setConnectionErrorResolver(showNotice)
    useEventsBus().on(BusEvent.API_ORIGIN_UPDATED, announced)
    useEventsBus().on(BusEvent.HANDLE_ERROR, reported)
  })

  test.each(['graphql', 'rest'])('a dead origin costs one switch and one login (%s notices first)', async (first) => {
    bed.backend.addFault({ origin: 'first', drop: 'before' })
    const search = new Deferred<string>()
    recoverApiOrigin.mockReturnValue(search.promise)
    const starts = [() => change(), () => ask('a'), () => ask('b'), getTime]
    const calls: Promise<unknown>[] = []
    // Each round waits until its call has failed and begun a search, so the mock counts 1, 2, 3,
    // 4. In the end all four calls hang on the same `search`, and its one answer frees them
    // together.
    for (const start of first === 'rest' ? starts.reverse() : starts) {
      calls.push(start())
      await eventually(() => expect(recoverApiOrigin).toHaveBeenCalledTimes(calls.length))
    }
    search.resolve(bed.backend.origins.second)
    await Promise.all(calls)

    const sent = bed.backend.requests('/api-1').filter(({ origin }) => origin === 'second')
    // The array must match in length too, so exactly one login went out, ahead of the mutation.
    // The empty objects accept either read, since 'rest' reverses the order in which they start.
    expect(sent.flatMap(({ operations }) => operations)).toMatchObject([
      { input: { text: 'login' } },
      { input: { text: 'M' } },
      {},
      {},
    ])
    // The batched client announces a switch of its own only once the session is there.
    const sources = ['ApplicationRestClient', ...(first === 'graphql' ? ['ApplicationGraphqlClient'] : [])]
    // With 'graphql' first there are two announcements, REST and then GraphQL. With 'rest' first
    // there is one, because the batched client merely follows.
    expect(announced.mock.calls).toEqual(sources.map((source) => [{ origin: bed.backend.origins.second, source }]))
    expect(showNotice).not.toHaveBeenCalled()
  })

  test('a mutation waits for the session when another client has found the origin', async () => {
    bed.backend.addFault({ origin: 'first', hold: true, drop: 'after' })
    const [slow, queued] = [failureOf(change('slow', { retry: 0 })), change('queued')]
    await eventually(() => expect(bed.backend.heldCount()).toBe(1))
    const isReady = new Deferred()
    // Holds the login back until `isReady`, which gives the test time to make further calls on an
    // origin that has no session yet.
    refresh.mockImplementationOnce(() => isReady.promise.then(renew))
    useEventsBus().emit(BusEvent.API_ORIGIN_UPDATED, {
      origin: bed.backend.origins.second,
      source: 'ApplicationRestClient',
    })
    const bets = [queued, change('bet'), change('deposit', { retry: 0 })]
    bed.backend.release()
    await slow
    // A read does not wait for the session. If it did, the test would hang here, for `isReady` is
    // resolved only afterwards.
    await ask('guest')
    isReady.resolve()
    await Promise.all(bets)

    const sent = bed.backend.requests('/api-1').filter(({ origin }) => origin === 'second')
    // 'slow' is missing because it had already gone out and allows no retry. 'deposit' allows none
    // either, but it had not been sent yet, so waiting does it no harm.
    expect(sent.flatMap(({ operations }) => operations.map(({ input }) => input))).toMatchObject(
      ['guest', 'login', 'queued', 'bet', 'deposit'].map((text) => ({ text })),
    )
  })

  test("nothing is sent in a stranger's session that the new origin still holds", async () => {
    bed.backend.addFault({ origin: 'first', drop: 'before' })
    recoverApiOrigin.mockResolvedValueOnce(bed.backend.origins.second)
    const isRefused = new Deferred()
    // A refresh that gives false has brought no session. It does so only after `fresh` is made, so
    // the test covers a mutation that failed earlier as well as one that came during the refresh.
    refresh.mockImplementationOnce(() => isRefused.promise.then(() => false))
    const failed = failureOf(change('failed'))
    await eventually(() => expect(refresh).toHaveBeenCalled())
    const fresh = failureOf(change('fresh'))
    isRefused.resolve()

    expect(await Promise.all([failed, fresh])).toEqual(Array(2).fill(expect.any(ApiRequestAbortedError)))
    expect([...arrivals('failed'), ...arrivals('fresh')]).not.toContain('second')
  })

  test('a read that fails after the switch follows it without a notice', async () => {
    bed.backend.addFault({ origin: 'first', path: '/api-2', hold: true, drop: 'after' })
    bed.backend.addFault({ origin: 'first', path: '/api-1', drop: 'before' })
    const time = getTime()
    await eventually(() => expect(bed.backend.heldCount()).toBe(1))
    // Good for one search only, which `ask` uses up. Another would give the default null and leave
    // the read to the notice, which this test never settles.
    recoverApiOrigin.mockResolvedValueOnce(bed.backend.origins.second)
    await ask()
    bed.backend.release()

    expect(await time).toBeTypeOf('number')
  })

  test.each([true, false])('a mutation with no retry goes out once (a new origin exists: %s)', async (exists) => {
    bed.backend.addFault({ origin: 'first', drop: 'after' })
    recoverApiOrigin.mockResolvedValue(exists ? bed.backend.origins.second : null)
    // Answered in advance with "try again": if the client did ask, the deposit would go out a
    // second time and show up in the arrivals.
    notice.resolve()

    expect(await failureOf(change('deposit', { retry: 0 }))).toBeInstanceOf(ApiConnectionError)
    expect(arrivals('deposit')).toEqual(['first'])
    expect(showNotice).not.toHaveBeenCalled()
    // The mutation is given up, but the search still takes place, and both clients move for the
    // sake of later calls.
    expect([graphql.getOrigin(), rest.getOrigin()]).toEqual(
      Array(2).fill(bed.backend.origins[exists ? 'second' : 'first']),
    )
  })

  test('a call tries three further origins, then asks, and a closed notice gives its error', async () => {
    const { first, second } = bed.backend.origins
    bed.backend.addFault({ operation: 'getEcho', drop: 'before' })
    // Names the origin that the client is not on, so every search succeeds and only the limit of
    // three switches can end the round.
    recoverApiOrigin.mockImplementation(async () => (graphql.getOrigin() === first ? second : first))
    const failure = failureOf(ask('a', { retry: 0 }))
    await eventually(() => expect(showNotice).toHaveBeenCalled())
    notice.reject(new Error('Closed'))

    expect(await failure).toBeInstanceOf(ApiConnectionError)
    expect(reported.mock.calls).toEqual([[{ error: await failure }]])
    // One arrival for the first attempt and one for each of the three switches. With `retry: 0` no
    // origin is tried twice in a row.
    expect(arrivals('a')).toEqual(['first', 'second', 'first', 'second'])
  })

  test('Retry gives each waiting call its new outcome, even when the search for an origin broke', async () => {
    bed.backend.addFault({ drop: 'before' })
    recoverApiOrigin.mockRejectedValue(new Error('No database'))
    const outcomes = Promise.all([ask(), getTime(), failureOf(change())])
    // Each call asks for itself, yet all three get the same promise, so one `resolve` answers them
    // all.
    await eventually(() => expect(showNotice).toHaveBeenCalledTimes(3))
    bed.backend.clearFaults()
    // Gives the mutation an outcome other than the lost connection, to show that the caller gets
    // the result of the repeat and not the earlier error.
    bed.backend.addFault({ operation: 'doEcho', error: { errorCode: 'WRONG_PASSWORD' } })
    notice.resolve()

    expect(await outcomes).toMatchObject([{ text: 'a' }, expect.any(Number), { code: { code: 'WRONG_PASSWORD' } }])
  })

  test.each(['a login', 'another choice'])('Retry does not send a mutation that %s has outdated', async (event) => {
    let isStillWanted = true
    // Two drops use up the first attempt and the automatic repeat. After that the backend answers
    // again, so a third arrival of the bet would succeed and be noticed.
    bed.backend.addFault({ drop: 'before', times: 2 })
    const failure = failureOf(change('bet', { isStillWanted: () => isStillWanted }))
    await eventually(() => expect(showNotice).toHaveBeenCalled())
    if (event === 'a login') await logIn()
    else isStillWanted = false
    // The notice can ask the error whether its call is still meant. The function is called only
    // here, after the event, and must now say no. This `ask` is that function, not the helper
    // above.
    expect(showNotice).toHaveBeenCalledWith(
      expect.objectContaining({ isStillMeant: expect.toSatisfy((ask) => !ask()) }),
    )
    notice.resolve()

    expect(await failure).toBeInstanceOf(ApiRequestAbortedError)
    expect(arrivals('bet')).toHaveLength(2)
  })

  test.each([true, false])(
    'a logout during the search calls a mutation off (a new origin exists: %s)',
    async (exists) => {
      bed.backend.addFault({ drop: 'before', times: 2 })
      const search = new Deferred<string | null>()
      recoverApiOrigin.mockReturnValue(search.promise)
      // The customer's yes is given beforehand, so in the case without a new origin only the
      // cleared queue can keep the bet from going out again.
      notice.resolve()
      const bet = change('bet')
      await eventually(() => expect(recoverApiOrigin).toHaveBeenCalled())
      graphql.clearQueue()
      search.resolve(exists ? bed.backend.origins.second : null)

      expect(await failureOf(bet)).toBeInstanceOf(ApiRequestAbortedError)
      expect(arrivals('bet')).toEqual(['first', 'first'])
    },
  )

  test('when the phone has slept during the search for an origin, a login follows by itself, and a bet does not', async () => {
    bed.backend.addFault({ origin: 'first', drop: 'before' })
    const search = new Deferred<string>()
    recoverApiOrigin.mockReturnValue(search.promise)
    const [bet, login] = [change('bet'), change('login', { isForSession: true })]
    await eventually(() => expect(recoverApiOrigin).toHaveBeenCalledTimes(2))
    // The original is kept aside, since the mock would otherwise call itself without end. The
    // clock jumps while both searches are pending, which is how a sleeping phone looks to the
    // client.
    const { now } = Date
    vi.spyOn(Date, 'now').mockImplementation(() => now() + HOUR_MS)
    search.resolve(bed.backend.origins.second)
    await login
    await eventually(() => expect(showNotice).toHaveBeenCalled())
    // One notice for two calls: it belongs to the bet, as the login has already gone through
    // without asking.
    expect(showNotice).toHaveBeenCalledOnce()
    expect(arrivals('bet')).not.toContain('second')

    notice.resolve()
    await bet
    expect(arrivals('bet').at(-1)).toBe('second')
  })

  test('a phone that slept over a bet asks the customer when it wakes, and searches for no other origin', async () => {
    bed.backend.addFault({ hold: true, drop: 'after' })
    const bet = change('bet')
    await eventually(() => expect(bed.backend.heldCount()).toBe(1))
    const { now } = Date
    vi.spyOn(Date, 'now').mockImplementation(() => now() + HOUR_MS)
    bed.backend.release()
    await eventually(() => expect(showNotice).toHaveBeenCalled())
    // Elsewhere a dropped bet is repeated at once and arrives twice. After the jump of an hour it
    // stays at one until the customer agrees.
    expect(arrivals('bet')).toEqual(['first'])
    notice.resolve()
    await bet
    expect(recoverApiOrigin).not.toHaveBeenCalled()
  })

  test('a mutation moves to an origin that has no session until the refresh logs in there', async () => {
    // The type is written out because the callback refers to `client` within its own initializer.
    // This refresh clears the queue with either argument and sends no login, and the bet on its
    // way to the new origin must outlast both.
    const client: ApplicationGraphqlClient = new ApplicationGraphqlClient(
      { isConnectionRecoveryEnabled: true, recoverApiOrigin },
      {},
      async () => [client.clearQueue('queries'), client.clearQueue('mutations')],
    )
    bed.backend.addFault({ origin: 'first', drop: 'before' })
    recoverApiOrigin.mockResolvedValue(bed.backend.origins.second)
    expect(await doEcho(client, { options: { text: 'bet' } })).toEqual({ text: 'bet' })
  })

  test('Retry sends a mutation on the origin that another call has found meanwhile', async () => {
    bed.backend.addFault({ origin: 'first', drop: 'before' })
    const bet = change('bet')
    await eventually(() => expect(showNotice).toHaveBeenCalled())
    // Set only now, so the bet's own search has found nothing and the read is the one that moves
    // the client. The bet then needs no search of its own.
    recoverApiOrigin.mockResolvedValueOnce(bed.backend.origins.second)
    await ask()
    notice.resolve()

    await bet
    expect(arrivals('bet')).toEqual(['first', 'first', 'second'])
  })

  test('silent calls and cleared calls start no recovery', async () => {
    bed.backend.addFault({ drop: 'before' })
    const cleared = change()
    // Called in the same turn as `change`, so the mutation is called off before any recovery could
    // begin for it.
    graphql.clearQueue()
    const failures = await Promise.all(
      [cleared, ask('a', { silent: true }), useCoreApi().syncServerTime()].map(failureOf),
    )

    expect(failures).toMatchObject([{ silent: true }, { silent: true }, { silent: true }])
    expect(recoverApiOrigin).not.toHaveBeenCalled()
    expect(showNotice).not.toHaveBeenCalled()
  })

  test('while a page waits for it, a silent read searches and asks like any other', async () => {
    bed.backend.addFault({ drop: 'before' })
    // `syncServerTime` is silent and starts no recovery in the test above. The wrapper alone makes
    // the difference, for as long as its load is pending.
    const time = whileAwaited(() => useCoreApi().syncServerTime())
    await eventually(() => expect(showNotice).toHaveBeenCalledOnce())
    expect(recoverApiOrigin).toHaveBeenCalledOnce()
    bed.backend.clearFaults()
    notice.resolve()
    expect(await time).toBeTypeOf('number')
  })

  test('a page that only polls leaves a dead origin, too', async () => {
    bed.backend.addFault({ origin: 'first', drop: 'before' })
    recoverApiOrigin.mockResolvedValue(bed.backend.origins.second)
    // Both callers share one wait, hence the single search expected below.
    await Promise.all([whenConnected(), whenConnected()])
    // `whenConnected` does not wait for the login of the GraphQL client, which follows the switch
    // by itself.
    await eventually(() => expect(arrivals('login')).not.toEqual([]))

    expect([graphql.getOrigin(), rest.getOrigin()]).toEqual(Array(2).fill(bed.backend.origins.second))
    expect(recoverApiOrigin).toHaveBeenCalledOnce()
  })

  test('custom headers reach both clients, and translations load from below the origin', async () => {
    // The clients exist since `beforeEach`, so the headers must also reach clients that are
    // already made.
    setApiClientsCustomHeaders({ 'X-APP-THEME': 'DARK' })
    const [texts] = await Promise.all([useCoreApi().loadTranslations('/i18n/en_US.json'), ask()])

    expect(texts).toBeTypeOf('object')
    expect(bed.backend.requests('/').map(({ headers }) => headers['x-app-theme'])).toEqual(['DARK', 'DARK'])
  })

  test('the probes try the given origin once', async () => {
    const { first, second } = bed.backend.origins
    bed.backend.addFault({ origin: 'second', status: 503 })
    await Promise.all([getTimestamp(first), postTimestamp(first)])

    expect(await failureOf(getTimestamp(second))).toMatchObject({ name: 'HttpError', status: 503 })
    expect(await failureOf(postTimestamp(second))).toMatchObject({ name: 'ApiServiceUnavailableError' })
    // Two probes for each of two origins make four, so a 503 is not tried again.
    expect(bed.backend.requests()).toHaveLength(4)
  })
})
