/*
 * Offers the customer streams in two forms: as loading and polling controls that a page's store
 * can include, and as a ref to the access list.
 */
import { toRef } from 'vue'
import type { CustomerBasedIdsBackgroundUpdateKey } from '@/sportline/data/favorites/CustomerBasedIdsBackgroundUpdateKey'
import { useCustomerStreamEventsStore } from './useCustomerStreamEventsStore'
import { useCustomerStreamIdsService } from './streamAccessors'

/** The stream marks as a part of a page's store. */
export function useSportlineStreamsStoreComposable({
  backgroundStreamsId,
}: {
  /**
   * Each page needs a key of its own. If two shared one, the first to leave would also withdraw
   * the other's request for polling.
   */
  backgroundStreamsId: CustomerBasedIdsBackgroundUpdateKey
}) {
  const { initialRequests, setIsBackgroundIdsUpdateAvailable } = useCustomerStreamIdsService()
  return {
    initialRequests,
    setBackgroundUpdateEnabled: (isEnabled: boolean) =>
      setIsBackgroundIdsUpdateAvailable(backgroundStreamsId, isEnabled),
  }
}

/** Empty while streams are switched off. */
export function useMatchStreamAccess() {
  const store = useCustomerStreamEventsStore()
  return toRef(() => store.matchStreamAccess)
}
