import { safeAsyncCall } from '@/kernel/async/safeCall'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'

/** Starts a check of every known backup domain. Without a telemetry address there is nobody to tell, so nothing is checked. */
export function collectDomainTelemetry(): Promise<void> {
  return safeAsyncCall(async () => {
    const { telemetryLogOrigin, domainReportUrl } = getNativeAppConfig().analytics
    if (!telemetryLogOrigin && !domainReportUrl) return
    const { checkBackupDomains } = await import('./domainChecks')
    await checkBackupDomains()
  })
}
