import { useGraphqlClient } from '@/api/connection/apiClients'
import { getRootSettingsInternational, type RootSettings } from '@/api/operations/system/system'
import { useQueryManager } from '@/api/query-parameters/queryManager'

export function doRootSettingsRequest(headers?: Record<string, string>, silent?: boolean): Promise<RootSettings> {
  return getRootSettingsInternational(useGraphqlClient(), { options: {} }, { headers, silent })
}

/** Only a request that is not a background refresh reports the affiliate and marketing values of the address. */
export function fetchRootSettings(silent?: boolean): Promise<RootSettings> {
  return doRootSettingsRequest(silent ? undefined : useQueryManager().getRootHeaderParameters(), silent)
}
