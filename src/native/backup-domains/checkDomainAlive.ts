import { getTimestamp, postTimestamp } from '@/api/connection/originProbes'
import { HttpError } from '@/api/errors/HttpError'
import { ApiServiceUnavailableError } from '@/api/errors/transportErrors'
import { letWebViewStandIn } from '@/api/http/nativeTransport'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { noop } from '@/kernel/values/functions'

export class DomainBlockError extends Error {
  override readonly name = 'DomainBlockError'
  override readonly cause: Error

  constructor(
    readonly domain: string,
    cause: unknown,
  ) {
    super('Domain block error')
    this.cause = normalizeError(cause)
  }

  toJSON() {
    return { name: this.name, domain: this.domain, cause: String(this.cause) }
  }

  override toString(): string {
    return JSON.stringify(this)
  }
}

export function isMaintenanceStatus(status: number | undefined): boolean {
  return status === 502 || status === 503
}

/** The domain was reached, and reports that the back end is down. */
export function isMaintenanceError(error: unknown): boolean {
  return (
    error instanceof DomainBlockError && error.cause instanceof HttpError && isMaintenanceStatus(error.cause.status)
  )
}

/** The same of the query endpoint alone. What stops only such requests may also be a block, so another domain may help. */
export function isQueryMaintenanceError(error: unknown): boolean {
  return error instanceof DomainBlockError && error.cause instanceof ApiServiceUnavailableError
}

/**
 * Rejects with a `DomainBlockError`. A block may let GET through and stop POST, so both are tried, side by side. When both
 * fail, the GET tells why.
 */
export async function checkDomainAlive(origin: string): Promise<void> {
  const restProbe = getTimestamp(origin)
  const queryProbe = postTimestamp(origin)
  queryProbe.catch(noop)
  try {
    await restProbe
    await queryProbe
  } catch (error) {
    if (letWebViewStandIn()) return checkDomainAlive(origin)
    throw new DomainBlockError(origin, error)
  }
}
