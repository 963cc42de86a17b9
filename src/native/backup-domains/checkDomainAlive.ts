import { getTimestamp, postTimestamp } from '@/api/connection/originProbes'
import { HttpError } from '@/api/errors/HttpError'
import { normalizeError } from '@/kernel/errors/normalizeError'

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

/** The origin was reached and the back end is down, so another origin would not help. */
export function isMaintenanceError(error: unknown): boolean {
  return (
    error instanceof DomainBlockError && error.cause instanceof HttpError && isMaintenanceStatus(error.cause.status)
  )
}

/** Rejects with a `DomainBlockError`. A block may let GET through and stop POST, so both are tried. */
export async function checkDomainAlive(origin: string): Promise<void> {
  try {
    await getTimestamp(origin)
    await postTimestamp(origin)
  } catch (error) {
    throw new DomainBlockError(origin, error)
  }
}
