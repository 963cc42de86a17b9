import { useGraphqlClient } from '@/api/connection/apiClients'
import {
  useDoLogin,
  useDoLoginCas,
  useDoLoginFingerprint,
  useDoLoginG2sv,
  useDoLoginPinCode,
} from '@/api/operations/auth/login'
import type { LoginContext } from '@/api/types/auth/login'
import { useShieldIntegration } from '@/auth/device/useShieldIntegration'
import { logger } from '@/kernel/logging/logger'

/** Between `start` and `stop`, every login request carries the ids of the device shield. */
export function useLoginShieldIntegration() {
  const { sessionId, helmetId, load } = useShieldIntegration()
  const hooks: { stop(): void }[] = []

  function addShieldIds<Input extends LoginContext>({ variables }: { variables: { options: Input } }) {
    const options = { ...variables.options, helmetDeviceId: sessionId.value, helmetId: helmetId.value }
    return { variables: { ...variables, options } }
  }

  function start() {
    load().catch((error) => logger.error('Failed to start shield integration', error))
    const client = useGraphqlClient()
    if (!client) return
    hooks.push(
      useDoLogin(client, addShieldIds),
      useDoLoginCas(client, addShieldIds),
      useDoLoginFingerprint(client, addShieldIds),
      useDoLoginG2sv(client, addShieldIds),
      useDoLoginPinCode(client, addShieldIds),
    )
  }

  function stop() {
    while (hooks.length > 0) hooks.pop()?.stop()
  }

  return { start, stop }
}
