/*
 * Ties three things together: the map of held items, the lists that refer to those items by id,
 * and the one item whose details are open. Answers for a shown list or an opened item are merged
 * into the shared map, so lists and details show the same data. The sync timer and a balance
 * change both call one refresh, which picks the list while it is flagged active and the opened
 * item otherwise. That flag starts as false, so the list's screen has to set it. On logout the
 * items and the opened item are cleared here, and the lists clear themselves.
 */
import { defineStore } from 'pinia'
import { computed, ref, shallowRef, watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { HistoryFilter, TransactionGroup } from '@/api/enums/history'
import { getCustomerHistoryItem } from '@/api/operations/finance/history'
import type { HistoryItem, WithdrawalCancelInput } from '@/api/types/finance/history'
import { type CustomerHistoryItemRequest, getItemRequest } from '@/history/items/itemRequests'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { cancelPayment } from '@/payments/cancellation/cancelPayment'
import { provideSelectedHistoryItem } from '@/slip/core/analytics/betDetailsForLog'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useCustomerFinanceStore } from '@/stores/balance/useCustomerFinanceStore'
import { useSyncState } from '@/stores/sync/useSyncState'
import { readHistoryItem } from './historyAnswers'
import { PROFILE_ORDER_FILTER } from './orderFilter'
import { useHeldItems } from './useHeldItems'
import { useHistoryLists } from './useHistoryLists'

/** The customer's transactions. It keeps fresh either the list on screen or the item whose details are open. */
export const useCustomerHistoryStore = defineStore('customer-history', () => {
  const unlessLoggedOut = useUnlessLoggedOut()
  // Guards the opened item alone. A renewal through `updateHistoryListItem` does not take part, so
  // it cannot make a details request outdated.
  const itemRequests = createLatestGuard()
  const held = useHeldItems()
  const lists = useHistoryLists(held)
  const { orderFilter, currentFilterState, isLastPage, updateCustomerHistory } = lists.exposed

  /** As it was fetched. The screens show `selectedHistoryItem`, which also follows the lists. */
  const selectedCustomerHistoryItem = shallowRef<HistoryItem | null>(null)
  const isZeraDuroHistoryExists = ref(false)
  let isListActive = false

  async function requestItem(request: CustomerHistoryItemRequest, silent?: boolean) {
    const options = { ...request, splitEventName: true }
    return unlessLoggedOut(getCustomerHistoryItem(useGraphqlClient(), { options }, { silent }).then(readHistoryItem))
  }

  async function getAccountTransaction({ silent, ...request }: CustomerHistoryItemRequest & { silent?: boolean }) {
    const isLatest = itemRequests.start()
    const item = await requestItem(request, silent)
    // A missing item or an overtaken request changes nothing. If A is opened and then B, a late
    // answer for A would otherwise replace B in the details.
    if (!item || !isLatest()) return
    held.merge(item)
    selectedCustomerHistoryItem.value = item
  }

  // Leaves the opened item's record untouched. If the renewed item is the one that is open,
  // `selectedHistoryItem` still follows, because it reads the held map by `rootTxId`.
  async function updateHistoryListItem(request: CustomerHistoryItemRequest): Promise<HistoryItem | undefined> {
    const item = await requestItem(request)
    if (item) lists.fileRenewedItem(item)
    return item
  }

  async function refreshShown(silent?: boolean): Promise<void> {
    // The active list wins even if an item is still selected, so one refresh asks for one of them
    // and not both.
    if (isListActive) return lists.refreshList(silent)
    const opened = selectedCustomerHistoryItem.value && getItemRequest(selectedCustomerHistoryItem.value)
    if (opened) await getAccountTransaction({ ...opened, silent })
  }

  const { pauseSyncState, resumeSyncState } = useSyncState(refreshShown, 'customer-history')
  // A transfer that has arrived must not be asked for until the next period.
  const finance = useCustomerFinanceStore()
  // Runs on a change, not at set-up. Nothing awaits the watcher's promise, so a failure has to be
  // caught here.
  watch(
    () => finance.balance,
    () => refreshShown(true).catch(reportQuietly),
  )

  async function loadMoreCustomerHistory(): Promise<void> {
    // Loading a page moves `orderFilter` on at once. With page 0 loaded, a second call during the
    // load of page 1 would ask for page 2, and the answer for page 1 would be dropped as outdated.
    if (isLastPage.value || currentFilterState.value?.isLoading) return
    pauseSyncState()
    try {
      await updateCustomerHistory({ ...orderFilter.value, page: orderFilter.value.page + 1 })
    } finally {
      // Also runs when the load fails, or the history would stay without its periodic refresh.
      resumeSyncState()
    }
  }

  // Asks for the first page with the other current filter fields. The answer sets the flag only:
  // it is neither filed in the cache nor merged into the held items.
  async function checkIfZeraDuroHistoryExists(): Promise<void> {
    const { data } = await lists.requestList({ ...orderFilter.value, page: 0, filter: HistoryFilter.ZERADURO })
    isZeraDuroHistoryExists.value = data.length > 0
  }

  /** The caller reloads whatever list or item it shows. */
  async function doWithdrawalCancel(options: WithdrawalCancelInput): Promise<void> {
    const row = { id: String(options.paymentId), group: TransactionGroup.PAYMENT }
    // The callback fetches the payment again and files it in the lists, so the status it returns
    // and the row on screen come from the same answer. Without an item the status is undefined.
    await cancelPayment(options, async () => (await updateHistoryListItem(row))?.status)
  }

  provideSelectedHistoryItem(() => selectedCustomerHistoryItem.value)
  onLogout(() => {
    held.items.clear()
    selectedCustomerHistoryItem.value = null
    isZeraDuroHistoryExists.value = false
  })

  return {
    ...lists.exposed,
    customerHistoryItems: held.items,
    selectedCustomerHistoryItem,
    selectedHistoryItem: computed(() => {
      const opened = selectedCustomerHistoryItem.value
      // Null if nothing is open, and also if the opened item is not in the map, since setting the
      // selected item does not add it there.
      return (opened && held.items.get(opened.rootTxId)) ?? null
    }),
    isZeraDuroHistoryExists,
    loadMoreCustomerHistory,
    refreshShown,
    updateProfileHistoryList: () => updateCustomerHistory(PROFILE_ORDER_FILTER),
    updateHistoryListItem,
    getAccountTransaction,
    invalidatePendingAccountTransaction: itemRequests.cancel,
    setSelectedCustomerHistoryItem: (item: HistoryItem | null) => void (selectedCustomerHistoryItem.value = item),
    doWithdrawalCancel,
    checkIfZeraDuroHistoryExists,
    // A plain flag that nothing watches: switching it starts no request, and the next refresh
    // reads it.
    setIsCustomerHistoryListActive: (isActive: boolean) => void (isListActive = isActive),
  }
})
