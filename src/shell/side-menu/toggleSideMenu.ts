/*
 * Emits the side menu's toggle event on the bus, with an empty payload.
 */
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'

export function toggleSideMenu(): void {
  useEventsBus().emit(BusEvent.SIDE_MENU_TOGGLE, {})
}
