import type { ApiError } from '@/api/errors/ApiError'
import { ApiConnectionError, ApiRequestAbortedError } from '@/api/errors/transportErrors'
import type { GqlClientSettings } from '@/api/graphql/clientSettings'
import { GqlBatchedClient } from '@/api/graphql/GqlBatchedClient'
import { readDocument } from '@/api/graphql/operationDocument'
import type { OperationVariables, RequestOptions, ResultAccessor } from '@/api/graphql/requestOptions'
import { isSleptOver } from '@/api/graphql/retryPolicy'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { logger } from '@/kernel/logging/logger'
import {
  type ApplicationClientOptions,
  findNewOrigin,
  isRetryWanted,
  type RecoverApiOrigin,
  sendWithRecovery,
} from './recovery'

/** Signs this client's announcements of an origin. Spelled out to survive minifying. */
const CLASS_NAME = 'ApplicationGraphqlClient'

function isRecoverable(error: unknown): error is ApiError {
  return (error instanceof ApiConnectionError || error instanceof ApiRequestAbortedError) && !error.silent
}

/** The batched client that outlives its origin: it moves to a backup one, and in the end asks the customer to retry. */
export class ApplicationGraphqlClient extends GqlBatchedClient {
  private readonly bus = useEventsBus()
  private readonly recoverApiOrigin?: RecoverApiOrigin
  /** That of the latest switch. Every failed call waits for this one: a second login would abort it. */
  private sessionUpdate: Promise<void> = Promise.resolve()
  /** Grows with every login and logout, except the login that carries the session to a new origin. */
  private sessionNumber = 0
  private isUpdateLoginDue = false
  /** A further switch can begin one while the last is still logging in. */
  private updatesUnderWay = 0

  constructor(
    options: ApplicationClientOptions = {},
    settings: Partial<GqlClientSettings> = {},
    /** `updateSession`. False when the session there is not the customer's: what was meant for theirs is called off. */
    private readonly refreshSession?: () => Promise<unknown>,
  ) {
    super(options, settings)
    this.recoverApiOrigin = options.recoverApiOrigin
    if (!this.isConnectionRecoveryEnabled) return
    this.bus.on(BusEvent.API_ORIGIN_UPDATED, ({ origin, source }) => {
      if (source !== CLASS_NAME && origin !== this.getOrigin()) void this.moveTo(origin)
    })
  }

  override requestGraphql<Result = unknown>(
    text: string,
    variables: OperationVariables | undefined,
    resolver: ResultAccessor,
    options: RequestOptions = {},
    operation?: object,
  ): Promise<Result> {
    const { mutation, operationName } = readDocument(text)
    const { sessionNumber } = this
    // The search and the notice can outlast a login, a logout or another choice, and a mutation is meant for its own time.
    const isStillMeant = () =>
      !mutation || (sessionNumber === this.sessionNumber && options.isStillWanted?.() !== false)

    const send = () => super.requestGraphql<Result>(text, { options: variables?.options }, resolver, options, operation)
    return mutation && options.retry === 0
      ? this.sendOnce(send)
      : this.sendAnywhere(send, { ...options, mutation, operationName }, isStillMeant)
  }

  /** For a change that another client carries: rejects unless the session is still that of the customer who wants it. */
  async assertSession(): Promise<void> {
    const { sessionNumber } = this
    await this.sessionUpdate
    if (sessionNumber !== this.sessionNumber) throw new ApiRequestAbortedError({ silent: true })
  }

  /** Follows the client to another origin, and in the end asks the customer. */
  private sendAnywhere<Result>(
    send: () => Promise<Result>,
    options: RequestOptions & { mutation: boolean; operationName?: string },
    isStillMeant: () => boolean,
  ): Promise<Result> {
    let sentTo: string
    let created: number
    const assertStillMeant = () => {
      if (!isStillMeant()) throw new ApiRequestAbortedError({ silent: true, operationName: options.operationName })
    }
    return sendWithRecovery({
      send: () => {
        assertStillMeant()
        sentTo = this.getOrigin()
        created = Date.now()
        return send()
      },
      isRecoverable,
      switchOrigin: async () => {
        // Then the customer is asked. The connection may be as good as ever.
        const isForCustomer = () => isSleptOver({ ...options, created })
        if (isForCustomer()) return false
        // A query may also follow a switch made while it was under way. A mutation may have tried that origin already.
        const isReady = await this.doAttemptConnectionRecovery(options.mutation ? undefined : sentTo)
        return isReady && !isForCustomer()
      },
      askToRetry: (error) => {
        assertStillMeant()
        error.isStillMeant = isStillMeant
        return this.askToRetry(error)
      },
    })
  }

  override clearQueue(kept?: 'queries' | 'mutations'): void {
    // A new origin knows of no session yet, and the login that carries it over is due.
    if (kept === 'queries' && this.isUpdateLoginDue) return
    this.isUpdateLoginDue = false
    if (kept !== 'mutations') this.sessionNumber += 1
    super.clearQueue(kept)
  }

  /** True when the client now has another origin than the one that failed, whoever found it, and a session there. */
  override async doAttemptConnectionRecovery(failedOrigin = this.getOrigin()): Promise<boolean> {
    if (!this.isConnectionRecoveryEnabled) return false

    const origin = await findNewOrigin(this.recoverApiOrigin)
    if (origin && origin !== this.getOrigin()) {
      await this.moveTo(origin)
      // The update may have lost this origin too; the later switch has then been announced already.
      if (origin === this.getOrigin()) this.bus.emit(BusEvent.API_ORIGIN_UPDATED, { origin, source: CLASS_NAME })
      return true
    }
    if (this.getOrigin() === failedOrigin) return false
    await this.sessionUpdate
    return true
  }

  /** For a deposit and its like: a lost answer does not prove that the money stayed, so nothing sends it again. */
  private async sendOnce<Result>(send: () => Promise<Result>): Promise<Result> {
    try {
      return await send()
    } catch (error) {
      // For the sake of later calls. It is awaited so that the new login cannot abort the customer's next attempt.
      if (isRecoverable(error)) await this.doAttemptConnectionRecovery()
      throw error
    }
  }

  private async askToRetry(error: ApiError): Promise<boolean> {
    if (!this.connectionErrorResolver) return false
    error.isSessionUpdate = error.isForSession && this.updatesUnderWay > 0
    this.bus.emit(BusEvent.HANDLE_ERROR, { error })
    error.isRetryDeclined = !(await isRetryWanted(this.connectionErrorResolver, error))
    return !error.isRetryDeclined
  }

  /** Mutations wait for it, as after a switch. */
  updateSession(): Promise<void> {
    if (this.updatesUnderWay === 0) this.sessionUpdate = this.runSessionUpdate()
    return this.sessionUpdate
  }

  private moveTo(origin: string): Promise<void> {
    this.setOrigin(origin)
    this.sessionUpdate = this.runSessionUpdate()
    return this.sessionUpdate
  }

  private async runSessionUpdate(): Promise<void> {
    this.isUpdateLoginDue = true
    this.updatesUnderWay += 1
    this.setSessionAwaited(true)
    let isTheirs: unknown
    try {
      isTheirs = await this.refreshSession?.()
    } catch (error) {
      logger.warn('Unable to update the session', normalizeError(error))
    } finally {
      this.isUpdateLoginDue = false
      this.updatesUnderWay -= 1
      if (isTheirs === false) this.clearQueue('queries')
      this.setSessionAwaited(this.updatesUnderWay > 0)
    }
  }
}
