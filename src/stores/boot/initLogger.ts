import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { logger } from '@/kernel/logging/logger'
import { DEBUG_KEY, isDebugEnabled } from '@/kernel/storage/debugSwitches'
import { useRootStore } from '@/stores/root/useRootStore'

/** From here on the log goes to the server, and to the console only for developers. */
export function initLogger(): void {
  const root = useRootStore()
  logger.init({
    appName: '@frontend/web',
    appVersion: getNativeAppConfig().wwwVersion,
    remoteSaveAction: root.log,
    isConsoleOutputAllowed: () => root.isDevIP && !isDebugEnabled(DEBUG_KEY.ERROR_CONSOLE_DISABLED),
  })
}
