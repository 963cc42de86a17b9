/*
 * Keeps at most one socket at a time and opens it when something is to be sent. `send` waits on
 * `connect`, whose promise is shared by the sends that arrive during the opening. A single timer
 * limits first the opening and then the idle time. Time-outs and close events both end in
 * `detach`, which forgets the socket, so that the next send starts afresh.
 */
import { Deferred } from '@/kernel/async/Deferred'
import { isNumber } from '@/kernel/guards/guards'
import { Json } from '@/kernel/json/Json'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { Timer } from '@/kernel/time/Timer'
import { NativeWebSocket, NORMAL_CLOSURE, type SocketEvent } from './NativeWebSocket'
import { getWebSocketQuery } from './socketAddress'
import { type CloseInfo, WebSocketCloseError } from './WebSocketCloseError'

const READY_STATE_TEXTS = ['CONNECTING', 'OPEN', 'CLOSING', 'CLOSED']

/** The closes that are no error. A phone loses its connection all the time, so the abnormal ones are among them. */
const EXPECTED_CLOSES: Record<number, string> = {
  1000: 'connection closed normally',
  1001: 'connection closed normally',
  1006: 'connection closed abnormally',
  4006: 'connection closed abnormally',
}

export interface SocketWrapperOptions {
  url: string
  /** Milliseconds allowed for opening, and for staying open without a send. */
  openTimeout: number
}

function describeClose(socket: NativeWebSocket, known: Partial<CloseInfo>): CloseInfo {
  // Defaults replace undefined but not null, which is why `handleClose` converts its values before
  // passing them on.
  const { code = 0, reason = '', wasClean = false, timestamp = performance.now() } = known
  return { code, reason, wasClean, socketUrl: socket.url, timestamp }
}

/** A socket that is only written to. It opens on the first send and closes when idle. */
export class SocketWrapper {
  /**
   * The socket and its promise are set and dropped together; `opening` stays settled while the
   * open socket is in use.
   */
  private held?: { socket: NativeWebSocket; opening: Deferred<NativeWebSocket> }
  private timeout?: number
  private readonly debug = getDebugLogger('websocket-wrapper')

  constructor(private readonly options: SocketWrapperOptions) {}

  connect(): Promise<NativeWebSocket> {
    if (this.held) {
      this.debug('connect: reuse existing socket')
      return this.held.opening.promise
    }
    this.debug('connect: create socket')
    const { url, openTimeout } = this.options
    // The query starts with a question mark, so the configured URL must not have one of its own.
    const socket = new NativeWebSocket(url + getWebSocketQuery(), { timeout: openTimeout })
    const opening = new Deferred<NativeWebSocket>()
    this.held = { socket, opening }
    this.restartTimer()

    // A socket that was detached while it was opening closes itself and never reports the opening.
    socket.addEventListener('open', () => {
      // From here the timer measures idleness: opening after 10 of 30 seconds still leaves a full
      // 30 before the socket is dropped.
      this.restartTimer()
      opening.resolve(socket)
    })
    socket.addEventListener('error', (event) => this.traceError(socket, event))
    socket.addEventListener('close', (event) => {
      // A detached socket may report its close late. Without this check it would detach the
      // successor that is held by then.
      if (this.held?.socket === socket) this.handleClose(socket, event)
    })
    return opening.promise
  }

  async send(message: unknown): Promise<void> {
    const socket = await this.connect()
    // The socket can be closing while it is still held, for example after `closeSocket` and before
    // its close event. A send then fails instead of opening another.
    if (socket.readyState !== socket.OPEN) {
      throw new WebSocketCloseError(describeClose(socket, { reason: 'socket was no longer open at send' }))
    }
    const text = JSON.stringify(message)
    this.debug('send: payload=', text)
    socket.send(text)
    this.restartTimer()
  }

  closeSocket(code = NORMAL_CLOSURE): void {
    if (this.isSocketOpen()) this.held?.socket.close(code)
    else this.debug('closeSocket: socket is not open')
  }

  /** Lets go of the socket. Sends that wait for it fail; with none waiting, `error` goes to the global handler. */
  detach(error?: Error, closeInfo?: CloseInfo): void {
    if (!this.held) return
    const { socket, opening } = this.held
    // Forgotten before it is closed, so that its own close event is ignored and a later `connect`
    // creates a new socket.
    this.held = undefined
    Timer.clearTimeout(this.timeout)
    if (socket.readyState < socket.CLOSING) {
      this.debug('detach and close socket')
      socket.close(NORMAL_CLOSURE, '')
    }

    // Still opening: the rejection reaches the sends waiting on this promise. After the opening,
    // an idle time-out passes no `error` and ends quietly.
    if (!opening.finished) {
      const info = closeInfo ?? describeClose(socket, { reason: 'detached by owner', wasClean: true })
      opening.reject(error ?? new WebSocketCloseError(info))
    } else if (error) {
      void Promise.reject(error)
    }
  }

  isSocketOpen(): boolean {
    const socket = this.held?.socket
    return socket !== undefined && socket.readyState === socket.OPEN
  }

  getReadyStateText(state: number): string {
    return READY_STATE_TEXTS[state] ?? `UNKNOWN(${state})`
  }

  private restartTimer(): void {
    Timer.clearTimeout(this.timeout)
    this.timeout = Timer.setTimeout(() => {
      if (this.held) this.detach(undefined, describeClose(this.held.socket, { reason: 'open timeout' }))
    }, this.options.openTimeout)
  }

  private handleClose(socket: NativeWebSocket, { code, reason, wasClean, timeStamp }: SocketEvent): void {
    const closeInfo = describeClose(socket, {
      code: isNumber(code) ? code : undefined,
      reason: reason ?? undefined,
      wasClean,
      timestamp: timeStamp,
    })
    // A code missing from the table gives undefined and so an error: 4011 is one, while 4006 and a
    // close without a code are not.
    const expected = isNumber(code) ? EXPECTED_CLOSES[code] : 'connection closed without a code'
    this.debug(expected ?? `connection close error, closeInfo=${Json.stringify(closeInfo)}`)
    this.detach(expected ? undefined : new WebSocketCloseError(closeInfo), closeInfo)
  }

  private traceError(socket: NativeWebSocket, { type, isTrusted, timeStamp }: SocketEvent): void {
    // Errors during or after closing are ignored. Earlier ones are just logged: the opening
    // promise stays pending until a close event or the time-out settles it.
    if (socket.readyState >= socket.CLOSING) return
    const errorInfo = {
      type,
      isTrusted,
      timestamp: timeStamp,
      socketReadyState: socket.readyState,
      socketUrl: socket.url,
      socketProtocol: socket.protocol,
      socketExtensions: socket.extensions,
      readyStateText: this.getReadyStateText(socket.readyState),
    }
    this.debug(`error, errorInfo=${Json.stringify(errorInfo)}`)
  }
}
