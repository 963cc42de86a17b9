import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { Json } from '@/kernel/json/Json'
import { toLogJson } from '@/kernel/logging/logEntry'
import { logger, type RemoteLogRecord } from '@/kernel/logging/logger'
import { DEBUG_KEY, isDebugEnabled } from '@/kernel/storage/debugSwitches'
import { isSensitiveAnalyticsUrl, maskAnalyticsPayload } from '@/kernel/url/analyticsMasking'
import { useRootStore } from '@/stores/root/useRootStore'

/** The payload is masked value by value: as one text, the mask would run on over the rest of its JSON. */
function maskSecretPaths({ payload, ...record }: RemoteLogRecord): RemoteLogRecord {
  return {
    ...maskAnalyticsPayload(record),
    payload: isSensitiveAnalyticsUrl(payload) ? toLogJson(maskAnalyticsPayload(Json.parse(payload))) : payload,
  }
}

/** From here on the log goes to the server, and to the console only for developers. */
export function initLogger(): void {
  const root = useRootStore()
  logger.init({
    appName: '@frontend/web',
    appVersion: getNativeAppConfig().wwwVersion,
    remoteSaveAction: (record) => root.log(maskSecretPaths(record)),
    isConsoleOutputAllowed: () => root.isDevIP && !isDebugEnabled(DEBUG_KEY.ERROR_CONSOLE_DISABLED),
  })
}
