/*
 * Checks the events bus, the emitters beneath it and the two composables built on it through what
 * their listeners hear. A bus takes calls before `initialize` and carries them out when that runs,
 * so several tests depend on what is called before it and what after. The later tests link bare
 * emitters, fill a backlog and park a component, comparing the payloads that arrive with those
 * sent.
 */
import { describe, expect, test, vi } from 'vitest'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { logger } from '@/kernel/logging/logger'
import { AppEmitter } from './AppEmitter'
import { createBusBacklog } from './busBacklog'
import { BusEvent } from './BusEvent'
import { EventsBus } from './EventsBus'
import { useBusSafeSubscribe } from './useBusSafeSubscribe'
import { useEventsBus } from './useEventsBus'

/**
 * Merges one more event into the payload types, so that the tests can send plain numbers. It
 * exists for the type checker only.
 */
declare module './BusEvent' {
  interface BusEventPayloads {
    TEST_COUNT: number
  }
}

function createLiveBus() {
  const bus = new EventsBus()
  bus.initialize()
  return bus
}

describe('before initialisation', () => {
  test('an early event reaches a later listener once, and not one that has left', () => {
    const bus = new EventsBus()
    const [stays, leaves] = [vi.fn(), vi.fn()]
    bus.emit(BusEvent.DEEP_LINK, { url: '/a' })
    bus.on(BusEvent.DEEP_LINK, ({ url }) => stays(url))
    bus.on('DEEP_LINK', leaves)
    // `leaves` goes while the event is still waiting, so the delivery at `initialize` must pass it
    // over.
    bus.off(BusEvent.DEEP_LINK, leaves)
    expect(stays).not.toHaveBeenCalled()

    bus.initialize()
    // A second call must not replay the event: `stays` would then hear '/a' twice.
    bus.initialize()
    expect(stays.mock.calls).toEqual([['/a']])
    expect(leaves).not.toHaveBeenCalled()
  })

  test('a failing delayed call is logged and does not cost the others', () => {
    const logError = vi.spyOn(logger, 'error').mockImplementation(() => {})
    const bus = new EventsBus()
    const handler = vi.fn()
    // Without arguments this throws on a live bus. Here it is delayed, so the error comes up
    // inside `initialize`, which must log it and still carry out the `on` and `emit` that follow.
    bus.off()
    bus.on('TEST_COUNT', handler)
    bus.emit('TEST_COUNT', 1)
    bus.initialize()
    expect(logError).toHaveBeenCalledOnce()
    expect(handler).toHaveBeenCalledWith(1)
  })
})

describe('a live bus', () => {
  test('never removes all events, but all handlers of one', () => {
    const bus = createLiveBus()
    const handler = vi.fn()
    bus.on(['TEST_COUNT', BusEvent.DEEP_LINK], handler)
    expect(() => bus.off()).toThrow('Removing all events is not allowed')
    // One handler serves two events. Dropping the first leaves its other registration, so only the
    // url arrives.
    bus.off('TEST_COUNT')
    bus.emit('TEST_COUNT', 1)
    bus.emit(BusEvent.DEEP_LINK, { url: '/a' })
    expect(handler.mock.calls).toEqual([[{ url: '/a' }]])
  })

  test('a handler removed during a dispatch still hears that one, and a one-time handler only the first', () => {
    const bus = createLiveBus()
    const removed = vi.fn()
    // Registered first, this runs in the middle of the dispatch of 1. `removed` still gets that 1,
    // but not the 2.
    const first = vi.fn(() => bus.off('TEST_COUNT', removed))
    bus.once('TEST_COUNT', first)
    bus.on('TEST_COUNT', removed)
    bus.emit('TEST_COUNT', 1)
    bus.emit('TEST_COUNT', 2)
    expect(first).toHaveBeenCalledOnce()
    expect(removed.mock.calls).toEqual([[1]])
  })
})

test('linked emitters each hear an event once; rings are refused', () => {
  const [a, b, c] = [new AppEmitter(), new AppEmitter(), new AppEmitter()]
  const handler = vi.fn()
  for (const emitter of [a, b, c]) emitter.on(0, handler)
  a.connect(b)
  b.connect(c)
  // Sent from the end of the chain, the event must pass through b to reach a, so links carry both
  // ways. Once b and c part, c adds only its own call: 3 + 1 = 4.
  c.emit(0)
  expect(handler).toHaveBeenCalledTimes(3)
  b.disconnect(c)
  c.emit(0)
  expect(handler).toHaveBeenCalledTimes(4)

  // Restores the chain a-b-c, without which linking c to a would close no ring.
  b.connect(c)
  expect(() => a.connect(a)).toThrow('Unable to connect an emitter to itself')
  expect(() => c.connect(a)).toThrow('Cycle has been detected')
})

test('a backlog keeps the first payloads, counts the rest and is handed over once', () => {
  const bus = createLiveBus()
  const backlog = createBusBacklog(bus, 'TEST_COUNT', { max: 2 })
  // With room for two, 1 and 2 are kept, while 3, 4 and 5 only raise `dropped` to 3.
  for (const count of [1, 2, 3, 4, 5]) bus.emit('TEST_COUNT', count)
  expect(backlog.consume()).toEqual({ events: [1, 2], dropped: 3, isAlreadyConsumed: false })
  // The first `consume` has ended the collecting, so 6 is neither kept nor counted.
  bus.emit('TEST_COUNT', 6)
  expect(backlog.consume()).toEqual({ events: [], dropped: 0, isAlreadyConsumed: true })
})

test.each([
  { options: false, heard: [1, 3] },
  { options: { onDeactivatedDisabled: true }, heard: [1, 2, 3] },
])('a component subscribed with $options hears $heard', async ({ options, heard }) => {
  const bus = useEventsBus()
  bus.initialize()
  const counts: number[] = []
  // With `false` the component misses 2 while parked; the option keeps it listening. Unmounting
  // ends both, so neither hears 4.
  const component = mountKeptAlive(() => useBusSafeSubscribe('TEST_COUNT', (count) => counts.push(count), options))
  bus.emit('TEST_COUNT', 1)
  await component.park()
  bus.emit('TEST_COUNT', 2)
  await component.show()
  bus.emit('TEST_COUNT', 3)
  component.unmount()
  bus.emit('TEST_COUNT', 4)
  expect(counts).toEqual(heard)
})
