import type { SubscriptionData, SubscriptionMethod } from '@/api/types/subscriptions'
import { getBackoffDelay } from '@/kernel/async/getBackoffDelay'
import { Timer } from '@/kernel/time/Timer'
import { isSubscriptionAllowed, type SubscriptionAccess } from './SubscriptionAccess'

export interface Polling<Period = number> {
  /** Milliseconds between two polls. The first comes one period after polling starts. */
  timeout: Period
  callback(silent: boolean): unknown
  /** Also poll once, not silently, at every login and at a start with a customer logged in. */
  callOnLogin?: boolean
  /** Also poll once, silently, when any connection takes over, for what has changed since the login's own load. */
  callOnConnect?: boolean
}

export interface WebSocketSubscriptionOptions {
  method: SubscriptionMethod
  onMessage(data: SubscriptionData): unknown
  isWsEnabled: boolean
  variables?: Record<string, unknown>
  polling?: Polling
  access?: SubscriptionAccess
}

/** One subscriber, with the poll that stands in for the socket. Its failures reach the global error handler. */
export class WebSocketSubscription {
  readonly method: SubscriptionMethod
  readonly variables?: Record<string, unknown>

  /** Stands for one unbroken spell of polling, so that a poll that outlives its spell schedules nothing. */
  private loop?: { failuresInRow: number; timer?: number }

  constructor(private readonly options: WebSocketSubscriptionOptions) {
    this.method = options.method
    this.variables = options.variables
  }

  isAllowed({ isLoggedIn }: { isLoggedIn: boolean }): boolean {
    return isSubscriptionAllowed(isLoggedIn, this.options.access)
  }

  isWebSocketsEnabled(): boolean {
    return this.options.isWsEnabled
  }

  setIsWsEnabled(isEnabled: boolean): void {
    this.options.isWsEnabled = isEnabled
  }

  isPollingMustBeCalledOnLogin(): boolean {
    return Boolean(this.options.polling?.callOnLogin)
  }

  /** Async, so that a handler that throws cannot keep the message from the other subscribers. */
  async deliver(data: SubscriptionData): Promise<void> {
    await this.options.onMessage(data)
  }

  isPollingMustBeCalledOnConnect(): boolean {
    return Boolean(this.options.polling?.callOnConnect)
  }

  startPollingRequest(): void {
    if (this.loop) return
    this.loop = { failuresInRow: 0 }
    this.schedule()
  }

  stopPollingRequest(): void {
    Timer.clearTimeout(this.loop?.timer)
    this.loop = undefined
  }

  /** Polls now, whether polling or not. A scheduled poll then waits its full delay again. */
  callPollingRequest(silent = false): void {
    void this.poll(silent)
    this.schedule()
  }

  setPollingTimeout(timeout: number): void {
    if (this.options.polling) this.options.polling.timeout = timeout
    this.schedule()
  }

  private async poll(silent: boolean): Promise<void> {
    await this.options.polling?.callback(silent)
  }

  private schedule(): void {
    const { loop } = this
    const { polling } = this.options
    if (!loop || !polling) return
    Timer.clearTimeout(loop.timer)
    const delay = getBackoffDelay({ baseDelay: polling.timeout, failuresInRow: loop.failuresInRow })

    loop.timer = Timer.setTimeout(async () => {
      try {
        await this.poll(true)
        loop.failuresInRow = 0
      } catch (error) {
        loop.failuresInRow += 1
        if (this.loop === loop) throw error
      } finally {
        if (this.loop === loop) this.schedule()
      }
    }, delay)
  }
}
