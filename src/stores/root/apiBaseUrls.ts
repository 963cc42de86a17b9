import { useGraphqlClient, useRestClient } from '@/api/connection/apiClients'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'

/** Where a developer's own base URLs are kept. The card-tokenisation client reads its own for each request. */
export const apiStorageKeys = { api1Url: 'API_1_URL', api2Url: 'API_2_URL', api3Url: 'API_3_URL' } as const

export type ApiBaseUrls = Record<keyof typeof apiStorageKeys, string>

export function restoreApiBaseUrls(): void {
  const storage = useLocalStorageManager()
  const api1Url = storage.getItem(apiStorageKeys.api1Url)
  const api2Url = storage.getItem(apiStorageKeys.api2Url)
  if (api1Url) useGraphqlClient()?.setBaseUrl(api1Url)
  if (api2Url) useRestClient()?.setBaseUrl(api2Url)
}

export function updateApiBaseUrls({ api1Url, api2Url, api3Url }: ApiBaseUrls): void {
  useGraphqlClient()?.setBaseUrl(api1Url)
  useRestClient()?.setBaseUrl(api2Url)

  const storage = useLocalStorageManager()
  storage.setItem(apiStorageKeys.api1Url, api1Url)
  storage.setItem(apiStorageKeys.api2Url, api2Url)
  storage.setItem(apiStorageKeys.api3Url, api3Url)
}
