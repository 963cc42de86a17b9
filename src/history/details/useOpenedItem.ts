import { onBeforeUnmount, ref, shallowRef, watch } from 'vue'
import { type CustomerHistoryItemRequest, readItemRequest } from '@/history/items/itemRequests'
import { useCustomerHistoryStore } from '@/history/store/useCustomerHistoryStore'
import { UnreadableAnswerError } from '@/kernel/guards/readAnswer'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import {
  SPORTLINE_EVENT_SUBSCRIPTION_REQUEST_TYPE,
  useEventsSubscriptionsRequestStore,
} from '@/sportline/data/queries/useEventsSubscriptionsRequestStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** Keeps open the item that the address names. `onClose` drops what the page holds for the item before it. */
export function useOpenedItem(onClose: () => void) {
  const router = useAppRouter()
  const route = useAppRoute()
  const history = useCustomerHistoryStore()
  const subscriptions = useEventsSubscriptionsRequestStore()

  /** A new record for each opening, so that whatever ends late can tell whether its item is still on show. */
  const request = shallowRef<CustomerHistoryItemRequest>()
  const isLoaded = ref(false)

  function close() {
    request.value = undefined
    isLoaded.value = false
    history.invalidatePendingAccountTransaction()
    history.setSelectedCustomerHistoryItem(null)
    onClose()
  }

  async function load(wanted: CustomerHistoryItemRequest) {
    await history.getAccountTransaction(wanted)
    if (request.value !== wanted) return
    subscriptions.setShowSubscriptionRequest(SPORTLINE_EVENT_SUBSCRIPTION_REQUEST_TYPE.TRANSACTION_HISTORY)
  }

  async function open() {
    if (route.name !== RouteName.CUSTOMER_HISTORY_TRANSACTION_DETAILS) return
    close()
    const wanted = (request.value = readItemRequest(route.params))
    // Replaced, not pushed: Back would only lead to the same dead end.
    if (!wanted) return void router.replace({ name: RouteName.ERROR_NOT_FOUND_404 })
    try {
      await load(wanted)
    } catch (error) {
      // This page has no failed state: the dialog is all that tells why the list comes back.
      if (error instanceof UnreadableAnswerError) error.silent = false
      throw error
    } finally {
      if (request.value === wanted) {
        isLoaded.value = true
        if (!history.selectedHistoryItem) await router.replace({ name: RouteName.CUSTOMER_TRANSACTIONS_HISTORY })
      }
    }
  }

  /** After the item was sold or cancelled. The customer may have moved on meanwhile; its row is renewed all the same. */
  async function reload(changed: CustomerHistoryItemRequest) {
    await Promise.all([request.value === changed && load(changed), history.updateHistoryListItem(changed)])
  }

  watch(() => route.path, open, { immediate: true })
  onBeforeUnmount(close)

  return { request, isLoaded, reload }
}
