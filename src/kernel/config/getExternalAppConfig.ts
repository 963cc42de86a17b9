import { promiseTimeout } from '@/kernel/async/promiseTimeout'
import { isObject } from '@/kernel/guards/guards'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { getNativeAppConfig } from './nativeAppConfig'

/** Switches that the operator can change without a release. Other keys are only shown in the developer tools. */
export interface ExternalAppConfig {
  advancedHttpRequestsDisabled?: boolean
  [key: string]: unknown
}

/** Every API request waits for the files, and a blocked address may never answer. */
const TIMEOUT = 5000
/** The operator need not have written each file, and some storages refuse what they do not have. */
const ABSENT_STATUSES = [403, 404]
/** In local storage, for each file: "true" or "false", if it named the switch when it last loaded. */
const SWITCH_KEYS = { general: 'advancedHttpRequestsDisabled', ofBuild: 'advancedHttpRequestsDisabledOfBuild' }

let loading: Promise<ExternalAppConfig> | undefined

async function fetchConfigFile(url: string): Promise<ExternalAppConfig> {
  const response = await fetch(`${url}?nocache=${Math.random()}`, { method: 'GET', credentials: 'same-origin' })
  if (ABSENT_STATUSES.includes(response.status)) return {}
  if (!response.ok) throw new Error(`${url} answered ${response.status}`)
  const body: unknown = await response.json()
  return isObject(body) ? body : {}
}

async function loadConfigFile(url: string, switchKey: string): Promise<ExternalAppConfig> {
  const memory = useLocalStorageManager()
  try {
    const config = await promiseTimeout({ promise: fetchConfigFile(url), timeout: TIMEOUT })
    memory.setItem(switchKey, String(config.advancedHttpRequestsDisabled))
    return config
  } catch (error) {
    console.warn('Failed to fetch external config', error)
    const last = memory.getItem(switchKey)
    return last === 'true' || last === 'false' ? { advancedHttpRequestsDisabled: last === 'true' } : {}
  }
}

async function loadExternalAppConfig(): Promise<ExternalAppConfig> {
  const { externalConfigStorage: storage, appBuildId } = getNativeAppConfig()
  if (!storage) return {}

  const [general, ofBuild] = await Promise.all([
    loadConfigFile(`${storage}/config.json`, SWITCH_KEYS.general),
    loadConfigFile(`${storage}/config-${appBuildId}.json`, SWITCH_KEYS.ofBuild),
  ])
  return { ...general, ...ofBuild }
}

/**
 * Loaded once for the life of the page. A file that fails counts as empty, but for the switch that it named last: that
 * decides which cookies the requests take along, and a customer whose password is not stored would be logged out.
 */
export function getExternalAppConfig(): Promise<ExternalAppConfig> {
  return (loading ??= loadExternalAppConfig())
}
