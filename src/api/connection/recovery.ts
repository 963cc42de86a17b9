import type { ApiError } from '@/api/errors/ApiError'
import type { BaseClientOptions, ConnectionErrorResolver } from '@/api/http/BaseClient'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { logger } from '@/kernel/logging/logger'

const MAX_ORIGIN_SWITCHES = 3

/** Looks for an API origin that answers. Gives it when it is a new one, else null. */
export type RecoverApiOrigin = () => Promise<string | null>

export interface ApplicationClientOptions extends BaseClientOptions {
  /** Without it the client follows the switches of others, but starts none. */
  recoverApiOrigin?: RecoverApiOrigin
}

export interface RecoverableCall<Result> {
  send(): Promise<Result>
  isRecoverable(error: unknown): error is ApiError
  /** True when another origin is ready for the call. */
  switchOrigin(): Promise<boolean>
  /** True when the customer wants the call made again. */
  askToRetry(error: ApiError): Promise<boolean>
}

/** Tries a call on up to three further origins, then leaves it to the customer whether to start over. */
export async function sendWithRecovery<Result>(call: RecoverableCall<Result>): Promise<Result> {
  let switches = 0
  for (;;) {
    try {
      return await call.send()
    } catch (error) {
      if (!call.isRecoverable(error)) throw error
      if (switches < MAX_ORIGIN_SWITCHES && (await call.switchOrigin())) switches += 1
      else if (await call.askToRetry(error)) switches = 0
      else throw error
    }
  }
}

/** A search that breaks has found nothing: the caller must still get the error of its own call. */
export async function findNewOrigin(recoverApiOrigin?: RecoverApiOrigin): Promise<string | null> {
  try {
    return (await recoverApiOrigin?.()) ?? null
  } catch (error) {
    logger.warn('Unable to recover the API origin', normalizeError(error))
    return null
  }
}

export async function isRetryWanted(resolver: ConnectionErrorResolver, error: ApiError): Promise<boolean> {
  try {
    await resolver(error)
    return true
  } catch {
    return false
  }
}
