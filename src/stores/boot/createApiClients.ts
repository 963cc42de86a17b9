import { ApplicationGraphqlClient } from '@/api/connection/ApplicationGraphqlClient'
import { ApplicationRestClient } from '@/api/connection/ApplicationRestClient'
import { resolveOrigin } from '@/api/http/apiUrls'
import { isPerformanceRun } from '@/api/query-parameters/isPerformanceRun'
import { useQueryManager } from '@/api/query-parameters/queryManager'
import { QueryParameterName } from '@/api/query-parameters/queryParameterNames'
import { recoverApiOrigin } from './recoverApiOrigin'

export function createGraphqlClient({ refreshSession }: { refreshSession?: () => Promise<unknown> } = {}) {
  const platform = useQueryManager().getParameter(QueryParameterName.PLATFORM)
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
  const client = ApplicationRestClient.withDefaults({ recoverApiOrigin })
  if (isPerformanceRun()) client.setDefaultCacheTtl(Infinity)
  return client
}
