/*
 * Keeps one cache entry for each opened filter. An entry holds the ids of its rows, and the items
 * themselves come from the shared map. Opening or paging a list puts a loading entry in the cache,
 * selects it, sends the request and then files the answer, whereas a background refresh files its
 * answer without a loading state. Both file an answer only if `orderFilter` is still the very
 * record that the request was made with, so replacing that record is enough to drop whatever is
 * under way.
 */
import { computed, ref, shallowReactive, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { HistoryFilter } from '@/api/enums/history'
import { getCustomerHistoryList } from '@/api/operations/finance/history'
import type { HistoryItem, OrderFilter } from '@/api/types/finance/history'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { logger } from '@/kernel/logging/logger'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { readHistoryList } from './historyAnswers'
import { type CacheEntry, type ListAnswer, toAnsweredEntry, toLeftEntry, toLoadingEntry } from './historyCache'
import { DEFAULT_ORDER_FILTER, getBackgroundUpdateQueryOptions, getCustomerFilterId } from './orderFilter'
import type { HeldItems } from './useHeldItems'

/**
 * The lists of the history, of which one is on show.
 * Not `usePagedLoad`: they share their items, and one that was left shows its first page at once when it is opened again.
 */
export function useHistoryLists(held: HeldItems) {
  const unlessLoggedOut = useUnlessLoggedOut()
  const refreshes = createLatestGuard()

  const historyCache = shallowReactive(new Map<string, CacheEntry>())
  const selectedFilterId = ref('')
  /** A new record for each load, so that a late answer can tell whether it is still wanted. */
  const orderFilter = shallowRef<OrderFilter>({ ...DEFAULT_ORDER_FILTER })

  const currentFilterState = computed(() => historyCache.get(selectedFilterId.value))
  const entries = computed(() => currentFilterState.value?.entries)

  async function requestList(options: OrderFilter, silent?: boolean) {
    const request = getCustomerHistoryList(
      useGraphqlClient(),
      { options: { ...options, splitEventName: true } },
      { silent },
    )
    // No result becomes an empty page, so callers can read `data` and `entriesCount` without a
    // check.
    return (await unlessLoggedOut(request.then(readHistoryList))) ?? { data: [], entriesCount: 0 }
  }

  function updateHistoryCache(answer: ListAnswer) {
    const { data, filter, entriesCount, isBackgroundUpdate } = answer
    const filterId = getCustomerFilterId(filter)
    try {
      const entry = historyCache.get(filterId)
      // A load puts its entry in the cache before it asks, so a missing entry means that the list
      // was never opened or has been cleared. The error is logged below and does not reach the
      // caller.
      if (!entry) throw new Error('The list is not in the cache')
      // The items go in before the ids that point to them, because `historyItems` skips an id
      // without an item.
      data.forEach(held.merge)
      historyCache.set(filterId, toAnsweredEntry(entry, answer))
    } catch (error) {
      const cachedFilterIds = [...historyCache.keys()]
      const fields = { filter, filterId, cachedFilterIds, entriesCount, dataLength: data.length, isBackgroundUpdate }
      logger.error('[updateHistoryCache] failed to update history cache', fields, error)
    }
  }

  // `change` must return a new entry. The map is shallowly reactive, so a field altered in place
  // would not update the screen.
  function changeCurrentEntry(change: (entry: CacheEntry) => CacheEntry) {
    if (currentFilterState.value) historyCache.set(selectedFilterId.value, change(currentFilterState.value))
  }

  async function updateCustomerHistory(wanted: OrderFilter): Promise<void> {
    // The copy matters even if the values are equal: its identity marks this load, and the checks
    // below compare by reference.
    const filter = (orderFilter.value = { ...wanted })
    const filterId = getCustomerFilterId(filter)
    // Has to come before the new id is selected, since it changes whichever entry is selected at
    // that moment.
    if (selectedFilterId.value !== filterId) changeCurrentEntry(toLeftEntry)
    const entry = historyCache.get(filterId)
    // Read before the loading entry replaces the old one. With page 2 loaded, a failed load of
    // page 3 puts the filter and the entry back to 2, so loading more asks for 3 again. An entry
    // that was itself still loading counts as page 0.
    const loadedPage = entry && !entry.isLoading ? entry.page : 0
    historyCache.set(filterId, toLoadingEntry(entry, filter))
    selectedFilterId.value = filterId

    try {
      const answer = await requestList(filter)
      if (orderFilter.value === filter) updateHistoryCache({ ...answer, filter, isBackgroundUpdate: false })
    } catch (error) {
      if (orderFilter.value === filter) {
        // The next try must ask for the same page.
        orderFilter.value = { ...filter, page: loadedPage }
        // The same record means that no other list has been opened since, so the selected entry is
        // the one that failed.
        changeCurrentEntry((failed) => ({ ...failed, page: loadedPage, isLoading: false, hasFailed: true }))
      }
      // Thrown on even if the load was overtaken; then the state is left to the newer load.
      throw error
    }
  }

  async function refreshList(silent?: boolean): Promise<void> {
    const filter = orderFilter.value
    // A page that is on its way would be filed twice.
    if (currentFilterState.value?.isLoading !== false) return
    const answer = await refreshes.wait(requestList(getBackgroundUpdateQueryOptions(filter), silent))
    // The list may have been changed or paged while the refresh ran, and its answer would then
    // belong to an older record.
    if (answer && orderFilter.value === filter) updateHistoryCache({ ...answer, filter, isBackgroundUpdate: true })
  }

  /** A refresh that is under way still has the item as it was, say as a bet that can be sold. */
  function fileRenewedItem(item: HistoryItem) {
    refreshes.cancel()
    held.merge(item)
    if (currentFilterState.value?.filter !== HistoryFilter.PENDING_BETS) return
    // Among the pending bets the renewed item's row goes, whatever its status. Other lists keep
    // the id and show the new fields through the held map.
    changeCurrentEntry((entry) => ({ ...entry, entries: entry.entries.filter((id) => id !== item.rootTxId) }))
  }

  onLogout(() => {
    historyCache.clear()
    selectedFilterId.value = ''
    // Same values in a new record: the chosen filter stays, but answers still under way no longer
    // match and are dropped.
    orderFilter.value = { ...orderFilter.value }
  })

  return {
    requestList,
    refreshList,
    fileRenewedItem,
    exposed: {
      historyCache,
      selectedFilterId,
      orderFilter,
      currentFilterState,
      historyItems: computed(() => entries.value?.flatMap((id) => held.items.get(id) ?? []) ?? []),
      isInitialLoader: computed(() => {
        const entry = currentFilterState.value
        // True before anything is opened. A list that still has rows while it reloads shows them
        // instead of the loader.
        return !entry || (entry.isLoading && entry.entries.length === 0)
      }),
      isLazyLoader: computed(() => !!currentFilterState.value?.isLoading && currentFilterState.value.page > 0),
      isLastPage: computed(() => {
        const entry = currentFilterState.value
        // 20 ids of 20 is the last page, 20 of 45 is not. A count of zero gives false.
        return !!entry?.entriesCount && entry.entries.length >= entry.entriesCount
      }),
      /** The pending bets are a period of the bets' tab. */
      selectedHistoryFilter: computed(() => {
        const filter = currentFilterState.value?.filter ?? HistoryFilter.ALL
        return filter === HistoryFilter.PENDING_BETS ? HistoryFilter.ALL_BETS : filter
      }),
      updateCustomerHistory,
      updateHistoryCache,
      // Puts back the default filter but keeps the cached lists. As the record is new, a load
      // under way is no longer filed.
      onDestroyCustomerHistory: () => void (orderFilter.value = { ...DEFAULT_ORDER_FILTER }),
    },
  }
}
