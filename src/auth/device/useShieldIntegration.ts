/*
 * Loads the device's two shield ids once per call of the composable and exposes them as computed
 * values. A stored session is preferred; otherwise the shell plugin is asked and its answer is
 * stored for the next time.
 */
import { computed, shallowRef } from 'vue'
import { isString } from '@/kernel/guards/guards'
import { bindIsValidInterface } from '@/kernel/guards/recordGuards'
import type { DeviceShieldPlugin, ShieldSession } from '@/platform/plugins/authPlugins'
import { findPlugin } from '@/platform/shellPlugins'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { Storage } from '@/stores/storage/Storage'

const MAX_ATTEMPTS = 3

const isShieldSession = bindIsValidInterface<ShieldSession>({ session_id: isString, helmetId: isString })

/** The ids that fraud prevention gives this device. They are missing until loaded, and while the shield is off. */
export function useShieldIntegration() {
  const siteConfig = useSiteConfigStore()
  const session = shallowRef<ShieldSession>()
  let loading: Promise<void> | undefined

  async function requestSession(shield: DeviceShieldPlugin): Promise<ShieldSession> {
    // The loop has no end condition: it leaves by the return, or by the throw when attempt 3
    // fails. Failures 1 and 2 lead straight to the next attempt, without a pause.
    for (let attempt = 1; ; attempt += 1) {
      try {
        return await shield.getSession({ apiUrl: siteConfig.helmetAPIUrl, siteId: siteConfig.helmetSiteId })
      } catch (error) {
        if (attempt === MAX_ATTEMPTS) throw error
      }
    }
  }

  async function loadSession() {
    if (!siteConfig.isShieldEnabled) return
    const storage = new Storage({ id: 'shield-integration', guard: isShieldSession })
    session.value = storage.getItem().value
    const shield = findPlugin('deviceShield')
    if (session.value || !shield) return
    session.value = await requestSession(shield)
    await storage.set(session.value)
  }

  return {
    sessionId: computed(() => session.value?.session_id),
    helmetId: computed(() => session.value?.helmetId),
    // Callers share one promise, so parallel calls cannot request two sessions.
    load: () => (loading ??= loadSession()),
  }
}
