import { logger } from '@/kernel/logging/logger'
import type { LiveUpdateSettings, LiveUpdateSyncOptions } from '@/platform/plugins/updatePlugins'
import { getPlugin } from '@/platform/shellPlugins'

const plugin = () => getPlugin('liveUpdate')

// Each of these rejects when the plugin fails or is missing.
export const getAppflowRuntimeServerBasePath = async () => plugin().getRuntimeServerBasePath()
export const getAppflowStoredServerBasePath = async () => plugin().getStoredServerBasePath()
export const getAppflowAppDetails = async () => plugin().getAppDetails()
export const getAppflowSavedPreferences = async () => plugin().getConfiguration()
export const getAppflowCurrentVersionSnapshot = async () => plugin().getCurrentVersion()
export const getAppflowRemoteUpdate = async () => plugin().checkForUpdate()
export const getAppflowManifestsDiff = async () => plugin().getManifestsDiff()

async function collectLiveUpdateData(): Promise<Record<string, unknown>> {
  const readers = {
    runtimeServerBasePath: getAppflowRuntimeServerBasePath,
    storedServerBasePath: getAppflowStoredServerBasePath,
    appDetails: getAppflowAppDetails,
    savedPreferences: getAppflowSavedPreferences,
    currentSnapshot: getAppflowCurrentVersionSnapshot,
  }
  const entries = Object.entries(readers).map(async ([name, read]) => [name, await read().catch(String)] as const)
  return Object.fromEntries(await Promise.all(entries))
}

/** Fetches and applies a waiting bundle. Never rejects; answers whether it went through. */
export async function sync(options: LiveUpdateSyncOptions = {}): Promise<boolean> {
  logger.info(`Run sync: options=${JSON.stringify(options)}`)
  try {
    await plugin().sync(options)
    return true
  } catch (error) {
    logger.error('Unable to sync the live update', error, await collectLiveUpdateData())
    return false
  }
}

/** Gives the plugin the site's settings when its own differ. Never rejects; answers whether it has them now. */
export async function updateDeviceConfig(site: LiveUpdateSettings = {}): Promise<boolean> {
  const { appId, channel, updateMethod, maxVersions, minBackgroundDuration, host } = site
  const wanted = { appId, channel, updateMethod: updateMethod?.toLowerCase(), maxVersions, minBackgroundDuration, host }
  const current = await getAppflowSavedPreferences().catch((error: unknown) => {
    logger.error('Unable to read the live-update configuration', error)
    return undefined
  })
  if (!current) return false

  const held = new Map(Object.entries(current))
  const differs = Object.entries(wanted).some(
    ([key, value]) => value !== undefined && held.has(key) && held.get(key) !== value,
  )
  if (!differs) return true

  logger.info(`Update the live-update configuration: ${JSON.stringify(wanted)}`)
  try {
    await plugin().configure(wanted)
    return true
  } catch (error) {
    logger.error('Unable to update the live-update configuration', error)
    return false
  }
}
