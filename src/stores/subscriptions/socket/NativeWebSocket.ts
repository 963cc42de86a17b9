/*
 * Wraps the shell's web-socket plugin in an object that behaves like a browser socket.
 * Construction starts the opening; the plugin then answers through callbacks, which set
 * `readyState` and pass through `raise` to the listeners. The plugin knows the socket by
 * `connectionId`, which arrives with the opening, so sending and closing depend on it. Failures of
 * the plugin calls are logged rather than thrown, and callers learn the outcome from events and
 * `readyState`.
 */
import { getNativeAppOrigin } from '@/kernel/config/nativeAppConfig'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import type { WebSocketConnectOptions, WebSocketRecord } from '@/platform/plugins/networkPlugins'
import { getPlugin } from '@/platform/shellPlugins'
import { getCookies } from '@/stores/cookies/shellCookies'

export const NORMAL_CLOSURE = 1000

export type SocketEventType = 'open' | 'message' | 'error' | 'close'

/** Besides `type` and `data`, an event has whatever the shell reported with it. */
export interface SocketEvent {
  type: SocketEventType
  data?: string
  code?: number
  reason?: string
  wasClean?: boolean
  isTrusted?: boolean
  timeStamp?: number
  exception?: string
}

type SocketListener = (event: SocketEvent) => void
type SocketOptions = Omit<WebSocketConnectOptions, 'url'>

/** The standard web-socket interface over the shell's plugin. It starts opening at once and never throws. */
export class NativeWebSocket {
  /**
   * These numbers follow the life of a socket, and `SocketWrapper` relies on that order: it
   * compares with `<` and `>=` and uses the state as an array index.
   */
  readonly CONNECTING = 0
  readonly OPEN = 1
  readonly CLOSING = 2
  readonly CLOSED = 3
  readonly binaryType = 'blob'
  readonly protocol = ''
  readonly extensions = ''
  readonly bufferedAmount = 0

  readyState: number = this.CONNECTING
  /** The plugin's id of the socket; empty until it is open. */
  connectionId = ''
  onopen: SocketListener | null = null
  onmessage: SocketListener | null = null
  onerror: SocketListener | null = null
  onclose: SocketListener | null = null

  private readonly listeners: [SocketEventType, SocketListener][] = []
  private readonly debug = getDebugLogger('websocket-native')

  constructor(
    readonly url: string,
    options: SocketOptions = {},
  ) {
    this.open(options).catch((error) => this.debug('unable to connect', error))
  }

  addEventListener(type: SocketEventType, listener: SocketListener): void {
    this.listeners.push([type, listener])
  }

  dispatchEvent(): boolean {
    return false
  }

  /**
   * A failure ends in the log and the caller gets no sign of it, so check `readyState` first, as
   * `SocketWrapper.send` does.
   */
  send(text: string): void {
    this.debug('send', text)
    try {
      getPlugin('webSocket').wsSend(this.connectionId, text)
    } catch (error) {
      this.debug('unable to send', error)
    }
  }

  /**
   * An open socket becomes CLOSING until the plugin reports the close; one that is still
   * connecting goes straight to CLOSED.
   */
  close(code?: number, reason?: string): void {
    this.readyState = this.readyState === this.OPEN ? this.CLOSING : this.CLOSED
    // Without an id there is nothing to close yet: `handleOpen` catches up.
    if (!this.connectionId) return
    try {
      getPlugin('webSocket').wsClose(this.connectionId, code, reason)
    } catch (error) {
      this.debug('unable to close', error)
    }
  }

  private async open(options: SocketOptions): Promise<void> {
    // The cookie is the customer's session: it must never reach a log.
    const headers = options.headers ?? { cookie: (await getCookies(getNativeAppOrigin())) ?? '' }
    // `close` may have been called while the cookie was being read. Stopping here means that no
    // connection is made for an abandoned socket.
    if (this.readyState !== this.CONNECTING) return
    getPlugin('webSocket').wsConnect(
      { ...options, url: this.url, headers },
      (record) => this.receive(record),
      (record) => this.handleOpen(record),
      (record) => this.raise('error', record),
    )
  }

  private handleOpen(record: { webSocketId: string }): void {
    this.connectionId = record.webSocketId
    // The socket was closed after `wsConnect` but before it had an id. Now that the id is set,
    // `close` can reach the plugin, and no 'open' event is raised.
    if (this.readyState !== this.CONNECTING) return this.close(NORMAL_CLOSURE, '')
    this.readyState = this.OPEN
    this.raise('open', record)
  }

  private receive({ message, ...record }: WebSocketRecord): void {
    const fields = { ...record, data: message }
    switch (record.callbackMethod) {
      case 'onMessage':
        return this.raise('message', fields)
      case 'onFail':
        return this.raise('error', fields)
      case 'onClose':
        this.readyState = this.CLOSED
        return this.raise('close', fields)
      default:
        this.debug('unknown record', fields)
    }
  }

  private raise(type: SocketEventType, fields: object): void {
    // `type` comes last so that a field of the same name in the record cannot replace it.
    const event: SocketEvent = { ...fields, type }
    this.debug(type, event)
    for (const [wanted, listener] of this.listeners) if (wanted === type) listener(event)
    this[`on${type}`]?.(event)
  }
}
