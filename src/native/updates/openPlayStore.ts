import type { MarketCallbacks } from '@/platform/plugins/updatePlugins'
import { getPlugin } from '@/platform/shellPlugins'

export const getNativePluginMarket = () => getPlugin('market')

/** Opens an application's page in the store. A missing plugin goes to `error`, and is thrown when there is none. */
export function openPlayStore(appId: string, callbacks: MarketCallbacks = {}): void {
  try {
    getNativePluginMarket().open(appId, callbacks)
  } catch (error) {
    if (!callbacks.error) throw error
    callbacks.error(error)
  }
}
