import { ApiError } from '@/api/errors/ApiError'
import { GqlApiBatchedSubRequestError } from '@/api/errors/subRequestErrors'
import { ApiIpBlockedError } from '@/api/errors/transportErrors'
import { letWebViewStandIn } from '@/api/http/nativeTransport'
import { promiseTimeout } from '@/kernel/async/promiseTimeout'
import { getNativeAppOrigin, isDomainBackupEnabled } from '@/kernel/config/nativeAppConfig'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { isSessionStorageAvailable } from '@/kernel/storage/storageAvailability'
import { useLocalStorageManager, useSessionStorageManager } from '@/kernel/storage/storageManagers'
import { SECOND_MS } from '@/kernel/time/durations'
import { getActiveDomain, storeActiveDomain } from './activeDomain'
import { MAIN_START_FAILED_KEY } from './backupConfig'
import { backupDebug } from './backupDebug'
import { checkDomainAlive } from './checkDomainAlive'
import { getDefaultDomain } from './domainRecords'
import { handleDomainBlock } from './handleDomainBlock'
import { createIterationService, nextDomainCandidate } from './nextDomainCandidate'

/** In session storage: the origins on which a start has failed, or two of them would send the app to and fro. */
const FAILED_ORIGINS_KEY = 'failedOrigins'
/** Where it is throttled, the main origin would take minutes to fail. */
const MAIN_PATIENCE = 10 * SECOND_MS

/** Rejects unless the origin gives the whole of the start data. */
export type AskForStart = (origin: string) => Promise<unknown>

/** The back end itself has refused, so it would do so on every origin. */
const isRefusal = (error: unknown) =>
  error instanceof GqlApiBatchedSubRequestError || error instanceof ApiIpBlockedError

const isInTime = (answer: Promise<unknown>) =>
  promiseTimeout({ promise: answer, timeout: MAIN_PATIENCE }).then(
    () => true,
    () => false,
  )

/**
 * The main origin speaks for the back end, and whoever moves must log in again. But where it is throttled, it passes the
 * probes and never gives a longer answer. So from the second failed start in a row on, a backup domain may prove better.
 * True when the main origin itself answers whole by then, and has not yet had this second chance.
 */
async function leaveThrottledMain(failed: readonly string[], askForStart: AskForStart): Promise<boolean> {
  const storage = useLocalStorageManager()
  const hasFailedBefore = storage.getItem(MAIN_START_FAILED_KEY) !== null
  storage.setItem(MAIN_START_FAILED_KEY, '1')
  if (!hasFailedBefore) return false

  const main = getDefaultDomain().value
  const mayStay = failed.indexOf(main) === failed.length - 1
  // If it does not even pass the probes, the start has already looked everywhere.
  await checkDomainAlive(main)
  const service = createIterationService()
  let domain = await nextDomainCandidate(service)
  for (; domain; domain = await nextDomainCandidate(service)) {
    if (failed.includes(domain.value)) continue
    try {
      await checkDomainAlive(domain.value)
      await askForStart(domain.value)
      const isMainBack = mayStay && (await isInTime(askForStart(main)))
      if (!isMainBack) await storeActiveDomain(domain)
      return isMainBack
    } catch (error) {
      backupDebug('no start data from a backup domain: ', error)
    }
  }
  return false
}

/**
 * A backup domain may pass the walk's checks and fail the start all the same, every time. Then the walk goes on without
 * it, the main origin first. True when the next start begins on an origin that has not failed yet, or has come back.
 */
export async function leaveFailedOrigin(error: unknown, askForStart: AskForStart): Promise<boolean> {
  // Without backup domains no probe has found out that the shell's client is silent.
  if (isSessionStorageAvailable() && letWebViewStandIn(true)) return true
  if (!(error instanceof ApiError) || isRefusal(error)) return false
  if (!isDomainBackupEnabled() || isPrerendering() || !isSessionStorageAvailable()) return false

  const origin = getNativeAppOrigin()
  const main = getDefaultDomain()
  const storage = useSessionStorageManager()
  const failed = [...(storage.getItem(FAILED_ORIGINS_KEY)?.split(' ') ?? []), origin]
  const isMainBack = origin === main.value && (await leaveThrottledMain(failed, askForStart))
  if (origin !== main.value) await handleDomainBlock(main, undefined, failed)
  const next = (await getActiveDomain())?.value
  const isLeft = isMainBack || (next !== undefined && !failed.includes(next))
  if (isLeft) storage.setItem(FAILED_ORIGINS_KEY, failed.join(' '))
  else storage.removeItem(FAILED_ORIGINS_KEY)
  return isLeft
}
