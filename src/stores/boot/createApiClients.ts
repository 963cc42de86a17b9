import { ApplicationGraphqlClient } from '@/api/connection/ApplicationGraphqlClient'
import { ApplicationRestClient } from '@/api/connection/ApplicationRestClient'
import { resolveOrigin } from '@/api/http/apiUrls'
import { isPerformanceRun } from '@/api/query-parameters/isPerformanceRun'
import { QueryParameterName } from '@/api/query-parameters/queryParameterNames'
import { getQueryParams } from '@/kernel/environment/environment'
import { isOwnerReplaced } from '@/native/sessions/sessionEvents'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { recoverApiOrigin } from './recoverApiOrigin'

/** Only a session that the app has not opened itself can be in doubt. */
function confirmSession(): Promise<void> | undefined {
  if (!useIsLoggedIn().isLoggedIn.value || !isOwnerReplaced()) return undefined
  return import('./confirmCustomer').then(({ confirmCustomer }) => confirmCustomer())
}

export function createGraphqlClient({ refreshSession }: { refreshSession?: () => Promise<unknown> } = {}) {
  const platform = getQueryParams()[QueryParameterName.PLATFORM]
  const client = new ApplicationGraphqlClient(
    {
      origin: resolveOrigin(),
      // Encoded, since a header that is not plain text would make every request fail before it is sent.
      headers: platform ? { 'X-APP-PLATFORM': encodeURIComponent(platform) } : {},
      isOfflineProcessingEnabled: true,
      isConnectionRecoveryEnabled: true,
      recoverApiOrigin,
    },
    {},
    refreshSession,
    confirmSession,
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
