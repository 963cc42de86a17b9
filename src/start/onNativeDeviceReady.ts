import { getNativeAppConfig, setDomainBackupEnabled } from '@/kernel/config/nativeAppConfig'
import { DEBUG_KEY, enableDebug, isDebugEnabled } from '@/kernel/storage/debugSwitches'
import { useLocalStorage } from '@/kernel/storage/storageManagers'
import { getStoredBackupStatus } from '@/native/backup-domains/backupConfig'
import { openDomainDatabase } from '@/native/backup-domains/domainDatabase'
import { handleDomainBlockIfEnabled } from '@/native/backup-domains/handleDomainBlock'
import { setInitialActiveOrigin } from '@/native/backup-domains/setInitialActiveOrigin'
import { isVpnMarked } from '@/native/vpn/vpnMark'
import { getPlugin } from '@/platform/shellPlugins'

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

/** Settles the API origin and sets up the shell's services. `onProbing` is called once the origin's probes have left. */
export async function onNativeDeviceReady(onProbing?: () => void): Promise<void> {
  const { platformId, version } = getPlugin('lifecycle')
  console.info(`Device is ready: ${platformId}@${version}`)
  await applyDebugLogging()
  getPlugin('http').setRequestTimeout(NATIVE_HTTP_TIMEOUT_SECONDS)

  setDomainBackupEnabled(getStoredBackupStatus())
  await Promise.all([openDomainDatabase(), stopLeftVpn()])
  const probing = handleDomainBlockIfEnabled(await setInitialActiveOrigin())
  onProbing?.()

  const { connectShell, startShellServices } = await import('./shellServices')
  await Promise.all([connectShell().then(startShellServices), probing])
}
