/*
 * Checks the message bus, the decorated frame address, and the frame component with its
 * composable. In the bus tests one window plays both the page and its peer: `connect` opens a bus
 * aimed at it, `deliver` fakes an incoming message, and the cases override parts of a message that
 * would otherwise be heard. The later tests call the address function directly, mount `VIframe`,
 * or run `useVIframe` alone under fake timers.
 */
import { mount } from '@vue/test-utils'
import { afterEach, expect, onTestFinished, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { noteUncovering } from '@/ui-kit/taps/vSpends'
import { decorateFrameAddress } from './decorateFrameAddress'
import { IFrameTimeoutError } from './IFrameTimeoutError'
import { PostMessageBus, type PostMessageBusOptions } from './PostMessageBus'
import { currentClientId } from './postMessageData'
import { PostMessageEvent } from './postMessageEvents'
import { useVIframe } from './useVIframe'
import VIframe from './VIframe.vue'

const PEER_ORIGIN = 'https://games.example.com'
const ping = new PostMessageEvent('ping')
/**
 * Its `clientId` differs from `currentClientId`, so a bus takes the message for one from another
 * page.
 */
const regular = { isSendWithPostMessageBus: true, eventName: 'ping', initiator: 'game', clientId: 'other', payload: 7 }

function connect(options: Partial<PostMessageBusOptions> = {}) {
  const bus = new PostMessageBus({ target: window, targetOrigin: PEER_ORIGIN, initiator: 'test', ...options })
  // All buses listen on the same window, so one left open would also hear the messages of later
  // tests.
  onTestFinished(() => bus.dispose())
  return bus
}

function deliver(message: object = {}) {
  // A plain Event has no data, origin or source of its own, so any value can be assigned, even a
  // `source` of {} that the MessageEvent constructor would refuse. Dispatching is synchronous: the
  // listeners have run by the time `deliver` returns.
  window.dispatchEvent(
    Object.assign(new Event('message'), { data: regular, origin: PEER_ORIGIN, source: window, ...message }),
  )
}

afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
  vi.unstubAllGlobals()
})

test.each([
  { name: 'another scheme and port of its host', message: { origin: 'http://games.example.com:81' }, isHeard: true },
  { name: 'another host', message: { origin: 'https://evil.example.com' } },
  { name: 'an opaque origin', message: { origin: 'null' } },
  { name: 'any host, with "*"', options: { targetOrigin: '*' }, message: { origin: 'null' }, isHeard: true },
  { name: 'another window, with "*"', options: { targetOrigin: '*' }, message: { source: {} } },
  { name: 'no window, having no target', options: { target: null }, message: { source: null } },
  {
    name: 'any window of its domain',
    options: { allowMessagesFromDomain: PEER_ORIGIN },
    message: { source: {} },
    isHeard: true,
  },
  { name: 'its target on another domain', options: { allowMessagesFromDomain: 'https://pay.example.com' } },
  { name: 'no marker', message: { data: { ...regular, isSendWithPostMessageBus: undefined } } },
  { name: 'its own page', message: { data: { ...regular, clientId: currentClientId } } },
  {
    name: 'its own page, as P2P',
    options: { isP2P: true },
    message: { data: { ...regular, clientId: currentClientId } },
    isHeard: true,
  },
  {
    name: 'an authentication frame',
    message: { data: { isSendWithPostMessageBus: true, id: '1', type: 'ping', payload: 7 } },
    isHeard: true,
  },
])('a bus judges a message from $name', ({ options, message, isHeard }) => {
  const listener = vi.fn()
  connect(options).on(ping, listener)
  deliver(message)
  // Cases that leave out `isHeard` expect silence. A heard message calls the listener once, with
  // the payload 7 alone and not the whole message.
  expect(listener.mock.calls).toEqual(isHeard ? [[7]] : [])
})

test('inside a frame, a bus still keeps to its target origin', () => {
  // The bus reads `window.parent` while it is being constructed, so the stub must come before
  // `connect`.
  vi.stubGlobal('parent', {})
  // The target is this same window, so an unmocked post would send a real message back to the page
  // under test.
  const post = vi.spyOn(window, 'postMessage').mockReturnValue()
  const listener = vi.fn()
  const bus = connect()
  bus.on(ping, listener)

  expect(bus.emit(ping, 1)).toBe(true)
  deliver({ origin: 'https://evil.example.com' })

  expect(post).toHaveBeenCalledWith(
    { ...regular, initiator: 'test', clientId: currentClientId, payload: 1 },
    PEER_ORIGIN,
  )
  expect(listener).not.toHaveBeenCalled()
})

test('a failing listener or post harms nothing else, and `off` removes one registration', () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue()
  vi.spyOn(console, 'error').mockReturnValue()
  const fail = () => {
    throw new Error('Broken')
  }
  vi.spyOn(window, 'postMessage').mockImplementation(fail)
  const listener = vi.fn()
  const bus = connect()
  // `fail` is registered first, so `listener` is reached only if the bus catches the error and
  // carries on.
  for (const callback of [fail, listener, listener]) bus.on(ping, callback)

  // Of the two registrations of `listener` one remains, which is why a single call is expected at
  // the end. A function that was never registered answers false.
  expect([bus.off(ping, listener), bus.off(ping, vi.fn())]).toEqual([true, false])
  // The two false answers have different causes: the first post throws and is caught, and the
  // second bus has no target to post to.
  expect([bus.emit(ping), connect({ target: null }).emit(ping)]).toEqual([false, false])
  deliver()
  bus.dispose()
  deliver()

  expect(listener).toHaveBeenCalledOnce()
  expect(String(warn.mock.calls[0]?.[0])).toContain('Error happened inside originEventCallback. Broken')
})

// The first address already has a query, so the parameters join with "&". In the second the empty
// value is dropped and the full height hidden, which leaves the address untouched. In the third
// the later `b` replaces the value 1 but keeps its first place, and the slash stays unencoded.
test.each([
  { src: '/a?x=1', autoHeight: true, fullSize: true, address: '/a?x=1&auto-height=1&full-height=1' },
  { src: '/a', fullSize: true, hideFullHeightInUrl: true, additionalQueryStringParameters: [{ b: '' }], address: '/a' },
  { src: '/a', additionalQueryStringParameters: [{ b: 1 }, { c: 'x/y' }, { b: 2 }], address: '/a?b=2&c=x/y' },
])('a frame is sent to $address', ({ address, ...props }) => {
  expect(decorateFrameAddress(props)).toBe(address)
})

test('a burst of addresses makes one new frame, and the old one never requests them', async () => {
  vi.useFakeTimers()
  const box = mount(VIframe, { props: { src: '/first' } })
  const oldFrame = box.get('iframe').element
  // Awaiting each change lets the watcher see both addresses, so it is the debounce that has to
  // merge them.
  for (const src of ['/second', '/third']) await box.setProps({ src })
  // Equals `ADDRESS_DEBOUNCE_MS` in `useVIframe`; a longer debounce there needs a longer wait
  // here.
  await vi.advanceTimersByTimeAsync(20)

  expect(box.get('iframe').attributes('src')).toBe('/third')
  expect(oldFrame.getAttribute('src')).toBe('/first')
})

test('a frame comes up shielded, and is so anew by each tap beside it, and as what lay over the page goes by itself', async () => {
  const box = mount(VIframe, { props: { src: 'about:blank' } })
  onTestFinished(() => box.unmount())
  await box.get('iframe').trigger('load')

  // The set compares elements by identity: the first cover and one new cover for each of two
  // distractions make 3, while a reused element would leave it smaller.
  const shields = new Set([box.get('.frame-cover').element])
  for (const distract of [() => window.dispatchEvent(new Event('pointerup')), () => noteUncovering(document.body)]) {
    distract()
    await nextTick()
    shields.add(box.get('.frame-cover').element)
  }
  expect(shields.size).toBe(3)
})

test('the load time-out runs only while the frame is shown and has not loaded', async () => {
  vi.useFakeTimers()
  const emit = vi.fn()
  const { result, park, show } = mountKeptAlive(() => useVIframe({ timeout: 1000 }, emit))
  // Parked before the time-out is up, the frame lets the next 1000 ms pass without an error.
  // Showing it starts a full new count, which gives the single error expected below.
  await park()
  await vi.advanceTimersByTimeAsync(1000)
  await show()
  await vi.advanceTimersByTimeAsync(1000)

  // Once loaded, the frame is parked and shown again, and the last 1000 ms must add no second
  // error.
  result.onLoad(new Event('load'))
  await park()
  await show()
  await vi.advanceTimersByTimeAsync(1000)

  expect(emit.mock.calls).toEqual([
    ['error', new IFrameTimeoutError()],
    ['load', expect.any(Event)],
    ['window-iframe-load'],
  ])
})
