/*
 * Supplies a developer tab for sending some of the application's own requests and looking at the
 * state of its connection. The requests are a constant list, which works because those that need a
 * client look it up when they are sent and not when the module loads. The rest is state for
 * display: the offline settings, the client's settings, native HTTP and the last online check.
 */
import { computed, ref } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { fetchSiteConfigSettings } from '@/api/connection/fetchSiteConfigSettings'
import { useCoreApi } from '@/api/connection/useCoreApi'
import { isAdvancedHttpRequestsEnabled } from '@/api/http/nativeTransport'
import { getUserData } from '@/api/operations/customer/customerData'
import { getWithdrawalStats } from '@/api/operations/finance/requestedWithdrawals'
import { getTimestamp } from '@/api/operations/system/system'
import { toDisplayText } from '@/devtools/shared/toDisplayText'
import { isOnline } from '@/kernel/async/isOnline'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/**
 * One record is shared by the three GraphQL requests below, so nothing may write to it.
 */
const EMPTY_INPUT = { options: {} }
const LOUD = { silent: false }

/** Sent to watch the traffic and what the application does about a failure, so the answers are not shown. */
const TEST_REQUESTS = [
  { label: 'Fetch Timestamp (GET)', send: () => useCoreApi().getTimestamp() },
  { label: 'Fetch Timestamp (POST)', send: () => getTimestamp(useGraphqlClient(), EMPTY_INPUT, LOUD) },
  { label: 'Fetch Site Config Settings', send: () => fetchSiteConfigSettings(LOUD) },
  { label: 'Fetch User Data', send: () => getUserData(useGraphqlClient(), EMPTY_INPUT, LOUD) },
  { label: 'Fetch Withdrawal Stats', send: () => getWithdrawalStats(useGraphqlClient(), EMPTY_INPUT, LOUD) },
]

export function useAPITab() {
  const siteConfig = useSiteConfigStore()
  // False also means that the answer has not come yet, as the check below is asynchronous.
  const hasNativeHttp = ref(false)
  // Undefined until the first check, which lets a template tell "not checked" from "offline".
  // During a later check the previous result stays.
  const isOnlineStatus = ref<boolean>()

  // Not awaited, so that the composable stays synchronous and can return its refs at once.
  void isAdvancedHttpRequestsEnabled().then((isEnabled) => (hasNativeHttp.value = isEnabled))

  async function checkIfOnline() {
    isOnlineStatus.value = await isOnline()
  }

  return {
    testRequests: TEST_REQUESTS,
    offlineSettings: computed(() => ({
      isOfflineTimeoutEnabled: toDisplayText(siteConfig.isOfflineTimeoutEnabled),
      offlineTimeout: toDisplayText(siteConfig.offlineTimeout),
    })),
    /** The client does not announce a change, so a template reads them at every redraw. */
    getGqlClientSettings: () => useGraphqlClient()?.getGqlClientSettings(),
    hasNativeHttp,
    isOnlineStatus,
    checkIfOnline,
  }
}
