import { safeAsyncCall } from '@/kernel/async/safeCall'
import { logger } from '@/kernel/logging/logger'
import { findPlugin } from '@/platform/shellPlugins'

/** Start-up calls this once, after mounting. Never fails. */
export function startAttribution(): Promise<void> {
  return safeAsyncCall(async () => {
    const { initAppsflyer, resolveAppsflyerCookies, writeAttributionCookies, writeBuildCookies } =
      await import('./appsflyer')
    try {
      // What the SDK knows of the install is written last, and so wins over the build's own partner.
      const [conversion] = await Promise.all([initAppsflyer(), writeBuildCookies()])
      await writeAttributionCookies(conversion)
      resolveAppsflyerCookies(true)
    } catch (error) {
      resolveAppsflyerCookies(false)
      // A shell without the SDK is no failure.
      if (findPlugin('appsFlyer')) logger.warn('Unable to start attribution', error)
    }
  })
}
