/*
 * Lets a developer start a test VPN connection from a fixed list and stop it again. connect
 * decodes the configuration of the chosen entry, hands it to startVpn and, on success, sets the
 * custom VPN mark in the shared store; a dialog tells either outcome. The names of connections in
 * progress sit in a reactive set, so each one has its own busy state.
 */
import { nextTick, reactive } from 'vue'
import { VpnProvider } from '@/api/enums/casino'
import { useCustomVpnStore } from '@/casino/game/launch/useCustomVpnStore'
import { showResult } from '@/devtools/shared/showResult'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { isRecord } from '@/kernel/guards/guards'
import { Json } from '@/kernel/json/Json'
import { decodeBase64Text } from '@/kernel/values/base64'
import { open } from '@/native/links/openAddress'
import { startVpn, stopVpn } from '@/native/vpn/vpn'
import type { TestVpnConfigs } from '@/platform/nativeAppConfig'

interface TestConnection {
  /**
   * Titles the dialogs and is the key of the busy state, so two entries must not share it.
   */
  name: string
  /** Of its button. */
  label: string
  provider: VpnProvider
  setting: keyof TestVpnConfigs
}

/**
 * The provider does not identify an entry: two of them use V2RAY and differ in their setting. The
 * test picks the first two by position.
 */
const CONNECTIONS: readonly TestConnection[] = [
  {
    name: 'Shadowsocks',
    label: 'Connect to Shadowsocks VPN',
    provider: VpnProvider.SHADOWSOCKS,
    setting: 'shadowsocks',
  },
  {
    name: 'SSH Proxy VPN',
    label: 'Connect to SSH Proxy VPN',
    provider: VpnProvider.SSHTUNNEL,
    setting: 'sshTunnel',
  },
  {
    name: 'V2Ray Vision Reality VPN',
    label: 'Connect to V2Ray Vision Reality VPN',
    provider: VpnProvider.V2RAY,
    setting: 'v2rayVisionReality',
  },
  {
    name: 'V2Ray Quic VPN',
    label: 'Connect to V2Ray Quic VPN',
    provider: VpnProvider.V2RAY,
    setting: 'v2rayQuic',
  },
]

/** The decoded configuration, as a list that is empty when the package has none that can be read. */
function readConfigurations({ provider, setting }: TestConnection) {
  const config = decodeBase64Text(getNativeAppConfig().devtools.testVpn[setting])
  // Parsing is only a check; what goes on is the decoded text itself. Without a usable
  // configuration startVpn gets an empty list, and its failure then shows as the error dialog.
  return config && Json.parse(config, { validator: isRecord }) ? [{ provider, config }] : []
}

/** Connects by hand, apart from any game. The connection outlives the developer tools, until it is stopped here. */
export function useVPN() {
  const { setCustomVpnConnected } = useCustomVpnStore()
  const connecting = reactive(new Set<string>())

  async function connect(connection: TestConnection): Promise<void> {
    const { name } = connection
    connecting.add(name)
    // The tick brings the busy state into the DOM, and the frame gives the browser a chance to
    // paint it before the start begins.
    await nextTick()
    await nextAnimationFrame()
    try {
      const result = await startVpn(readConfigurations(connection))
      // Reached only once startVpn has resolved, so a failed attempt leaves the mark of an earlier
      // connection as it was.
      setCustomVpnConnected(true)
      showResult(true, { title: `${name} Connection Success`, message: result })
    } catch (error) {
      showResult(false, { title: `${name} Connection Error`, message: String(normalizeError(error)) })
    } finally {
      // Runs after success and failure alike; otherwise a failed connection would stay busy for
      // good.
      connecting.delete(name)
    }
  }

  const { ipCheckUrl } = getNativeAppConfig().devtools

  return {
    connections: CONNECTIONS,
    isConnecting: ({ name }: TestConnection) => connecting.has(name),
    connect,
    /** Missing in a package without a page for it. */
    onCheckIP: ipCheckUrl ? () => void open(ipCheckUrl, '_blank') : undefined,
    onStopVPN() {
      // The stop is not awaited, so the mark is cleared without waiting for its outcome.
      void stopVpn()
      setCustomVpnConnected(false)
    },
  }
}
