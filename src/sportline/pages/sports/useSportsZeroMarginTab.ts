/*
 * Gathers what the zero margin tab needs from the sports store: its events, loading and failure
 * state, and a retry. The tab itself does not navigate; it reports through isNeedRedirectFromTab
 * that it is active and the list is empty, and leaves the move to its user.
 */
import { computed, type MaybeRefOrGetter, toRef, toValue } from 'vue'
import { useIsMarketTypesSelectionEnabledRef } from '@/sportline/data/settings/settingAccessors'
import { useSportlineSportsStore } from './store/useSportlineSportsStore'

export function useSportsZeroMarginTab({ isActive }: { isActive: MaybeRefOrGetter<boolean> }) {
  const store = useSportlineSportsStore()

  return {
    isMarketTypesSelectionEnabled: useIsMarketTypesSelectionEnabledRef(),
    isReadyToDisplayContent: toRef(() => store.isZeroMarginListLoaded),
    hasFailed: toRef(() => store.hasZeroMarginListFailed),
    retry: store.retryZeroMarginEvents,
    zeroMarginEventsList: toRef(() => store.zeroMarginEventsList),
    hasElementsForCurrentFilter: computed(() => store.zeroMarginEventsList.length > 0),
    /** The date filter alone is no reason to leave. */
    isNeedRedirectFromTab: computed(() => toValue(isActive) && store.isZeroMarginEventsListEmpty),
  }
}
