import { defineStore } from 'pinia'
import { ref } from 'vue'
import { stopVpn } from '@/native/vpn/vpn'
import { setterOf } from '@/kernel/values/setterOf'

export const useCustomVpnStore = defineStore('custom-vpn', () => {
  /** The developer tools have started a VPN by hand, which no game may stop. */
  const isCustomVpnConnected = ref(false)

  /** Never fails. Also ends a connection that is under way. */
  async function stopAllVPNs(): Promise<void> {
    if (!isCustomVpnConnected.value) await stopVpn()
  }

  return { isCustomVpnConnected, setCustomVpnConnected: setterOf(isCustomVpnConnected), stopAllVPNs }
})
