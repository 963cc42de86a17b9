/*
 * Collects what is known about the device and the build and sends it with the error straight to
 * Sentry. The values come from the native config, local storage and the backup domains, not from
 * the application's stores alone, since the start has failed. The caller waits for the collecting,
 * but not for the sending.
 */
import { logTelemetryToSentry } from '@/analytics/crash-reporting/sendSentryLog'
import { describeError } from '@/analytics/errors/describeError'
import { ApiErrorCode } from '@/api/errors/apiErrorCodes'
import { isOnline } from '@/kernel/async/isOnline'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import type { AbstractError } from '@/kernel/errors/AbstractError'
import { Json } from '@/kernel/json/Json'
import { logger } from '@/kernel/logging/logger'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { getActiveDomain } from '@/native/backup-domains/activeDomain'
import { collectBackupConfig } from '@/native/backup-domains/collectBackupConfig'
import { localeStorageKey } from '@/stores/i18n/locales'
import { useConditionValue } from '@/stores/layout/useConditionValue'
import { DeviceCustomerLoginStorage } from '@/stores/storage/DeviceCustomerLoginStorage'

/**
 * Stands in for a missing login, host or locale, so that the field is still present in the report.
 */
const UNKNOWN = 'N/A'
/** Asks the crash-reporting service to note the address that the report came from. */
const SENDER_IP_ADDRESS = '{{auto}}'

/** Reports a failed start, at a time when the crash reporter itself may not be running. Does not wait for the answer. */
export async function logStartAppError(error: AbstractError): Promise<void> {
  // Both codes are compared as text, so a number and a string with the same digits match. A
  // blocked address is an expected outcome and is not reported.
  if (String(error.code) === String(ApiErrorCode.API_IP_BLOCKED_ERROR)) return

  const { apkVersion, wwwVersion, appBuildId, sentryProjectId, sentryPublicKey } = getNativeAppConfig()
  // The three lookups run side by side; if one rejects, so does this function, and no report is
  // sent.
  const [domain, online, backupConfig] = await Promise.all([getActiveDomain(), isOnline(), collectBackupConfig()])
  logger.error('Start App Error', error)

  const report = {
    message: `Start App Error: ${Json.stringify(describeError(error))}`,
    release: useConditionValue('version'),
    tags: {
      locale: useLocalStorageManager().getItem(localeStorageKey) || UNKNOWN,
      host: domain?.value || UNKNOWN,
      apkVersion,
      wwwVersion,
      appBuildId,
      product: useConditionValue('product'),
      layout: useConditionValue('layout'),
      skin: useConditionValue('skin'),
      platform: useConditionValue('platform'),
    },
    user: { login: DeviceCustomerLoginStorage.getLogin() || UNKNOWN, ip_address: SENDER_IP_ADDRESS },
    extra: { isOnline: String(online), backupConfig: Json.stringify(backupConfig) },
  }
  // Since nobody awaits this promise, its failure has to be caught here, or it would surface as an
  // unhandled rejection.
  logTelemetryToSentry(sentryProjectId, sentryPublicKey, report).catch((failure: unknown) =>
    console.error('Unable to send start app error to Sentry:', failure),
  )
}
