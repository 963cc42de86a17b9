export type NativeHttpSerializer = 'json' | 'urlencoded' | 'multipart'

export interface NativeHttpOptions {
  /** In lower case. */
  method: string
  serializer?: NativeHttpSerializer
  headers?: Record<string, string>
  data?: unknown
  responseType?: 'text'
  /** Seconds, as are the other two time-outs. */
  timeout?: number
  connectTimeout?: number
  readTimeout?: number
}

export interface NativeHttpResult {
  /** The HTTP status; -1 to -7 for a failure before any answer; -8 for an aborted request. */
  status?: number
  /** The body of a 2xx answer. */
  data?: string
  /** The body of any other answer, or what went wrong. */
  error?: string
  /** With lower-case names. */
  headers?: Record<string, string>
  /** The final address, after redirects. */
  url?: string
}

export type NativeHttpCallback = (result: NativeHttpResult) => void

/** Only a 2xx answer reaches `success`. Redirects are followed. */
export interface HttpPlugin {
  /** Returns the id that `abort` takes. */
  sendRequest(url: string, options: NativeHttpOptions, success: NativeHttpCallback, failure: NativeHttpCallback): number
  abort(requestId: number): void
  get(
    url: string,
    params: Record<string, string>,
    headers: Record<string, string>,
    success: NativeHttpCallback,
    failure: NativeHttpCallback,
  ): void
  /** Writes the answer to the file at `filePath`. */
  downloadFile(
    url: string,
    params: Record<string, string>,
    headers: Record<string, string>,
    filePath: string,
    success: () => void,
    failure: NativeHttpCallback,
  ): void
  /** The time-out of every request that names none. */
  setRequestTimeout(seconds: number): void
  /** What the client's own cookie jar holds for the address, as "a=1; b=2". */
  getCookieString(url: string): string
}

export interface NetworkInformationPlugin {
  /** The connection type; "none" when offline. */
  readonly type: string
}

export interface WebSocketConnectOptions {
  url: string
  /** Milliseconds allowed for opening. */
  timeout?: number
  headers?: Record<string, string>
}

export interface WebSocketRecord {
  callbackMethod: 'onMessage' | 'onFail' | 'onClose'
  message?: string
  /** The close code, with "onClose". */
  code?: number
  reason?: string
}

export interface WebSocketPlugin {
  /** Calls either `success` or `failure`, once; `receive` only after a success. */
  wsConnect(
    options: WebSocketConnectOptions,
    receive: (record: WebSocketRecord) => void,
    success: (record: { webSocketId: string }) => void,
    failure: (record: { exception: string }) => void,
  ): void
  wsSend(webSocketId: string, text: string): void
  wsClose(webSocketId: string, code?: number, reason?: string): void
}

/** The web view's cookie store, which the in-app browser shares. The HTTP plugin has a jar of its own. */
export interface CookiesPlugin {
  /** The cookies for the address, as "a=1; b=2". */
  getCookie(url: string): Promise<string>
  setCookie(url: string, name: string, value: string): Promise<void>
  /** Writes the store to disk. */
  flush(): Promise<void>
}
