/*
 * A typed event bus that accepts calls before it is ready. Each early subscription, removal or
 * emit is stored as a closure that repeats the call; initialize replays the closures, and later
 * calls go straight to the inner AppEmitter. Handlers then run within the emit call, so an
 * exception from one reaches the emitting caller and keeps the remaining handlers from running.
 */
import { normalizeError } from '@/kernel/errors/normalizeError'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { toLogJson } from '@/kernel/logging/logEntry'
import { logger } from '@/kernel/logging/logger'
import { AppEmitter } from './AppEmitter'
import type { BusEventName, BusEventPayloads, BusHandler } from './BusEvent'

const LOG_PREFIX = 'events-bus'
/** Subscriptions come first, so that every early listener hears every early event. */
const REPLAY_ORDER = ['on', 'once', 'off', 'emit'] as const

type CallType = (typeof REPLAY_ORDER)[number]
type OneOrMany<Name> = Name | readonly Name[]

/**
 * A missing argument gives an empty list, which off refuses.
 */
function toList(events?: OneOrMany<BusEventName>): readonly BusEventName[] {
  return typeof events === 'string' ? [events] : (events ?? [])
}

/** The application-wide bus. Until `initialize` it only collects calls; from then on it dispatches synchronously. */
export class EventsBus {
  private initialized = false
  private readonly appEmitter = new AppEmitter()
  private readonly queue: { type: CallType; perform: () => void }[] = []
  private readonly debugLogger = getDebugLogger(LOG_PREFIX)

  get debug(): boolean {
    return this.debugLogger.enabled
  }

  initialize(): void {
    if (this.initialized) return
    this.debugLogger('initialization')
    // Set before the replay: the stored closures call the public methods again and would otherwise
    // be queued once more.
    this.initialized = true

    // The sort is stable, so calls of one type keep their order: emit A, off B, on A, on B is
    // replayed as on A, on B, off B, emit A.
    const calls = this.queue.splice(0).sort((a, b) => REPLAY_ORDER.indexOf(a.type) - REPLAY_ORDER.indexOf(b.type))
    for (const { type, perform } of calls) {
      try {
        perform()
      } catch (error) {
        // Whoever made the call is long gone, and the other calls must not be lost with this one.
        logger.error(`${LOG_PREFIX}, delayed "${type}" call failed`, error)
      }
    }
  }

  /**
   * Listeners added directly to this emitter skip the queue, and emitters connected to it hear the
   * bus's events too.
   */
  getEmitter(): AppEmitter {
    return this.appEmitter
  }

  on<Name extends BusEventName>(events: OneOrMany<Name>, handler: BusHandler<Name>): void {
    if (!this.initialized) return this.delay('on', events, () => this.on(events, handler))
    for (const name of toList(events)) {
      this.trace(`starting event listener for event "${name}"`)
      this.appEmitter.on(name, handler)
    }
  }

  once<Name extends BusEventName>(events: OneOrMany<Name>, handler: BusHandler<Name>): void {
    if (!this.initialized) return this.delay('once', events, () => this.once(events, handler))
    for (const name of toList(events)) {
      this.trace(`starting one time listener for event "${name}"`)
      this.appEmitter.once(name, handler)
    }
  }

  /** Without a handler, removes every handler of the events. */
  off<Name extends BusEventName>(events?: OneOrMany<Name>, handler?: BusHandler<Name>): void {
    if (!this.initialized) return this.delay('off', events, () => this.off(events, handler))
    const names = toList(events)
    // An empty list would otherwise remove nothing without a word. For a call queued before
    // initialization, the error appears in the log during the replay, not at the caller.
    if (names.length === 0) throw new Error('Removing all events is not allowed')
    try {
      for (const name of names) {
        this.trace(`removing event listener for the event "${name}"`)
        this.appEmitter.off(name, handler)
      }
    } catch (error) {
      logger.error(new Error(`${LOG_PREFIX}, Can't unsubscribe ${normalizeError(error).message}`))
    }
  }

  emit<Name extends BusEventName>(event: Name, payload: BusEventPayloads[Name]): void {
    if (!this.initialized) return this.delay('emit', event, () => this.emit(event, payload))
    // The check comes first so that the payload is turned into JSON only while debugging.
    if (this.debug) this.trace(`emitting event "${event}" with payload:\n  ${toLogJson(payload)}`)
    this.appEmitter.emit(event, payload)
  }

  private delay(type: CallType, events: OneOrMany<BusEventName> | undefined, perform: () => void): void {
    this.queue.push({ type, perform })
    const names = toList(events)
    if (names.length === 0) this.trace(`delay "${type}" handler`)
    for (const name of names) this.trace(`delay "${type}" handler for "${name}" event`)
  }

  private trace(line: string): void {
    if (this.debug) this.debugLogger(`${line} at ${new Date().toISOString()}`)
  }
}
