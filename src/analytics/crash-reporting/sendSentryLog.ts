import { HttpError } from '@/api/errors/HttpError'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { maskAnalyticsPayload } from '@/kernel/url/analyticsMasking'

/** Posts one event without the SDK, as after a failed start. A build without a crash service sends nothing. */
export async function sendSentryLog(projectId: number | string, publicKey: string, event: object): Promise<void> {
  const { sentryOrigin } = getNativeAppConfig()
  if (!sentryOrigin) return
  const url = `${sentryOrigin}/api/${projectId}/store/`
  const { ok, status, statusText } = await fetch(url, {
    method: 'POST',
    headers: {
      'Content-Type': 'application/json',
      'X-Sentry-Auth': `Sentry sentry_version=7, sentry_key=${publicKey}`,
    },
    body: JSON.stringify(maskAnalyticsPayload(event)),
  })
  if (!ok) throw new HttpError({ message: statusText, status, url })
}

export const logTelemetryToSentry = sendSentryLog
