/*
 * Connects pages and event rows to the store of customer streams. Pages load the list and register
 * under a key to have it polled, while rows ask whether their event bears a mark.
 */
import { computed, toValue } from 'vue'
import type { CustomerBasedIdsBackgroundUpdateKey } from '@/sportline/data/favorites/CustomerBasedIdsBackgroundUpdateKey'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'
import { checkMatchStreamIndicator } from './matchStreamAccess'
import { useCustomerStreamEventsStore } from './useCustomerStreamEventsStore'

export function useCustomerStreamIdsService() {
  const store = useCustomerStreamEventsStore()
  return {
    initialRequests: store.initialRequests,
    // Passes on one key at a time, which the store merges with those of other screens, so a page
    // that leaves does not stop the polling for the rest.
    setIsBackgroundIdsUpdateAvailable: (key: CustomerBasedIdsBackgroundUpdateKey, isEnabled: boolean) =>
      store.setIsBackgroundIdsUpdateAvailable({ [key]: isEnabled }),
  }
}

export function useStreamAvailableIndicator({
  sportEventId,
  sportlineType,
}: {
  sportEventId: OptionalSource<string>
  /** Live when it is left out. */
  sportlineType?: OptionalSource<SportlineType>
}) {
  const store = useCustomerStreamEventsStore()
  // Both sources are read inside the computed, so a row that is given another event or type gets a
  // new answer. Without an id there is no mark.
  const isStreamIndicatorAvailable = computed(() => {
    const id = toValue(sportEventId)
    const type = toValue(sportlineType) ?? SportlineType.Live
    return !!id && checkMatchStreamIndicator(store.matchStreamAccess, { id, type })
  })
  return { isStreamIndicatorAvailable }
}
