import { useGraphqlClient } from '@/api/connection/apiClients'
import { ApplicationGraphqlClient } from '@/api/connection/ApplicationGraphqlClient'
import { ApplicationRestClient } from '@/api/connection/ApplicationRestClient'
import { resolveOrigin } from '@/api/http/apiUrls'
import { toHeaderValue } from '@/api/http/headers'
import { isPerformanceRun } from '@/api/query-parameters/isPerformanceRun'
import { QueryParameterName } from '@/api/query-parameters/queryParameterNames'
import { getQueryParams } from '@/kernel/environment/environment'
import { recoverApiOrigin } from './recoverApiOrigin'

export function createGraphqlClient({ refreshSession }: { refreshSession?: () => Promise<unknown> } = {}) {
  // Encoded, since a header that is not plain text would make every request fail before it is sent.
  const platform = toHeaderValue(getQueryParams()[QueryParameterName.PLATFORM])
  const client = new ApplicationGraphqlClient(
    {
      origin: resolveOrigin(),
      headers: platform ? { 'X-APP-PLATFORM': platform } : {},
      isOfflineProcessingEnabled: true,
      isConnectionRecoveryEnabled: true,
      recoverApiOrigin,
    },
    {},
    refreshSession,
  )
  if (isPerformanceRun()) {
    client.setDefaultCacheTtl(Infinity)
    client.setMaxBatchQueueSize(1)
  }
  return client
}

/** `useRestClient` adds the platform header of an installed web app. */
export function createRestClient() {
  const assertSession = () => useGraphqlClient()?.assertSession()
  const client = ApplicationRestClient.withDefaults({ recoverApiOrigin, assertSession })
  if (isPerformanceRun()) client.setDefaultCacheTtl(Infinity)
  return client
}
