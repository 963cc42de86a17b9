/*
 * Drives the web counter through the global `ym` function. `register` puts a stub in place, loads
 * the script, sends `init` and then replays what was queued; until the script is loaded, goals and
 * parameters wait in two bounded queues. The goal queue is the array that `useCounterQueue` holds,
 * so goals from before this service existed are replayed too. `unregister` forgets the counter but
 * keeps the loaded script.
 */
import type { CounterConfig } from '@/analytics/service/useAnalyticsConfigStore'
import { safeCall } from '@/kernel/async/safeCall'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { isRecord, isString } from '@/kernel/guards/guards'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { isSensitiveAnalyticsUrl, maskAnalyticsPayload, maskAnalyticsUrl } from '@/kernel/url/analyticsMasking'
import { pushBounded, type QueuedGoal, useCounterQueue } from './counterQueue'

/**
 * The configuration's `initOptions` can override each of these, because they are spread later in
 * `register`.
 */
const defaultInit = { webvisor: true, clickmap: true, accurateTrackBounce: true, trackLinks: true }

type Parameters = Record<string, unknown>

/** The counter's command function. Its script takes over the calls in `a`; `l` is when they began to be kept. */
type CounterFunction = ((...command: unknown[]) => void) & { a?: unknown[][]; l?: number }

declare global {
  var ym: CounterFunction | undefined
}

export interface CounterOptions {
  /** Keep what is asked for before the counter is ready. */
  collectQueues: boolean
  /** Write goals to the debug log only. */
  developMode: boolean
}

const debug = getDebugLogger('analytics:service:yandex')

/** The web counter: loads its script once and holds goals back until it is ready. */
export class YandexService {
  counterId?: number
  /**
   * Stays true after `unregister`, so registering again does not add the script a second time.
   */
  isScriptLoaded = false
  isInitialized = false
  private options: CounterOptions = { collectQueues: true, developMode: false }
  private parameters: Parameters[] = []

  /**
   * The array is kept, not copied: `getYMInstance` passes the shared goal queue, and `register`
   * empties that same array.
   */
  constructor(private events: QueuedGoal[] = []) {}

  mergeOptions(options: Partial<CounterOptions>): CounterOptions {
    return { ...this.options, ...options }
  }

  setOptions(options: Partial<CounterOptions>): void {
    this.options = this.mergeOptions(options)
  }

  getYm(): CounterFunction | undefined {
    return typeof globalThis.ym === 'function' ? globalThis.ym : undefined
  }

  /**
   * The stub alone is not enough: until the script has loaded, goals go to the bounded queue and
   * not into the stub's own list.
   */
  canSend(): boolean {
    return this.counterId !== undefined && this.isScriptLoaded && this.getYm() !== undefined
  }

  triggerEvent(eventName: string, parameters: Parameters = {}): void {
    if (!this.canSend()) return this.enqueue(this.events, { eventName, parameters })
    this.send('reachGoal', eventName, maskAnalyticsPayload(parameters))
    debug(`YM event: ${eventName}`, parameters)
  }

  triggerParams(parameters: Parameters): void {
    if (!this.canSend()) return this.enqueue(this.parameters, parameters)
    this.send('params', maskAnalyticsPayload(parameters))
    debug('YM params:', parameters)
  }

  /**
   * The flag is set only after the load succeeds, so a rejected load can be tried again by the
   * next registration.
   */
  async ensureScriptLoaded(url: string): Promise<void> {
    if (this.isScriptLoaded) return
    const { loadAppendScript } = await import('./outsideScripts')
    await loadAppendScript(url)
    this.isScriptLoaded = true
  }

  ensureYmStub(): void {
    if (this.getYm()) return
    const stub: CounterFunction = (...command) => void (stub.a ??= []).push(command)
    stub.l = Date.now()
    globalThis.ym = stub
  }

  /** Left to itself, the counter would send the document's referrer as it stands. */
  getReferrerInitOptions(): { referrer?: string } {
    return isSensitiveAnalyticsUrl(document.referrer) ? { referrer: maskAnalyticsUrl(document.referrer) } : {}
  }

  /**
   * A missing or non-numeric id becomes undefined: "12" gives 12, "12a" gives undefined. Zero
   * passes here, but `register` turns it down as falsy.
   */
  readCounterId(config: CounterConfig): number | undefined {
    const id = Number(config.counterId ?? config.id)
    return Number.isFinite(id) ? id : undefined
  }

  async register(config: CounterConfig, options: Partial<CounterOptions> = {}): Promise<void> {
    if (this.isInitialized) return debug('already initialized, skip.')
    const counterId = this.readCounterId(config)
    if (!counterId) return debug('counterId is required in config')
    const { scriptUrl, initOptions } = config
    const url = (isString(scriptUrl) && scriptUrl) || getNativeAppConfig().analytics.counterScriptUrl
    if (!url) return debug('no script address is set')

    // Set before the wait below, so that these options already decide whether goals are kept while
    // the script loads.
    this.setOptions(options)
    this.counterId = counterId
    this.ensureYmStub()
    await this.ensureScriptLoaded(url)
    // Another registration has come, or this one was withdrawn, while the script was loading.
    if (this.isInitialized || this.counterId !== counterId) return

    // Read again after loading, since the script may have put its own function in the stub's
    // place.
    const ym = this.getYm()
    if (!ym) return debug('ym is not available after script load')
    // Later spreads win: the configuration overrides the defaults, and the masked referrer
    // overrides both. This command must precede the replay below, so that the goals reach a
    // counter that has been set up.
    ym(counterId, 'init', {
      ...defaultInit,
      ...(isRecord(initOptions) && initOptions),
      ...this.getReferrerInitOptions(),
    })
    debug('successful registration')
    if (this.options.collectQueues) {
      // `splice(0)` empties the queue before the first goal is sent, so a goal that gets queued
      // again cannot prolong this loop.
      for (const { eventName, parameters } of this.events.splice(0)) this.triggerEvent(eventName, parameters)
      for (const parameters of this.parameters.splice(0)) this.triggerParams(parameters)
    }
    this.isInitialized = true
  }

  /**
   * Clearing `counterId` also makes a registration that is still loading give up when it resumes.
   * New arrays are assigned, so the shared goal array is no longer the one used here.
   */
  unregister(): void {
    this.events = []
    this.parameters = []
    this.counterId = undefined
    this.isInitialized = false
  }

  /**
   * A copy, so that a caller who changes the list does not change the queue.
   */
  getEvents() {
    return [...this.events]
  }

  getParams() {
    return [...this.parameters]
  }

  /**
   * Without `collectQueues` the item is dropped. With it, the 101st item pushes out the first.
   */
  private enqueue<Item>(queue: Item[], item: Item): void {
    if (this.options.collectQueues) pushBounded(queue, item)
  }

  /**
   * Puts the counter's id in front: `send('params', values)` becomes `ym(counterId, 'params',
   * values)`.
   */
  private send(...command: unknown[]): void {
    if (!this.options.developMode) safeCall(() => this.getYm()?.(this.counterId, ...command))
  }
}

/**
 * One service for each scoped queue, created on first use; its presence there tells the event
 * subscription to call it directly.
 */
export function getYMInstance(): YandexService {
  const queue = useCounterQueue()
  return (queue.service ??= new YandexService(queue.goals))
}
