/*
 * Loads the customer's provider links for the linked accounts page and connects them with the
 * unlink flow. On opening, the list is loaded first and then handed to the flow, which may resume
 * an unlinking that a PIN check or a password change interrupted. After a removal the list is
 * loaded again, and the removed link stays hidden whatever the server still lists.
 */
import { computed, onScopeDispose, shallowReactive } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getListProviderLinks } from '@/api/operations/customer/profile'
import type { ProviderLink } from '@/api/types/customer/profile'
import { isNumber, isString } from '@/kernel/guards/guards'
import { optional, readNullableList } from '@/kernel/guards/readAnswer'
import { noop } from '@/kernel/values/functions'
import { showFailure } from '@/profile/showFailure'
import { getOAuthProviderLabel } from '@/stores/auth/oauthProviders'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useI18n } from '@/stores/i18n/useI18n'
import { useLinkedAccountsAnalytics } from './useLinkedAccountsAnalytics'
import { useUnlinkAccountFlow } from './useUnlinkAccountFlow'
import { useUnlinkFlowStore } from './useUnlinkFlowStore'

const LINK_SHAPE = {
  providerLinkId: isNumber,
  provider: isString,
  providerName: optional(isString),
  humanProviderId: optional(isString),
}

async function fetchLinks(): Promise<ProviderLink[]> {
  return readNullableList((await getListProviderLinks(useGraphqlClient(), { options: {} }))?.providerLinks, LINK_SHAPE)
}

export function useLinkedAccounts() {
  const { $t } = useI18n()
  const store = useUnlinkFlowStore()
  const links = useCustomerLoad(fetchLinks, { initial: [], rejects: true })
  /** The server may list a link for a moment after its removal. */
  const removedIds = shallowReactive(new Set<number>())
  let lastRefresh: Promise<unknown> = Promise.resolve()

  /** One after the other, never side by side. */
  function refresh() {
    // Each load waits for the one before. The stored promise swallows the failure so that it
    // cannot block later loads, while the caller still gets the rejecting one.
    const load = lastRefresh.then(() => links.refresh())
    lastRefresh = load.catch(noop)
    return load
  }

  const unlinkFlow = useUnlinkAccountFlow({
    onUnlinked(id) {
      // The id is added before the refresh, so the row goes at once and stays away even if the
      // refresh fails.
      removedIds.add(id)
      return refresh()
    },
    onUnknown: refresh,
  })

  async function open() {
    const loaded = await refresh().catch((error) => {
      showFailure(error, { title: $t('TOVU_OPERATION_FAILED') })
      // Resuming needs the list, so a pending return from the password page is given up when
      // loading fails.
      if (store.pendingPasswordResume) store.reset()
    })
    // The catch above yields undefined, which ends the opening here. An empty list is truthy and
    // goes on.
    if (!loaded) return
    // The two resumes share the flow's store and run one after the other, the PIN check first.
    await unlinkFlow.tryResumeAfterPin(loaded)
    await unlinkFlow.tryResumeAfterPasswordChange(loaded)
  }

  void open()
  onScopeDispose(() => {
    links.cancel()
    // A password that was handed over for this visit must not wait for another.
    store.consumeCapturedPassword()
  })

  return {
    linkedAccounts: computed(() => links.data.value.filter(({ providerLinkId }) => !removedIds.has(providerLinkId))),
    status: links.status,
    retry: open,
    // An empty providerName also falls back to the label, which the ?? operator would not do.
    getProviderTitle: (link: ProviderLink) => link.providerName || getOAuthProviderLabel(link.provider),
    getProviderSubtitle: (link: ProviderLink) => link.humanProviderId ?? '',
    onUnlinkClick: unlinkFlow.startUnlink,
    onInfoClick: useLinkedAccountsAnalytics().trackInfoClick,
  }
}
