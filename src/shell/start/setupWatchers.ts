import { watch, watchEffect } from 'vue'
import { useGraphqlClient, useRestClient } from '@/api/connection/apiClients'
import { setOfflineTimeout } from '@/api/http/offline'
import { safeCall } from '@/kernel/async/safeCall'
import { onAppPause, onAppResume } from '@/native/appLifecycle'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { flushCookies } from '@/stores/cookies/shellCookies'
import { useOnAppContentLoadedCallback } from '@/stores/root/useOnAppContentLoadedCallback'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import { doNativeLogin, doNativeLogout } from '@/stores/storage/nativeLoginMarks'
import { useThemeStore } from '@/stores/theme/useThemeStore'

function offerRetryOnLostConnection(): void {
  const { showConnectionError } = useSnackbarsStore()
  for (const client of [useGraphqlClient(), useRestClient()]) client?.setConnectionErrorResolver(showConnectionError)
}

/** Keeps the API clients and the phone's shell in line with the stores, for the life of the page. */
export function setupWatchers(): void {
  const siteConfig = useSiteConfigStore()
  const theme = useThemeStore()
  const { isLoggedIn } = useIsLoggedIn()

  watchEffect(() => setOfflineTimeout(siteConfig.isOfflineTimeoutEnabled ? (siteConfig.offlineTimeout ?? 0) : 0))
  // Not sooner: the notice would lie under the splash, which waits for the very request that waits for the notice.
  useOnAppContentLoadedCallback().performOnLoad(offerRetryOnLostConnection)

  watch(isLoggedIn, (isCustomer) => safeCall(isCustomer ? doNativeLogin : doNativeLogout), { immediate: true })
  onAppPause(() => void flushCookies())
  onAppResume(() => void theme.recalculateTheme())
}
