import { useGraphqlClient, useRestClient } from '@/api/connection/apiClients'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'

/** Where a developer's own base URLs are kept. The card-tokenisation client reads its own for each request. */
export const apiStorageKeys = { api1Url: 'API_1_URL', api2Url: 'API_2_URL', api3Url: 'API_3_URL' } as const

export type ApiBaseUrls = Record<keyof typeof apiStorageKeys, string>

/**
 * A path of the API's own host, and no beginning of another. The clients put it right behind the origin, where
 * ".other.host" or "@other.host" would send sessions and cards elsewhere, and "//other.host" would if that is empty.
 */
export const API_BASE_URL_PATTERN = /^\/(?![/\\\s])/

/** The developer's own base URL; empty when there is none that can be used. */
export function readStoredBaseUrl(name: keyof ApiBaseUrls): string {
  const url = useLocalStorageManager().getItem(apiStorageKeys[name]) ?? ''
  return API_BASE_URL_PATTERN.test(url) ? url : ''
}

export function restoreApiBaseUrls(): void {
  const api1Url = readStoredBaseUrl('api1Url')
  const api2Url = readStoredBaseUrl('api2Url')
  if (api1Url) useGraphqlClient()?.setBaseUrl(api1Url)
  if (api2Url) useRestClient()?.setBaseUrl(api2Url)
}

/** Answers whether the URLs hold now. Unless each is a path, nothing changes. */
export function updateApiBaseUrls({ api1Url, api2Url, api3Url }: ApiBaseUrls): boolean {
  if (![api1Url, api2Url, api3Url].every((url) => API_BASE_URL_PATTERN.test(url))) return false
  useGraphqlClient()?.setBaseUrl(api1Url)
  useRestClient()?.setBaseUrl(api2Url)

  const storage = useLocalStorageManager()
  storage.setItem(apiStorageKeys.api1Url, api1Url)
  storage.setItem(apiStorageKeys.api2Url, api2Url)
  storage.setItem(apiStorageKeys.api3Url, api3Url)
  return true
}
