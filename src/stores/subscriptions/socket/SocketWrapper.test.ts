/*
 * Tests the life of a write-only socket: opening on the first send, sharing the opening, closing
 * when idle, and sorting closes into expected ones and errors. One test runs against the test
 * backend; the others drive a fake plugin under a fake clock, which makes the 30,000 ms limit
 * exact.
 */
import { expect, test, vi } from 'vitest'
import { eventually } from '@testing/eventually'
import { fakeSocketPlugin } from '@testing/fakeSocketPlugin'
import { setUpApp } from '@testing/setUpApp'
import { getWebSocketBaseUrl } from './socketAddress'
import { SocketEmitter } from './SocketEmitter'
import { SocketWrapper } from './SocketWrapper'

const createWrapper = () => new SocketWrapper({ url: getWebSocketBaseUrl(), openTimeout: 30_000 })

async function setUpWithFakeSockets() {
  const sockets = fakeSocketPlugin()
  await setUpApp({ plugins: { webSocket: sockets.plugin } })
  vi.useFakeTimers()
  const wrapper = createWrapper()
  // The catch turns a failure into a value, so a test can await it and inspect the error without
  // an unhandled rejection.
  const sending = wrapper.send({ type: 'first' }).catch((error: unknown) => error)
  // Moves no time but lets pending promises run, so the socket has been requested from the plugin
  // before a test looks it up.
  await vi.advanceTimersByTimeAsync(0)
  return { ...sockets, wrapper, sending }
}

test('sends that wait for the opening go out in order over one socket', async () => {
  const { backend } = await setUpApp()
  const wrapper = createWrapper()
  const emitter = new SocketEmitter(wrapper)
  await Promise.all([1, 2].map((bannerId) => emitter.emit('banner_activity', { bannerId })))

  await eventually(() =>
    expect(backend.receivedFrames()).toMatchObject([1, 2].map((bannerId) => ({ payload: { bannerId } }))),
  )
  expect(backend.sockets()).toHaveLength(1)
  wrapper.detach()
  await eventually(() => expect(backend.sockets()).toEqual([]))
})

test('an idle socket closes, and the next send opens another', async () => {
  const { socketAt, wrapper } = await setUpWithFakeSockets()
  socketAt(0).open()
  await vi.advanceTimersByTimeAsync(20_000)
  // This send at 20,000 ms restarts the idle period, so the socket lasts until 50,000 ms instead
  // of 30,000.
  await wrapper.send({ type: 'second' })
  await vi.advanceTimersByTimeAsync(29_999)
  expect(wrapper.isSocketOpen()).toBe(true)
  await vi.advanceTimersByTimeAsync(1)
  expect(socketAt(0).isClosed).toBe(true)

  const sending = wrapper.send({ type: 'third' })
  await vi.advanceTimersByTimeAsync(0)
  socketAt(1).open()
  await sending
  expect(socketAt(1).sent).toEqual([{ type: 'third' }])
})

test('a send fails silently when the socket does not open in time', async () => {
  const { sending } = await setUpWithFakeSockets()
  await vi.advanceTimersByTimeAsync(30_000)
  expect(await sending).toMatchObject({ silent: true, loggable: true, closeInfo: { code: 0, reason: 'open timeout' } })
})

test.each([
  { code: 1000, raised: [] },
  { code: 4006, raised: [] },
  { code: undefined, raised: [] },
  { code: 4011, raised: [[{ closeInfo: { code: 4011 } }]] },
])('a close with $code raises $raised.length errors', async ({ code, raised }) => {
  const { socketAt, wrapper, sending } = await setUpWithFakeSockets()
  socketAt(0).open()
  await sending
  const raise = vi.spyOn(Promise, 'reject').mockResolvedValue(undefined)
  socketAt(0).report({ callbackMethod: 'onClose', code })
  expect(raise.mock.calls).toMatchObject(raised)
  expect(wrapper.isSocketOpen()).toBe(false)
})
