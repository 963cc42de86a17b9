import { getVpnConfigs } from '@/casino/lobby/data/useEgsApi'
import { startVpn } from '@/native/vpn/vpn'
import { useGraphqlClient } from '@/api/connection/apiClients'

/** Rejects when no configuration connects. Once `isWanted` says no, nothing more is started. */
export async function startVpnGame(gameId: string, isWanted: () => boolean = () => true): Promise<void> {
  const configs = await getVpnConfigs(gameId)
  if (!isWanted()) return
  await startVpn(
    configs.map(({ provider, configuration, login, password }) => ({
      provider,
      config: configuration,
      ...(login && { login }),
      ...(password && { password }),
    })),
  )
  void useGraphqlClient()?.flush()
}
