import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { onLogout } from '@/stores/auth/logoutHooks'

// Part of the first script: the shop announces a box before the page that opens it has loaded.
const announcementKey = defineScoped('lootboxes/announcement', (): { type: string | null } => ({ type: null }))

/** Notes the type of each box that the shop sells, for the life of the application. */
export function useLootboxesBusSubscriptions(): void {
  const announcement = useScoped(announcementKey)
  useEventsBus().on(BusEvent.LOOTBOX_ORDER_REGISTERED, ({ type }) => void (announcement.type = type))
  onLogout(() => (announcement.type = null))
}

/** The type of the box that was just bought. It is given once, so that no other box opens under it. */
export function takeAnnouncedType(): string | null {
  const announcement = useScoped(announcementKey)
  const { type } = announcement
  announcement.type = null
  return type
}
