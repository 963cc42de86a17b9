import { promiseTimeout } from '@/kernel/async/promiseTimeout'
import { isObject } from '@/kernel/guards/guards'
import { getNativeAppConfig } from './nativeAppConfig'

/** Switches that the operator can change without a release. Other keys are only shown in the developer tools. */
export interface ExternalAppConfig {
  advancedHttpRequestsDisabled?: boolean
  [key: string]: unknown
}

/** Every API request waits for the files, and a blocked address may never answer. */
const TIMEOUT = 5000

let loading: Promise<ExternalAppConfig> | undefined

async function fetchConfigFile(url: string): Promise<ExternalAppConfig> {
  const response = await fetch(`${url}?nocache=${Math.random()}`, { method: 'GET', credentials: 'same-origin' })
  if (!response.ok) throw new Error(`${url} answered ${response.status}`)
  const body: unknown = await response.json()
  return isObject(body) ? body : {}
}

async function loadConfigFile(url: string): Promise<ExternalAppConfig> {
  try {
    return await promiseTimeout({ promise: fetchConfigFile(url), timeout: TIMEOUT })
  } catch (error) {
    console.warn('Failed to fetch external config', error)
    return {}
  }
}

async function loadExternalAppConfig(): Promise<ExternalAppConfig> {
  const { externalConfigStorage: storage, appBuildId } = getNativeAppConfig()
  if (!storage) return {}

  const [general, ofBuild] = await Promise.all([
    loadConfigFile(`${storage}/config.json`),
    loadConfigFile(`${storage}/config-${appBuildId}.json`),
  ])
  return { ...general, ...ofBuild }
}

/** Loaded once for the life of the page; a file that fails counts as empty. */
export function getExternalAppConfig(): Promise<ExternalAppConfig> {
  return (loading ??= loadExternalAppConfig())
}
