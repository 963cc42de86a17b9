import { useLocalStorageManager } from '@/kernel/storage/storageManagers'

const VPN_STARTED_KEY = 'vpnStarted'

/** Whether a VPN was started and not stopped again. It outlives a page that reloads, and perhaps the app. */
export function isVpnMarked(): boolean {
  return useLocalStorageManager().getItem(VPN_STARTED_KEY) !== null
}

export function markVpn(isStarted: boolean): void {
  if (isStarted) useLocalStorageManager().setItem(VPN_STARTED_KEY, '1')
  else useLocalStorageManager().removeItem(VPN_STARTED_KEY)
}
