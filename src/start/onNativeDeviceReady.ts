import { requestIdleCallback } from '@/kernel/async/requestIdleCallback'
import { getNativeAppConfig, setDomainBackupEnabled } from '@/kernel/config/nativeAppConfig'
import { DEBUG_KEY, enableDebug, isDebugEnabled } from '@/kernel/storage/debugSwitches'
import { useLocalStorage } from '@/kernel/storage/storageManagers'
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
import { isVpnMarked } from '@/native/vpn/vpnMark'
import { getPlugin } from '@/platform/shellPlugins'
import { warmUp } from './warmUp'

const NATIVE_HTTP_TIMEOUT_SECONDS = 10

async function applyDebugLogging(): Promise<void> {
  const stored = isDebugEnabled(DEBUG_KEY.CONSOLE) && useLocalStorage().getItem(DEBUG_KEY.CONSOLE)
  const pattern = getNativeAppConfig().debugLogging || stored
  if (pattern) await enableDebug(DEBUG_KEY.CONSOLE, pattern)
}

/** A page that was reloaded during a game has left its VPN on, and everything would go on through it. */
async function stopLeftVpn(): Promise<void> {
  if (!isVpnMarked()) return
  await import('@/native/vpn/vpn').then(({ stopVpn }) => stopVpn(), console.warn)
}

/** Sets up the shell's services and settles the API origin. */
export async function onNativeDeviceReady(): Promise<void> {
  const { platformId, version } = getPlugin('lifecycle')
  console.info(`Device is ready: ${platformId}@${version}`)
  await applyDebugLogging()
  getPlugin('http').setRequestTimeout(NATIVE_HTTP_TIMEOUT_SECONDS)
  replaceWindowOpen()
  void applyBarHeights()
  await initSafeAreaInsets()
  subscribeDeepLinks()

  setDomainBackupEnabled(getStoredBackupStatus())
  await Promise.all([openDomainDatabase(), stopLeftVpn()])
  await setInitialActiveOrigin()
  const probing = handleDomainBlockIfEnabled()
  requestIdleCallback(warmUp)
  await probing

  void getAppGUID()
  void setDefaultLockedOrientation('portrait')
  interceptLinkClicks()
}
