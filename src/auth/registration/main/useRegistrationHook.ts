import { type MaybeRefOrGetter, toValue, watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { useDoRegistration } from '@/api/operations/auth/registration'
import type { RegisterInput } from '@/api/types/auth/registration'
import { useShieldIntegration } from '@/auth/device/useShieldIntegration'
import { logger } from '@/kernel/logging/logger'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

// One for the application: the later steps need the ids too, when the main form has gone.
const shieldHookKey = defineScoped('registration/shield-hook', () => {
  const { sessionId, helmetId, load } = useShieldIntegration()

  function addShieldIds({ variables }: { variables: { options: RegisterInput } }) {
    const input = variables.options.simpleRegistration
    if (!input) return { variables }
    const simpleRegistration = { ...input, helmetDeviceId: sessionId.value, helmetId: helmetId.value }
    return { variables: { ...variables, options: { ...variables.options, simpleRegistration } } }
  }

  const client = useGraphqlClient()
  const hook = client && useDoRegistration(client, addShieldIds)
  return { load, stop: () => hook?.stop() }
})

/** Adds the ids of the device shield to each registration request. The shield is loaded once the condition holds. */
export function useRegistrationHook(condition: MaybeRefOrGetter<boolean>) {
  const { load, stop } = useScoped(shieldHookKey)
  watch(
    () => toValue(condition),
    (isMet) => isMet && load().catch((error) => logger.error('Failed to start shield integration', error)),
    { immediate: true },
  )
  return { stop }
}
