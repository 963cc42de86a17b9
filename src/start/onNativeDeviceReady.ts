import { getNativeAppConfig, setDomainBackupEnabled } from '@/kernel/config/nativeAppConfig'
import { DEBUG_KEY, enableDebug } from '@/kernel/storage/debugSwitches'
import { getStoredBackupStatus } from '@/native/backup-domains/backupConfig'
import { openDomainDatabase } from '@/native/backup-domains/domainDatabase'
import { handleDomainBlockIfEnabled } from '@/native/backup-domains/handleDomainBlock'
import { setInitialActiveOrigin } from '@/native/backup-domains/setInitialActiveOrigin'
import { getAppGUID } from '@/native/identity/deviceIdentity'
import { replaceWindowOpen } from '@/native/links/openAddress'
import { interceptLinkClicks } from '@/native/links/openDocument'
import { subscribeDeepLinks } from '@/native/links/subscribeDeepLinks'
import { setDefaultLockedOrientation } from '@/native/screen/orientation'
import { initSafeAreaInsets } from '@/native/screen/safeAreaInsets'
import { applyBarHeights } from '@/native/screen/systemBars'
import { getPlugin } from '@/platform/shellPlugins'

const NATIVE_HTTP_TIMEOUT_SECONDS = 10

function applyDebugLogging(): void {
  const { debugLogging } = getNativeAppConfig()
  if (debugLogging) enableDebug(DEBUG_KEY.CONSOLE, debugLogging)
}

/** Sets up the shell's services and settles the API origin. */
export async function onNativeDeviceReady(): Promise<void> {
  const { platformId, version } = getPlugin('lifecycle')
  console.info(`Device is ready: ${platformId}@${version}`)
  applyDebugLogging()
  getPlugin('http').setRequestTimeout(NATIVE_HTTP_TIMEOUT_SECONDS)
  replaceWindowOpen()
  void applyBarHeights()
  await initSafeAreaInsets()
  subscribeDeepLinks()

  setDomainBackupEnabled(getStoredBackupStatus())
  await openDomainDatabase()
  await setInitialActiveOrigin()
  await handleDomainBlockIfEnabled()

  void getAppGUID()
  void setDefaultLockedOrientation('portrait')
  interceptLinkClicks()
}
