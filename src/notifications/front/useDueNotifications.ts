import { computed } from 'vue'
import type { FrontNotificationType } from '@/api/enums/notifications'
import { useAppRoute } from '@/routing/useAppRouter'
import { isRestrictedOn } from './heldNotification'
import { useFrontNotificationsStore } from './useFrontNotificationsStore'

/** The unread notifications of a kind that may pop up on the current page, newest first. */
export function useDueNotifications<Type extends FrontNotificationType>(type: Type) {
  const front = useFrontNotificationsStore()
  const route = useAppRoute()
  return computed(() => front.ofType(type).filter((held) => !held.isRead && !isRestrictedOn(held, route.name)))
}
