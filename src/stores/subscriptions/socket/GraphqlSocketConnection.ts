import type { SubscriptionData, SubscriptionMethod } from '@/api/types/subscriptions'
import { isNumber, isRecord, isString } from '@/kernel/guards/guards'
import { Json } from '@/kernel/json/Json'
import { logger } from '@/kernel/logging/logger'
import { ServerDate } from '@/kernel/time/ServerDate'
import { Timer } from '@/kernel/time/Timer'
import { GraphqlSocketMessageType as MessageType } from './GraphqlSocketMessageType'
import { NativeWebSocket, NORMAL_CLOSURE, type SocketEvent, type SocketEventType } from './NativeWebSocket'
import { getWebSocketBaseUrl, getWebSocketQuery, isWebSocketAvailable } from './socketAddress'

const OPEN_SOCKET_TIMEOUT = 10_000
const CLOSE_SOCKET_TIMEOUT = 1000
const SERVER_KEEP_ALIVE_TIMEOUT = 20_000
const KEEP_ALIVE_CHECK_PERIOD = 1000

export interface SocketSubscription {
  /** The method's name is also the operation's id on the wire. */
  id: SubscriptionMethod
  variables?: Record<string, unknown>
  onMessage(data: SubscriptionData): void
  onError(error: Error): void
  onComplete(): void
}

export interface ConnectionOwner {
  onConnectionAck(connection: GraphqlSocketConnection): void
  /** The connection asks for its replacement. If it was acknowledged, it goes on delivering until it is disconnected. */
  onReconnect(connection: GraphqlSocketConnection): void
  /** May come while the connection is still being created. */
  onDisconnect(connection: GraphqlSocketConnection): void
}

function closeAndWait(socket: NativeWebSocket): Promise<void> {
  return new Promise((resolve) => {
    socket.close()
    if (socket.readyState === socket.CLOSED) return resolve()
    // A dead socket never reports its end.
    const limit = Timer.setTimeout(resolve, CLOSE_SOCKET_TIMEOUT)
    socket.addEventListener('close', () => {
      Timer.clearTimeout(limit)
      resolve()
    })
  })
}

/** One socket's life, from opening to shutdown. It is never opened twice: its owner makes a new one. */
export class GraphqlSocketConnection {
  /** True from the moment at which the shutdown begins. */
  isDisconnected = false

  private socket?: NativeWebSocket
  private documents: Readonly<Record<string, string>> = {}
  private readonly subscriptions = new Map<string, SocketSubscription & { isSubscribed: boolean }>()
  private isConnectionAck = false
  private isReconnected = false
  private keepAliveDate = 0
  private sessionExpiresAt = 0
  private keepAliveInterval?: number
  private checkOpenedConnectionTimer?: number

  constructor(private readonly owner: ConnectionOwner) {
    if (!isWebSocketAvailable()) return
    try {
      this.open()
    } catch (error) {
      this.fail(error)
    }
  }

  isAckReceived(): boolean {
    return this.isConnectionAck
  }

  /** Starts at once, or with the acknowledgement. */
  subscribe(subscription: SocketSubscription): void {
    if (!isWebSocketAvailable() || this.subscriptions.has(subscription.id)) return
    this.subscriptions.set(subscription.id, { ...subscription, isSubscribed: false })
    this.startWaiting()
  }

  unsubscribe({ id }: { id: string }): void {
    if (this.subscriptions.get(id)?.isSubscribed) this.send({ id, type: MessageType.GQL_STOP })
    this.subscriptions.delete(id)
  }

  async reconnect(): Promise<void> {
    if (this.isReconnected) return
    this.isReconnected = true
    if (!this.isConnectionAck) await this.disconnect()
    this.owner.onReconnect(this)
  }

  async disconnect(): Promise<void> {
    if (this.isDisconnected) return
    this.isDisconnected = true
    Timer.clearTimeout(this.checkOpenedConnectionTimer)
    Timer.clearInterval(this.keepAliveInterval)

    if (this.socket && this.isConnectionAck) {
      for (const id of this.subscriptions.keys()) this.unsubscribe({ id })
      this.send({ type: MessageType.GQL_CONNECTION_TERMINATE })
      this.socket.close()
    } else if (this.socket) {
      await closeAndWait(this.socket)
    }
    this.socket = undefined
    this.owner.onDisconnect(this)
  }

  private open(): void {
    const socket = new NativeWebSocket(getWebSocketBaseUrl() + getWebSocketQuery(), { timeout: OPEN_SOCKET_TIMEOUT })
    this.socket = socket
    this.checkOpenedConnectionTimer = Timer.setTimeout(() => void this.reconnect(), OPEN_SOCKET_TIMEOUT)

    // What a socket reports while we close it must not ask for a replacement.
    const listen = (type: SocketEventType, listener: (event: SocketEvent) => void) =>
      socket.addEventListener(type, (event) => {
        if (!this.isDisconnected) listener(event)
      })

    listen('open', () => void this.initialise().catch((error) => this.fail(error)))
    listen('message', ({ data }) => this.receive(data))
    listen('close', (event) => {
      // The keep-alive check notices a close in good order, but only once it has something to compare with.
      if (event.code === NORMAL_CLOSURE && this.keepAliveDate > 0) return
      logger.warn(`[WebSocket] connection closed: ${Json.stringify(event)}`)
      void this.reconnect()
    })
    listen('error', (event) => {
      logger.warn(`[WebSocket] connection error: ${Json.stringify(event)}`)
      this.isReconnected = false
      this.isConnectionAck = false
      void this.reconnect()
    })
  }

  private async initialise(): Promise<void> {
    this.documents = (await import('./subscriptionDocuments')).subscriptionDocuments
    this.send({ type: MessageType.GQL_CONNECTION_INIT, payload: {} })
  }

  private fail(error: unknown): void {
    logger.error('[WebSocket] connection error', error)
    if (!this.isDisconnected) void this.reconnect()
  }

  private receive(text = ''): void {
    const frame = Json.parse(text, { validator: isRecord })
    if (!frame) return logger.warn('[WebSocket] unreadable frame dropped')
    const payload = isRecord(frame.payload) ? frame.payload : {}
    const subscription = isString(frame.id) ? this.subscriptions.get(frame.id) : undefined

    switch (frame.type) {
      case MessageType.GQL_CONNECTION_ACK:
        this.acknowledge(payload.expiresAt)
        break
      case MessageType.GQL_CONNECTION_KEEP_ALIVE:
        this.keepAliveDate = Date.now()
        break
      case MessageType.GQL_DATA:
        if (isRecord(payload.data)) subscription?.onMessage(payload.data)
        else logger.warn('[WebSocket] frame without data dropped')
        break
      case MessageType.GQL_ERROR:
        subscription?.onError(new Error(isString(payload.message) ? payload.message : undefined))
        break
      case MessageType.GQL_COMPLETE:
        subscription?.onComplete()
        break
      case MessageType.GQL_CONNECTION_ERROR:
        logger.error('[WebSocket] server connection error', frame.payload)
        void this.reconnect()
        break
      case MessageType.GQL_RECONNECT:
        void this.reconnect()
    }
  }

  private acknowledge(expiresAt: unknown): void {
    // An expiry that does not parse is NaN, which no time is past.
    this.sessionExpiresAt = isString(expiresAt) || isNumber(expiresAt) ? new Date(expiresAt).getTime() : Number.NaN
    this.isConnectionAck = true
    Timer.clearTimeout(this.checkOpenedConnectionTimer)
    this.startWaiting()
    Timer.clearInterval(this.keepAliveInterval)
    this.keepAliveInterval = Timer.setInterval(() => this.checkKeepAlive(), KEEP_ALIVE_CHECK_PERIOD)
    this.owner.onConnectionAck(this)
  }

  private checkKeepAlive(): void {
    // A device clock that was set back must not hide a dead socket until it gets there again.
    const isSilent = this.keepAliveDate > 0 && Math.abs(Date.now() - this.keepAliveDate) > SERVER_KEEP_ALIVE_TIMEOUT
    // The expiry is the server's: on a phone whose clock is ahead, every session would seem to be over.
    if (isSilent || ServerDate.now() > this.sessionExpiresAt) void this.reconnect()
  }

  private startWaiting(): void {
    if (!this.isConnectionAck) return
    for (const subscription of this.subscriptions.values()) {
      if (subscription.isSubscribed) continue
      subscription.isSubscribed = true
      const { id, variables } = subscription
      this.send({ id, type: MessageType.GQL_START, payload: { query: this.documents[id], variables } })
    }
  }

  /** A message for a socket that is not open is dropped: the next connection starts every subscription anew. */
  private send(message: { id?: string; type: MessageType; payload?: object }): void {
    const { socket } = this
    if (socket && socket.readyState === socket.OPEN) socket.send(JSON.stringify(message))
  }
}
