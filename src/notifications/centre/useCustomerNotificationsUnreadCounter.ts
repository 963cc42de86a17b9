/*
 * Gives the unread count as text for a badge, empty when nothing is unread.
 */
import { computed } from 'vue'
import { useCustomerNotificationsStore } from './useCustomerNotificationsStore'

export function useCustomerNotificationsUnreadCounter() {
  const centre = useCustomerNotificationsStore()
  return { unreadCounter: computed(() => (centre.unreadCount > 0 ? String(centre.unreadCount) : '')) }
}
