import { ApiError } from '@/api/errors/ApiError'
import { GqlApiBatchedSubRequestError } from '@/api/errors/subRequestErrors'
import { ApiIpBlockedError } from '@/api/errors/transportErrors'
import { letWebViewStandIn } from '@/api/http/nativeTransport'
import { getNativeAppOrigin, isDomainBackupEnabled } from '@/kernel/config/nativeAppConfig'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { isSessionStorageAvailable } from '@/kernel/storage/storageAvailability'
import { useSessionStorageManager } from '@/kernel/storage/storageManagers'
import { getActiveDomain } from './activeDomain'
import { getDefaultDomain } from './domainRecords'
import { handleDomainBlock } from './handleDomainBlock'

/** In session storage: the origins on which a start has failed, or two of them would send the app to and fro. */
const FAILED_ORIGINS_KEY = 'failedOrigins'

/** The back end itself has refused, so it would do so on every origin. */
const isRefusal = (error: unknown) =>
  error instanceof GqlApiBatchedSubRequestError || error instanceof ApiIpBlockedError

/**
 * A backup domain may pass the walk's checks and fail the start all the same, every time. Then the walk goes on without
 * it, the main origin first. True when the next start begins on an origin that has not failed yet. The main origin speaks
 * for the back end, so it is never left: whoever moved would have to log in again, and find the same.
 */
export async function leaveFailedOrigin(error: unknown): Promise<boolean> {
  // Without backup domains no probe has found out that the shell's client is silent.
  if (isSessionStorageAvailable() && letWebViewStandIn(true)) return true
  const origin = getNativeAppOrigin()
  const main = getDefaultDomain()
  if (!(error instanceof ApiError) || isRefusal(error) || origin === main.value) return false
  if (!isDomainBackupEnabled() || isPrerendering() || !isSessionStorageAvailable()) return false

  const storage = useSessionStorageManager()
  const failed = [...(storage.getItem(FAILED_ORIGINS_KEY)?.split(' ') ?? []), origin]
  await handleDomainBlock(main, undefined, failed)
  const next = (await getActiveDomain())?.value
  const isLeft = next !== undefined && !failed.includes(next)
  if (isLeft) storage.setItem(FAILED_ORIGINS_KEY, failed.join(' '))
  else storage.removeItem(FAILED_ORIGINS_KEY)
  return isLeft
}
