import { ErrorHandlerType } from '@/api/enums/settings'
import { requestIdleCallback } from '@/kernel/async/requestIdleCallback'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { isAbstractError } from '@/kernel/errors/AbstractError'
import { isString } from '@/kernel/guards/guards'
import { setEarlyErrorSink, stopWrappingCallbacks } from '@/kernel/logging/earlyErrors'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { noop } from '@/kernel/values/functions'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import type { CaptureHint, CrashSdk } from './crashSdk'

const MAX_WAITING_REPORTS = 30
const IDLE_DEADLINE_MS = 5000

interface ReporterState {
  /** The address of the crash-reporting project; set only while reporting is on. */
  dsn?: string
  sdk?: CrashSdk
  /** What was captured before the SDK had loaded. */
  waiting: [error: unknown, hint: CaptureHint][]
}

const stateKey = defineScoped('crash-reporting/reporter', (): ReporterState => ({ waiting: [] }))

const debug = getDebugLogger('errors:crash-reporting')

/** The server's choice, else the project of this build. */
function findDsn(): string | undefined {
  const { dsn } = useSiteConfigStore().sentryOptions
  if (isString(dsn) && dsn) return dsn
  const { sentryOrigin, sentryProjectId, sentryPublicKey } = getNativeAppConfig()
  if (!sentryOrigin || !sentryProjectId || !sentryPublicKey) return undefined
  return `${sentryOrigin.replace('://', `://${sentryPublicKey}@`)}/${sentryProjectId}`
}

/** Switches crash reporting on if the site configuration asks for it. Reports wait for `loadSentryWhenIdle`. */
export function startSentry(): void {
  stopWrappingCallbacks()
  setEarlyErrorSink(noop)
  const settings = useSiteConfigStore().errorHandlerSettings
  if (settings?.enabled && settings.errorHandlerType === ErrorHandlerType.SENTRY) useScoped(stateKey).dsn = findDsn()
}

async function loadSdk(state: ReporterState, dsn: string): Promise<void> {
  try {
    const { startCrashSdk } = await import('./startCrashSdk')
    const sdk = (state.sdk ??= startCrashSdk(dsn))
    for (const [error, hint] of state.waiting.splice(0)) sdk.captureException(error, hint)
  } catch (error) {
    debug('unable to start', error)
  }
}

/** Start-up calls this after mounting, so that the SDK never competes with the first screen. */
export function loadSentryWhenIdle(): void {
  const state = useScoped(stateKey)
  const { dsn } = state
  if (dsn) requestIdleCallback(() => void loadSdk(state, dsn), { timeout: IDLE_DEADLINE_MS })
}

/** Does nothing while crash reporting is off. */
export function captureException(error: unknown, hint: CaptureHint = { level: 'error' }): void {
  const { dsn, sdk, waiting } = useScoped(stateKey)
  if (!dsn) return
  // The report filter runs later, by which time the error handler has cleared the original's `loggable` flag.
  const snapshot = isAbstractError(error) ? error.clone() : error
  if (sdk) sdk.captureException(snapshot, hint)
  else if (waiting.length < MAX_WAITING_REPORTS) waiting.push([snapshot, hint])
}
