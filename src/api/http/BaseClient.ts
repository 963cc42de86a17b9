import type { ApiError } from '@/api/errors/ApiError'
import type { EarlyAnswers } from '@/api/early/EarlyAnswers'
import { safeCall } from '@/kernel/async/safeCall'
import { getEnvironmentCookies, getLocationOrigin } from '@/kernel/environment/environment'
import { isRecord } from '@/kernel/guards/guards'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { isOnApiOrigin, trimTrailingSlashes } from './apiUrls'
import { type HeaderRecord, mergeHeaders, toCookieHeader } from './headers'
import { IndexedDbKeyValueStore } from './IndexedDbKeyValueStore'

export interface BaseClientOptions {
  /** The API origin by default. With an empty one, endpoints are whole URLs. */
  origin?: string | null
  baseUrl?: string
  method?: string
  headers?: HeaderRecord
  credentials?: RequestCredentials
  /** Idempotent requests may wait for the network, and go out again when it drops. */
  isOfflineProcessingEnabled?: boolean
  /** The client follows the API origin when it changes. */
  isConnectionRecoveryEnabled?: boolean
  /** Once the server has blocked this address, the client sends nothing more. */
  isIpBlockLatchEnabled?: boolean
}

/** Tells the customer of a lost connection. Resolves when they want to retry, rejects when they close the notice. */
export type ConnectionErrorResolver = (error: ApiError) => Promise<unknown>

/** What every API client has: an address, headers, the IP-block latch and a response cache. */
export class BaseClient {
  readonly isOfflineProcessingEnabled: boolean
  readonly isConnectionRecoveryEnabled: boolean
  readonly isIpBlockLatchEnabled: boolean
  /** What the start has asked for ahead, for the application's own clients. */
  earlyAnswers?: EarlyAnswers
  protected isIpBlocked = false
  protected connectionErrorResolver: ConnectionErrorResolver | null = null
  protected defaultCacheTTL = 0
  protected debug = getDebugLogger('api:client')

  private origin: string
  private baseUrl: string
  private readonly method: string
  private readonly credentials: RequestCredentials
  private headers: HeaderRecord
  private customHeaders: HeaderRecord = {}
  private readonly cookies = toCookieHeader(getEnvironmentCookies())
  private readonly ipBlockedListeners = new Set<() => void>()
  private cacheStore?: IndexedDbKeyValueStore

  constructor(options: BaseClientOptions = {}) {
    this.origin = options.origin ?? trimTrailingSlashes(getLocationOrigin())
    this.baseUrl = options.baseUrl ?? ''
    this.method = options.method ?? 'GET'
    this.credentials = options.credentials ?? 'include'
    this.headers = mergeHeaders(options.headers)
    this.isOfflineProcessingEnabled = options.isOfflineProcessingEnabled ?? false
    this.isConnectionRecoveryEnabled = options.isConnectionRecoveryEnabled ?? false
    this.isIpBlockLatchEnabled = options.isIpBlockLatchEnabled ?? false
  }

  getOrigin(): string {
    return this.origin
  }

  setOrigin(origin: string): void {
    this.earlyAnswers?.drop()
    this.origin = origin
  }

  getBaseUrl(): string {
    return this.baseUrl
  }

  setBaseUrl(url: string): void {
    this.baseUrl = trimTrailingSlashes(url)
  }

  getDefaultMethod(): string {
    return this.method
  }

  getCredentials(): RequestCredentials {
    return this.credentials
  }

  /** Adds to the client's fixed headers. */
  setHeaders(headers: HeaderRecord): void {
    this.headers = mergeHeaders(this.headers, headers)
  }

  getCustomHeaders(): HeaderRecord {
    return this.customHeaders
  }

  /** Adds to the headers that change at run time, such as the language and the theme. */
  setCustomHeaders(headers: HeaderRecord): void {
    this.customHeaders = { ...this.customHeaders, ...headers }
  }

  /** The headers of a request to `url`. The page's cookies go to the API origin alone. */
  getHeaders(extra: HeaderRecord = {}, url = this.origin): Record<string, string> {
    const cookie = this.cookies && isOnApiOrigin(url) ? { cookie: this.cookies } : undefined
    return mergeHeaders(this.headers, this.customHeaders, extra, cookie)
  }

  /** Calls the listener once, at once if the client is blocked already. Returns the function that removes it. */
  onIpBlocked(listener: () => void): () => void {
    this.ipBlockedListeners.add(listener)
    if (this.isIpBlocked) listener()
    return () => this.ipBlockedListeners.delete(listener)
  }

  /** Closes the latch, for the life of the client. */
  markIpBlocked(): void {
    if (this.isIpBlocked || !this.isIpBlockLatchEnabled) return
    this.debug('client ip is blocked, further requests fail without sending')
    this.isIpBlocked = true
    for (const listener of Array.from(this.ipBlockedListeners)) safeCall(listener)
  }

  setConnectionErrorResolver(resolver: ConnectionErrorResolver | null): void {
    this.connectionErrorResolver = resolver
  }

  /** The time to live for requests that name none; `Infinity` keeps answers for ever. */
  setDefaultCacheTtl(milliseconds: number): void {
    this.defaultCacheTTL = milliseconds
  }

  async setCache(key: string, value: unknown, ttl: number): Promise<void> {
    const expires = Number.isFinite(ttl) && ttl > 0 ? Date.now() + ttl : 0
    await this.getCacheStore().setItem(key, { expires, value })
  }

  /** `undefined` when nothing is stored or its time has passed. */
  async getCache(key: string): Promise<unknown> {
    const record = await this.getCacheStore().getItem(key)
    if (!isRecord(record) || typeof record.expires !== 'number') return undefined
    return record.expires === 0 || Date.now() <= record.expires ? record.value : undefined
  }

  /** All clients share one cache. */
  async clearCache(): Promise<void> {
    await this.getCacheStore().clear()
  }

  private getCacheStore(): IndexedDbKeyValueStore {
    return (this.cacheStore ??= new IndexedDbKeyValueStore({ dbName: 'cache', storeName: 'api' }))
  }
}
