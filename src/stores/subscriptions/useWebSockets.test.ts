/*
 * Tests how subscribers share a connection and what happens when it fails, expires or is switched
 * off. The first group talks to a test backend over a working socket and waits for results with
 * `eventually`. The second drives fake sockets under a fake clock, so reconnection and polling can
 * be checked to the millisecond. Both subscribe through `listen`, or through a kept-alive
 * component.
 */
import { getOperationAST, parse } from 'graphql'
import { describe, expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { logger } from '@/kernel/logging/logger'
import { ServerDate } from '@/kernel/time/ServerDate'
import type { WebSocketRecord } from '@/platform/plugins/networkPlugins'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { startSubscriptions } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { fakeSocketPlugin } from '@testing/fakeSocketPlugin'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpApp } from '@testing/setUpApp'
import { subscriptionDocuments } from './socket/subscriptionDocuments'
import { type SubscribeOptions, useAuthorizedLifecycleWebSockets, useWebSockets } from './useWebSockets'

/**
 * Overrides are spread last. A test that passes its own `polling` must therefore watch its own
 * callback, since the returned `poll` is then not the one in use.
 */
function listen(options: Partial<SubscribeOptions<'onWagerResult'>> = {}) {
  const onMessage = vi.fn()
  const poll = vi.fn()
  const handle = useWebSockets().subscribeAuthorized({
    method: 'onWagerResult',
    isEnabled: true,
    onMessage,
    polling: { timeout: 5000, callback: poll },
    ...options,
  })
  return { onMessage, poll, ...handle }
}

test('every document is valid and named for its method, with one field a line', () => {
  // `parse` throws on invalid syntax, so this line checks validity as well. The names come out in
  // table order, which lets them be compared with the keys directly.
  const names = Object.values(subscriptionDocuments).map((document) => getOperationAST(parse(document))?.name?.value)
  expect(names).toEqual(Object.keys(subscriptionDocuments))
  expect(subscriptionDocuments.onAchievementEvent).toBe(`subscription onAchievementEvent {
  onAchievementEvent {
    eventType
    ... on AchievementRewardEvent {
      rewardId
    }
  }
}`)
})

describe('on a real socket', () => {
  async function setUp() {
    const { backend } = await setUpApp({ session: true })
    await startSubscriptions()
    useAuthStore().setLoggedIn(true)
    // A start or stop frame carries its method as `id`, so these lists show which methods were
    // started or stopped, and how often.
    const sent = (type: string) => backend.receivedFrames(type).map(({ id }) => id)
    return { backend, sent }
  }

  test('subscribers of one method share one start, and the last to leave stops it', async () => {
    const { backend, sent } = await setUp()
    // Two enabled subscribers and a disabled one lead to a single start frame.
    const [first, second, switchedOff] = [listen(), listen(), listen({ isEnabled: false })]
    await eventually(() => expect(sent('start')).toEqual(['onWagerResult']))

    backend.publish('onWagerResult', { resultType: 'EXPIRED' })
    await eventually(() => expect(first.onMessage).toHaveBeenCalledWith({ onWagerResult: { resultType: 'EXPIRED' } }))
    first.unsubscribe()
    backend.publish('onWagerResult', { resultType: 'COMPLETED' })
    // Waiting for the second subscriber proves that the message was delivered; without that, the
    // check that the first one missed it could pass too early.
    await eventually(() => expect(second.onMessage).toHaveBeenCalledTimes(2))
    expect(first.onMessage).toHaveBeenCalledOnce()
    expect(switchedOff.onMessage).not.toHaveBeenCalled()
    expect(sent('stop')).toEqual([])

    // Leaving last stops the method first and then ends the connection, in the order of frames
    // listed below.
    second.unsubscribe()
    await eventually(() => expect(backend.sockets()).toEqual([]))
    expect(backend.receivedFrames().map(({ type }) => type)).toEqual([
      'connection_init',
      'start',
      'stop',
      'connection_terminate',
    ])
  })

  test('a bad frame is logged and dropped', async () => {
    const { backend, sent } = await setUp()
    const warn = vi.spyOn(logger, 'warn')
    vi.spyOn(console, 'warn').mockReturnValue()
    const { onMessage } = listen()
    await eventually(() => expect(sent('start')).toHaveLength(1))

    // Text that is not JSON, JSON without an object, and data without a payload: one warning for
    // each. The good message goes last, so its arrival shows that the connection outlived all
    // three.
    for (const frame of ['<html>', 'null', { type: 'data', id: 'onWagerResult' }]) backend.sendFrame(frame)
    backend.publish('onWagerResult', { resultType: 'REFUSED' })
    await eventually(() =>
      expect(onMessage).toHaveBeenCalledExactlyOnceWith({ onWagerResult: { resultType: 'REFUSED' } }),
    )
    expect(warn).toHaveBeenCalledTimes(3)
  })

  test('the global switch closes the socket and opens it again', async () => {
    const { backend, sent } = await setUp()
    listen()
    await eventually(() => expect(sent('start')).toHaveLength(1))
    for (const isEnabled of [false, true]) {
      backend.patchSiteConfig({ webSockets: { isEnabled } })
      await useSiteConfigStore().updateSiteConfigSettings()
      // `Number(isEnabled)` expects no socket after switching off and one after switching on. The
      // subscriber does nothing itself, yet its method is started a second time.
      await eventually(() => expect(backend.sockets()).toHaveLength(Number(isEnabled)))
    }
    await eventually(() => expect(sent('start')).toHaveLength(2))
  })

  // Parking the kept-alive page must send a stop, and showing it again a second start, without the
  // component being created anew.
  test('a component listens only while it is shown', async () => {
    const { sent } = await setUp()
    const page = await mountKeptAlive(() =>
      useAuthorizedLifecycleWebSockets({ method: 'onDeposit', isEnabled: true, onMessage: vi.fn() }),
    )
    await eventually(() => expect(sent('start')).toEqual(['onDeposit']))
    await page.park()
    await eventually(() => expect(sent('stop')).toEqual(['onDeposit']))
    await page.show()
    await eventually(() => expect(sent('start')).toHaveLength(2))
  })
})

describe('over time', () => {
  async function setUp() {
    const { plugin, socketAt, count } = fakeSocketPlugin()
    await setUpApp({ plugins: { webSocket: plugin } })
    await startSubscriptions()
    useAuthStore().setLoggedIn(true)
    // The first subscriber loads the socket's code, which a fake clock would not wait for.
    listen({ isEnabled: false }).unsubscribe()
    await vi.dynamicImportSettled()
    vi.useFakeTimers()
    // Removes chance from delays that draw on `Math.random`, so the tests can demand exact times.
    vi.spyOn(Math, 'random').mockReturnValue(0)

    // Takes the socket with this index, counted from 0 in order of creation, through opening and
    // acknowledgement. The exact match on the sent frames also checks that nothing but the init
    // message goes out before the server has acknowledged.
    async function acknowledge(index: number, expiresAt: unknown = Date.now() + 3_600_000) {
      await pass(0)
      const socket = socketAt(index)
      socket.open()
      await eventually(() => expect(socket.sent).toEqual([{ type: 'connection_init', payload: {} }]))
      socket.receive({ type: 'connection_ack', payload: { expiresAt } })
      return socket
    }
    return { socketAt, count, acknowledge }
  }
  // The async form lets promise callbacks run between timers; `pass(0)` runs what is due without
  // moving the clock.
  const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)

  test('failed attempts back off while everything polls, and an acknowledgement ends the polling', async () => {
    const { socketAt, count, acknowledge } = await setUp()
    const { poll } = listen()
    await pass(0)
    // Attempts follow at 5000, 15,000 and 35,000 ms, as the delay doubles after a failure.
    // Checking one millisecond before each moment shows that none comes early.
    for (const [index, delay] of [5000, 10_000, 20_000].entries()) {
      socketAt(index).fail()
      await pass(delay - 1)
      expect(count()).toBe(index + 1)
      await pass(1)
    }
    // Polling every 5000 ms over those 35,000 ms makes seven calls, with `true` marking a timed
    // one.
    expect(poll.mock.calls).toEqual(Array.from({ length: 7 }, () => [true]))

    await acknowledge(3)
    await pass(15_000)
    // One last poll covers the time since the one before.
    expect(poll).toHaveBeenCalledTimes(8)
  })

  type Socket = Awaited<ReturnType<Awaited<ReturnType<typeof setUp>>['acknowledge']>>
  // `after` is the number of milliseconds from the cause to the second connection. The silence row
  // sends a keep-alive first; a connection that had none stays in use for 60,000 ms in the
  // fast-clock test below.
  test.each<{ cause: string; after: number; expiresAt?: string; act?: (socket: Socket) => void }>([
    { cause: 'the server’s request', after: 5000, act: (socket) => socket.receive({ type: 'reconnect' }) },
    { cause: 'a server error', after: 5000, act: (socket) => socket.receive({ type: 'connection_error' }) },
    { cause: 'silence', after: 21_000, act: (socket) => socket.receive({ type: 'ka' }) },
    {
      cause: 'a clock that was set back',
      after: 6000,
      act: (socket) => {
        socket.receive({ type: 'ka' })
        // Moves the date back an hour while the timers run on. The replacement must still come
        // after 6000 ms, not an hour late.
        vi.setSystemTime(Date.now() - 3_600_000)
      },
    },
    { cause: 'expiry', after: 5000, expiresAt: '2020-01-01T00:00:00Z' },
    { cause: 'the app’s return', after: 5000, act: () => document.dispatchEvent(new Event('resume')) },
  ])(
    'after $cause the old connection delivers until the new one is acknowledged',
    async ({ after, expiresAt, act }) => {
      const { count, acknowledge } = await setUp()
      const { onMessage } = listen()
      // Rows without `expiresAt` pass undefined, which selects the default of one hour ahead; the
      // expiry row passes a date long gone.
      const old = await acknowledge(0, expiresAt)
      act?.(old)
      await pass(after - 1)
      expect(count()).toBe(1)
      await pass(1)
      // The second connection has been requested but not acknowledged, so the old one must still
      // deliver, or messages would be lost in the change.
      old.receive({ type: 'data', id: 'onWagerResult', payload: { data: {} } })
      expect(onMessage).toHaveBeenCalledOnce()

      const fresh = await acknowledge(1)
      // Once acknowledged, the new connection starts the method, and the old one sends its stop
      // before it terminates.
      expect(fresh.sent.at(-1)).toMatchObject({ type: 'start', id: 'onWagerResult' })
      expect(old.sent.slice(-2)).toEqual([{ id: 'onWagerResult', type: 'stop' }, { type: 'connection_terminate' }])

      // The late close of the replaced socket must not count as a loss of the current one: a
      // minute later there are still two connections in total, not three.
      old.report({ callbackMethod: 'onClose', code: 1005 })
      await pass(60_000)
      expect(count()).toBe(2)
    },
  )

  // Neither a failure without a close event nor a close with the normal code 1000 may leave the
  // subscriber without a connection.
  test.each<{ record: WebSocketRecord; end: string }>([
    { record: { callbackMethod: 'onFail' }, end: 'never reports its close' },
    { record: { callbackMethod: 'onClose', code: 1000 }, end: 'was closed before its first sign of life' },
  ])('a dead socket that $end is replaced', async ({ record }) => {
    const { count, acknowledge } = await setUp()
    listen()
    const socket = await acknowledge(0)
    await pass(10_000)
    socket.report(record)
    await pass(1000)
    expect(count()).toBe(2)
  })

  // Opening is not enough. With no acknowledgement, a second socket must exist by 11,000 ms.
  test('a socket that opens but is never acknowledged is replaced', async () => {
    const { socketAt, count } = await setUp()
    listen()
    await pass(0)
    socketAt(0).open()
    await pass(11_000)
    expect(count()).toBe(2)
  })

  test("a phone's fast clock does not end the session of a socket", async () => {
    const { count, acknowledge } = await setUp()
    // The device is two hours ahead of the server. An expiry one hour after server time is already
    // an hour past by the device's clock, yet lies an hour ahead by `ServerDate`, so the
    // connection must stay.
    const serverTime = Date.now() - 7_200_000
    ServerDate.setServerTime(serverTime)
    listen()
    await acknowledge(0, serverTime + 3_600_000)
    await pass(60_000)
    expect(count()).toBe(1)
  })

  test('a socket that opens after its time-out is closed at once', async () => {
    const { socketAt, count } = await setUp()
    listen()
    await pass(10_000)
    // The first socket has been given up and a second attempt made, so opening the first now must
    // close it without an init frame.
    expect(count()).toBe(2)
    socketAt(0).open()
    expect(socketAt(0)).toMatchObject({ isClosed: true, sent: [] })
  })

  test.each([
    { act: 'refuses', frame: { type: 'error', payload: { message: 'Denied' } } },
    { act: 'ends', frame: { type: 'complete' } },
  ])('a method that the server $act is polled, also by a later subscriber', async ({ frame }) => {
    const { acknowledge } = await setUp()
    const first = listen()
    ;(await acknowledge(0)).receive({ id: 'onWagerResult', ...frame })
    // Joins after the server's answer. Both callbacks are expected once after 5000 ms, so the
    // refusal has to be remembered for the method and not just for those present at the time.
    const second = listen()
    await pass(5000)
    expect([first.poll, second.poll].map(({ mock }) => mock.calls.length)).toEqual([1, 1])
  })

  test('polling follows the switch, the period and the login state', async () => {
    const { count, acknowledge } = await setUp()
    const [isEnabled, timeout, callback] = [ref(false), ref(5000), vi.fn()]
    listen({ isEnabled, polling: { timeout, callback, callOnLogin: true } })
    // Changed before the first poll: two calls in 2000 ms show that the new period counts. The
    // method is switched off, so polling goes on with no socket at all.
    timeout.value = 1000
    await pass(0)
    await pass(2000)
    expect([callback.mock.calls.length, count()]).toEqual([2, 0])

    // Logging out halts the polling. With `callOnLogin`, logging in makes the third call at once,
    // and its `false` tells it from a timed one.
    useAuthStore().setLoggedIn(false)
    await pass(5000)
    expect(callback).toHaveBeenCalledTimes(2)
    useAuthStore().setLoggedIn(true)
    await pass(0)
    expect(callback).toHaveBeenLastCalledWith(false)

    // Switching on brings the socket, and its acknowledgement ends the polling. The total stays at
    // three for 5000 ms, where a period of 1000 would have added five.
    isEnabled.value = true
    await acknowledge(0)
    await pass(5000)
    expect(callback).toHaveBeenCalledTimes(3)
  })
})
