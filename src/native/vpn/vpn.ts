import { VpnProvider } from '@/api/enums/casino'
import { promiseTimeout } from '@/kernel/async/promiseTimeout'
import { sleep } from '@/kernel/async/sleep'
import { logger } from '@/kernel/logging/logger'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { answerInTime } from '@/platform/answerInTime'
import { findPlugin, getPlugin } from '@/platform/shellPlugins'
import { isVpnMarked, markVpn } from './vpnMark'

const ATTEMPT_TIMEOUT = 30_000
/** The system needs a moment to move the app's traffic into the tunnel, and out of it. */
const SETTLE_AFTER_START = 3000
const SETTLE_AFTER_STOP = 600

export interface VpnConfiguration {
  provider: VpnProvider
  /** An OpenVPN profile, or the JSON text of a tunnel. Holds secrets. */
  config: string
  login?: string | null
  password?: string | null
}

const stateKey = defineScoped('native/vpn', () => ({
  /** A client may be connected or connecting, perhaps since before the page was loaded. */
  isStarted: isVpnMarked(),
  /** Counts the starts and stops; only the latest may go on. */
  turn: 0,
}))

function setStarted(isStarted: boolean): void {
  useScoped(stateKey).isStarted = isStarted
  markVpn(isStarted)
}

const hasClient = ({ provider }: VpnConfiguration) =>
  Boolean(findPlugin(provider === VpnProvider.OPENVPN ? 'openVpn' : 'tunnelVpn'))

async function connect({ provider, config, login, password }: VpnConfiguration): Promise<void> {
  const credentials = { login: login ?? undefined, password: password ?? undefined }
  if (provider === VpnProvider.OPENVPN) await getPlugin('openVpn').connect({ profile: config, ...credentials })
  else await getPlugin('tunnelVpn').connect({ provider, config, ...credentials })
}

// What a client says of a failure may quote the configuration, so it is never logged.
async function disconnect(): Promise<void> {
  setStarted(false)
  const clients = [findPlugin('openVpn'), findPlugin('tunnelVpn')]
  const stops = await Promise.allSettled(
    clients.map(async (client) => client && answerInTime('vpn', client.disconnect())),
  )
  if (stops.some(({ status }) => status === 'rejected')) logger.error('Unable to stop vpn')
}

function findHost({ provider, config }: VpnConfiguration): string {
  const pattern = provider === VpnProvider.OPENVPN ? /^\s*remote\s+(\S+)/m : /"host"\s*:\s*"([^"]*)"/
  return pattern.exec(config)?.[1] ?? ''
}

/** Tries the configurations in order and describes the first that connects. A stop or a newer start makes it fail. */
export async function startVpn(configurations: readonly VpnConfiguration[]): Promise<string> {
  const state = useScoped(stateKey)
  const turn = ++state.turn
  const isWanted = () => state.turn === turn

  for (const configuration of configurations.filter(hasClient)) {
    if (state.isStarted) await disconnect()
    if (!isWanted()) break
    const startedAt = new Date()
    setStarted(true)
    try {
      await promiseTimeout({ promise: connect(configuration), timeout: ATTEMPT_TIMEOUT })
    } catch {
      logger.warn(`Unable to connect to a VPN of the kind ${configuration.provider}`)
      if (!isWanted()) break
      // An attempt that timed out is still running, and would connect behind the next one's back.
      await disconnect()
      continue
    }
    // A stop that came while the client was connecting may have found nothing to stop.
    if (!state.isStarted) await disconnect()
    const timeTaken = Date.now() - startedAt.getTime()
    await sleep(SETTLE_AFTER_START)
    if (!isWanted()) break
    return [
      'Result: Success',
      `Provider: ${configuration.provider}`,
      `Host: ${findHost(configuration)}`,
      `Time taken: ${timeTaken}ms`,
      `Date connection started: ${startedAt.toISOString()}`,
    ].join(', ')
  }
  throw new Error('Failed to connect to VPN')
}

/** Never fails. Also ends a start that is under way. */
export async function stopVpn(): Promise<void> {
  const state = useScoped(stateKey)
  state.turn += 1
  if (!state.isStarted) return
  await disconnect()
  await sleep(SETTLE_AFTER_STOP)
}
