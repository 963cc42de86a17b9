import type { ApiError } from '@/api/errors/ApiError'
import { ApiConnectionError } from '@/api/errors/transportErrors'
import { resolveApi2Url, resolveOrigin } from '@/api/http/apiUrls'
import { getBaseHeaders, mergeHeaders } from '@/api/http/headers'
import { RestClient, type RestRequestOptions } from '@/api/rest/RestClient'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { removeQueryParameters } from '@/kernel/url/urlPaths'
import {
  type ApplicationClientOptions,
  findNewOrigin,
  isRetryWanted,
  type RecoverApiOrigin,
  sendWithRecovery,
} from './recovery'
import { isReadAwaited } from './whileAwaited'

interface ApplicationRestClientOptions extends ApplicationClientOptions {
  /** Rejects when the session is no longer the customer's. Nothing of theirs may then be changed or sent in it. */
  assertSession?: () => Promise<void> | undefined
}

/** The REST client that outlives its origin: it moves to a backup one, and in the end asks the customer to retry. */
export class ApplicationRestClient extends RestClient {
  /** Signs this client's announcements of an origin. Spelled out to survive minifying; a subclass gives its own. */
  protected readonly className: string = 'ApplicationRestClient'
  private readonly bus = useEventsBus()
  private readonly recoverApiOrigin?: RecoverApiOrigin
  private readonly assertSession: ApplicationRestClientOptions['assertSession']

  /** A client for the REST base of the API origin. */
  static withDefaults(options: ApplicationRestClientOptions = {}): ApplicationRestClient {
    return new this({
      method: 'GET',
      origin: resolveOrigin(),
      baseUrl: resolveApi2Url(),
      isOfflineProcessingEnabled: true,
      isConnectionRecoveryEnabled: true,
      isIpBlockLatchEnabled: true,
      ...options,
      headers: mergeHeaders(getBaseHeaders(), options.headers),
    })
  }

  constructor(options: ApplicationRestClientOptions = {}) {
    super({ ...options, origin: options.origin ?? (isPrerendering() ? '' : undefined) })
    this.recoverApiOrigin = options.recoverApiOrigin
    this.assertSession = options.assertSession
    if (!this.isConnectionRecoveryEnabled) return
    this.bus.on(BusEvent.API_ORIGIN_UPDATED, ({ origin, source }) => {
      if (source !== this.className) this.setOrigin(origin)
    })
  }

  override request<Answer>(options: RestRequestOptions<Answer>): Promise<Answer> {
    const isRead = (options.method ?? this.getDefaultMethod()).toUpperCase() === 'GET'
    let sentTo: string
    return sendWithRecovery({
      send: async () => {
        if (!isRead && !options.isDetached) await this.assertSession?.()
        sentTo = this.getOrigin()
        return super.request(options)
      },
      isRecoverable: (error): error is ApiError =>
        error instanceof ApiConnectionError && (!error.silent || (isRead && isReadAwaited())) && !this.isIpBlocked,
      switchOrigin: () => this.doAttemptConnectionRecovery(isRead ? sentTo : undefined),
      askToRetry: async (error) => {
        // The line is not dead if somebody has answered, such as a gateway. The page that waits then tells of it.
        const isAnswered = !!error.response || error.cause instanceof SyntaxError
        if (!this.connectionErrorResolver || (error.silent && isAnswered)) return false
        // Only the customer may send it again.
        if (!isRead) error.isMutation = true
        this.debug(`Connection error Rest client: ${removeQueryParameters(options.endpoint)}`)
        return isRetryWanted(this.connectionErrorResolver, error)
      },
    })
  }

  /** True when the client now has another origin than the one that failed, whoever found it. */
  async doAttemptConnectionRecovery(failedOrigin = this.getOrigin()): Promise<boolean> {
    // This switch and not the recovery one: card tokenisation follows the origin, but must not send a card to another.
    if (!this.isOfflineProcessingEnabled) return false

    const origin = await findNewOrigin(this.recoverApiOrigin)
    if (origin && origin !== this.getOrigin()) {
      this.setOrigin(origin)
      this.bus.emit(BusEvent.API_ORIGIN_UPDATED, { origin, source: this.className })
    }
    return this.getOrigin() !== failedOrigin
  }
}
