/*
 * Loads the operator's messages and their unread count as two separate loads, and carries out
 * reading and deleting. The count is refreshed at login, by the sync and after a change, so it can
 * differ for a while from the loaded list. What the customer has just done is kept as two sets of
 * ids, which `messages` lays over the list; a logout empties both.
 */
import { computed, shallowReactive, watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { readAcknowledgement } from '@/api/errors/readAcknowledgement'
import {
  doReadCustomerNotification,
  getCustomerNotifications,
  getCustomerNotificationsCount,
  removeCustomerMessage,
} from '@/api/operations/notifications/messages'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isNumber, isString, isTimestamp } from '@/kernel/guards/guards'
import { optional, readList, readRecord } from '@/kernel/guards/readAnswer'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import { useSyncState } from '@/stores/sync/useSyncState'
import { type CustomerMessage, fromOperatorMessage } from './customerMessage'

const SILENT = { silent: true }

async function fetchMessages(): Promise<CustomerMessage[]> {
  const answer = await getCustomerNotifications(useGraphqlClient(), { options: {} }, SILENT)
  // An answer without a list counts as an empty one. A message with neither title nor text is
  // dropped before the conversion.
  return readList(readRecord(answer).allOperatorMessages ?? [], {
    id: (id) => isString(id) || isNumber(id),
    timestampCreation: isTimestamp,
    title: optional(isString),
    message: optional(isString),
    imageUrl: optional(isString),
    linkUrl: optional(isString),
  })
    .filter(({ title, message }) => title || message)
    .map(fromOperatorMessage)
}

async function fetchUnreadCount(): Promise<number> {
  const answer = await getCustomerNotificationsCount(useGraphqlClient(), { options: {} }, SILENT)
  return readRecord(answer, { unreadMessagesCount: isNumber }).unreadMessagesCount
}

/** The count is kept fresh for as long as a customer is logged in; the list is loaded when it is wanted. */
export function useOperatorMessages() {
  const { isLoggedIn } = useIsLoggedIn()
  const unlessLoggedOut = useUnlessLoggedOut()
  const list = useCustomerLoad(fetchMessages)
  const count = useCustomerLoad(fetchUnreadCount, { initial: 0 })
  // Laid over the list, so that an answer which was already on its way undoes neither.
  const readIds = shallowReactive(new Set<string>())
  const deletedIds = shallowReactive(new Set<string>())

  const messages = computed(() =>
    (list.data.value ?? [])
      .filter(({ id }) => !deletedIds.has(id))
      .map((message) => (readIds.has(message.id) ? { ...message, isRead: true } : message)),
  )

  async function refreshCount(): Promise<void> {
    if (isLoggedIn.value) await count.refresh()
  }

  async function markAsRead(messageId: string): Promise<void> {
    // Goes on only for a listed message that is still unread. An unknown id gives undefined, which
    // also differs from false, so neither it nor a second call lowers the count.
    if (messages.value.find(({ id }) => id === messageId)?.isRead !== false) return
    readIds.add(messageId)
    // Lowered ahead of the answer: 3 becomes 2. The floor keeps 0 at 0, for the count is loaded
    // apart from the list.
    count.set(Math.max(0, count.data.value - 1))
    try {
      await unlessLoggedOut(doReadCustomerNotification(useGraphqlClient(), { options: { messageId } }, SILENT))
    } catch (error) {
      // The message shows as unread again; the count is left to the refresh below, which follows
      // success and failure alike.
      readIds.delete(messageId)
      reportQuietly(error)
    }
    await refreshCount()
  }

  async function deleteMessage(messageId: string): Promise<void> {
    const options = { messageId }
    const send = async () => readAcknowledgement(await removeCustomerMessage(useGraphqlClient(), { options }))
    // Looks at a fresh answer and not at `list`, which may be older than the request. An empty
    // answer counts as gone.
    const isGone = async () => (await fetchMessages()).every(({ id }) => id !== messageId)
    // The acknowledgement is turned into true, so that a falsy result can only mean that nothing
    // may be hidden. A rejection goes to the caller, and the message stays.
    if (!(await unlessLoggedOut(sendAndCheck(send, isGone, { checksRefusals: true }).then(() => true)))) return
    deletedIds.add(messageId)
    void refreshCount()
  }

  watch(isLoggedIn, refreshCount, { immediate: true })
  useSyncState(refreshCount, 'customer-notifications', { condition: isLoggedIn, disableLoginLogoutHandlers: true })
  onLogout(() => {
    readIds.clear()
    deletedIds.clear()
  })

  return {
    messages,
    list,
    unreadCount: count.data,
    refreshCount,
    markAsRead,
    deleteMessage,
  }
}
