import { safeAsyncCall } from '@/kernel/async/safeCall'
import { logger } from '@/kernel/logging/logger'
import { findPlugin } from '@/platform/shellPlugins'

/** Start-up calls this once, after mounting. Never fails. */
export function startAttribution(): Promise<void> {
  return safeAsyncCall(async () => {
    const { initAppsflyer, resolveAppsflyerCookies, writeAttributionCookies } = await import('./appsflyer')
    try {
      await writeAttributionCookies(await initAppsflyer())
      resolveAppsflyerCookies(true)
    } catch (error) {
      resolveAppsflyerCookies(false)
      // A shell without the SDK is no failure.
      if (findPlugin('appsFlyer')) logger.warn('Unable to start attribution', error)
    }
  })
}
