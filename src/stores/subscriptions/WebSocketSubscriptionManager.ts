import { useGraphqlClient } from '@/api/connection/apiClients'
import type { SubscriptionMethod } from '@/api/types/subscriptions'
import { getBackoffDelay } from '@/kernel/async/getBackoffDelay'
import { logger } from '@/kernel/logging/logger'
import { Timer } from '@/kernel/time/Timer'
import { isSoundEvent } from './isSoundEvent'
import { GraphqlSocketConnection, type SocketSubscription } from './socket/GraphqlSocketConnection'
import { isWebSocketAvailable } from './socket/socketAddress'
import type { WebSocketSubscription } from './WebSocketSubscription'

const RECONNECT_TIMEOUT = 5000

/**
 * Owns the connections. While one is live, the subscribers whose switch is on listen to it; all others poll.
 * A method is started once, however many subscribers it has.
 */
export class WebSocketSubscriptionManager {
  private isEnabled = isWebSocketAvailable()
  private readonly subscriptions = new Set<WebSocketSubscription>()
  private readonly sockets = new Set<GraphqlSocketConnection>()
  /** They have asked for a replacement, and deliver until it is acknowledged. */
  private readonly retiredSockets = new WeakSet<GraphqlSocketConnection>()
  /** The server has refused or ended them on the current connection. */
  private readonly refusedMethods = new Set<SubscriptionMethod>()
  private connectionDate = 0
  private connectionTimer?: number
  private unconfirmedConnectionsInRow = 0
  /** A connection has asked for a replacement, and may have broken off before that came. */
  private mayHaveMissedEvents = false

  isSubscribed(subscription: WebSocketSubscription): boolean {
    return this.subscriptions.has(subscription)
  }

  subscribe(subscription: WebSocketSubscription): void {
    if (this.isSubscribed(subscription)) {
      logger.warn(`[WebSocket] Already subscribed to event ${subscription.method}. Please unsubscribe first.`)
      return
    }
    this.subscriptions.add(subscription)
    this.initialise(subscription)
    this.checkPolling()
  }

  unsubscribe(subscription: WebSocketSubscription): void {
    subscription.stopPollingRequest()
    if (!this.subscriptions.delete(subscription)) return

    const { method } = subscription
    if (this.getListeners(method).length === 0) {
      this.refusedMethods.delete(method)
      for (const socket of this.sockets) socket.unsubscribe({ id: method })
    }
    if (this.getListeners().length === 0) void this.disconnect()
  }

  setEnabled(isEnabled: boolean): void {
    this.isEnabled = isEnabled
    if (isEnabled) for (const subscription of this.subscriptions) this.initialise(subscription)
    else void this.disconnect()
  }

  async disconnect(): Promise<void> {
    this.unconfirmedConnectionsInRow = 0
    this.cancelScheduledAttempt()
    await Promise.all([...this.sockets].map((socket) => this.drop(socket)))
  }

  /** Events may have been missed in the background, and the socket may have died without a word. */
  resume(): void {
    for (const subscription of this.subscriptions) subscription.callPollingRequest(true)
    this.startAttempt()
  }

  /** The subscribers that want the socket: all of them, or those of one method. */
  private getListeners(method?: SubscriptionMethod): WebSocketSubscription[] {
    return [...this.subscriptions].filter(
      (subscription) => subscription.isWebSocketsEnabled() && (!method || subscription.method === method),
    )
  }

  private initialise(subscription: WebSocketSubscription): void {
    if (!this.isEnabled || !subscription.isWebSocketsEnabled()) return
    if (this.sockets.size === 0) this.startAttempt({ isForced: this.unconfirmedConnectionsInRow === 0 })
    for (const socket of this.sockets) socket.subscribe(this.toSocketSubscription(subscription))
  }

  private toSocketSubscription({ method, variables }: WebSocketSubscription): SocketSubscription {
    const fallBackToPolling = () => {
      this.refusedMethods.add(method)
      this.checkPolling()
    }
    return {
      id: method,
      variables,
      onMessage: (data) => {
        useGraphqlClient()?.dropAnswersAhead()
        const isSound = isSoundEvent(method, data[method])
        if (!isSound) logger.warn(`[WebSocket] malformed event dropped: ${method}`)
        // Even a malformed event says that something has changed.
        for (const listener of this.getListeners(method)) {
          if (isSound) void listener.deliver(data)
          else listener.callPollingRequest(true)
        }
      },
      onError: (error) => {
        logger.error(`[WebSocket] Failed to subscribe to event: ${method}. Fallback to polling.`, error)
        fallBackToPolling()
      },
      onComplete: fallBackToPolling,
    }
  }

  private checkPolling(): void {
    const isLive = [...this.sockets].some((socket) => socket.isAckReceived() && !this.retiredSockets.has(socket))
    for (const subscription of this.subscriptions) {
      const isListening = isLive && subscription.isWebSocketsEnabled() && !this.refusedMethods.has(subscription.method)
      if (isListening) subscription.stopPollingRequest()
      else subscription.startPollingRequest()
    }
  }

  private startAttempt({ isForced = false } = {}): void {
    if (!this.isEnabled || this.getListeners().length === 0) return
    if (this.connectionTimer && !isForced) return

    const delay = getBackoffDelay({ baseDelay: RECONNECT_TIMEOUT, failuresInRow: this.unconfirmedConnectionsInRow })
    // The upper bound keeps a device clock that was set back from holding the attempt.
    const wait = Math.min(this.connectionDate + delay - Date.now(), delay)
    if (isForced || wait < 0) this.connect()
    else this.connectionTimer = Timer.setTimeout(() => this.connect(), wait)
  }

  private cancelScheduledAttempt(): void {
    Timer.clearTimeout(this.connectionTimer)
    this.connectionTimer = undefined
  }

  private connect(): void {
    this.cancelScheduledAttempt()
    for (const pending of this.sockets) if (!pending.isAckReceived()) void this.drop(pending)
    this.connectionDate = Date.now()
    this.unconfirmedConnectionsInRow += 1

    const socket = new GraphqlSocketConnection({
      onConnectionAck: (acknowledged) => this.replaceOthersWith(acknowledged),
      onReconnect: (retired) => {
        this.retiredSockets.add(retired)
        this.mayHaveMissedEvents = true
        this.checkPolling()
        this.startAttempt()
      },
      onDisconnect: (ended) => {
        this.sockets.delete(ended)
        this.checkPolling()
      },
    })
    if (socket.isDisconnected) return
    this.sockets.add(socket)
    for (const listener of this.getListeners()) socket.subscribe(this.toSocketSubscription(listener))
  }

  private replaceOthersWith(acknowledged: GraphqlSocketConnection): void {
    this.unconfirmedConnectionsInRow = 0
    this.refusedMethods.clear()
    for (const socket of this.sockets) if (socket !== acknowledged) void this.drop(socket)
    this.checkPolling()

    // A short break ends before its first poll is due, and the server does not send again what it sent meanwhile.
    for (const listener of this.getListeners()) {
      if (this.mayHaveMissedEvents || listener.isPollingMustBeCalledOnConnect()) listener.callPollingRequest(true)
    }
    this.mayHaveMissedEvents = false
  }

  /** Forgotten at once: a subscriber that comes while the socket is closing needs a connection of its own. */
  private drop(socket: GraphqlSocketConnection): Promise<void> {
    this.sockets.delete(socket)
    return socket.disconnect()
  }
}
