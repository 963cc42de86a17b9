import { computed } from 'vue'
import { useAppRoute } from '@/routing/useAppRouter'
import { useCustomerNotificationsStore } from './useCustomerNotificationsStore'

/** The message that the address names, once it is loaded. */
export function useOpenedMessage() {
  const route = useAppRoute()
  const centre = useCustomerNotificationsStore()
  return computed(() => centre.findMessage(route.params.source, route.params.id))
}
