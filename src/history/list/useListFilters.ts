/*
 * Turns the address into requests for the history list and writes the customer's choices back to
 * it. A tab or a period goes through `open`, which normalises the query, updates the address if
 * needed and asks the store. The watcher catches queries that change from elsewhere. When the list
 * has its own filter, `load` skips the address and goes straight to the store.
 */
import { computed, watch } from 'vue'
import type { HistoryFilter } from '@/api/enums/history'
import type { HistoryFilterOption } from '@/api/types/customer/customerData'
import type { OrderFilter } from '@/api/types/finance/history'
import { pushHistoryEvent } from '@/history/items/historyAnalytics'
import { getCustomerFilterId } from '@/history/store/orderFilter'
import { useCustomerHistoryStore } from '@/history/store/useCustomerHistoryStore'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { type ListQuery, PENDING_BETS_ORDER, readListAddress } from './listAddress'

/** The tab and the period, which live in the address. A list with an order filter of its own leaves the address alone. */
export function useListFilters(getOwnFilter: () => OrderFilter | undefined) {
  const router = useAppRouter()
  const route = useAppRoute()
  const customer = useCustomerDataStore()
  const history = useCustomerHistoryStore()

  const address = computed(() => readListAddress(route.query, customer.historyFilterOptions))
  const ownsAddress = () => !getOwnFilter() && route.name === RouteName.CUSTOMER_TRANSACTIONS_HISTORY
  let lastTabLabel = ''

  function open(given: ListQuery): Promise<void> {
    const { query, request } = readListAddress(given, customer.historyFilterOptions)
    const isWritten = query.filter === route.query.filter && query.activeOrderFilter === route.query.activeOrderFilter
    // The navigation is not awaited, so the request starts in the same turn. A query that already
    // matches is not written again.
    if (ownsAddress() && !isWritten) void router.replace({ query })
    return history.updateCustomerHistory(request)
  }

  function load(): Promise<void> {
    const ownFilter = getOwnFilter()
    return ownFilter ? history.updateCustomerHistory(ownFilter) : open(route.query)
  }

  async function onTabClick(filter: HistoryFilter, label: string) {
    lastTabLabel = label
    pushHistoryEvent(CommonEvent.ACTION_BUTTON, {
      click_text: label,
      event_action: 'Profile history swiper button click',
    })
    // The click is reported before this check, so a tap on the current tab is logged but loads
    // nothing.
    if (filter === history.selectedHistoryFilter) return
    const period = address.value.query.activeOrderFilter
    // The order of the pending bets is not carried to another tab: '1' takes its place, while
    // other periods are kept.
    await open({ filter, activeOrderFilter: period === PENDING_BETS_ORDER ? '1' : period })
  }

  async function onPeriodChange({ order, title }: HistoryFilterOption) {
    await open({ filter: history.selectedHistoryFilter, activeOrderFilter: String(order) })
    // An empty list counts as "no matches" once the initial loader is gone; before that there is
    // no answer to judge.
    if (!history.isInitialLoader && history.historyItems.length === 0) {
      pushHistoryEvent(CommonEvent.HISTORY_ITEM_NO_MATCHES, {
        event_action: 'Profile history filter no matches view',
        event_label: title,
      })
    }
    pushHistoryEvent(CommonEvent.ACTION_BUTTON, {
      click_text: title,
      event_action: 'Profile history filter button click',
      event_label: lastTabLabel,
    })
  }

  // A link may change the query while the page stays.
  watch(
    () => getCustomerFilterId(address.value.request),
    async (filterId) => {
      // The address is read with the customer's filter options, so this waits for that data. A
      // list that the store has already selected is not loaded twice.
      if (ownsAddress() && customer.isLoaded && filterId !== history.selectedFilterId) await load()
    },
    { flush: 'post' },
  )

  return { query: computed(() => address.value.query), load, onTabClick, onPeriodChange }
}
