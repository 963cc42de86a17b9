import type { Ref } from 'vue'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { onComponentDeactivated } from '@/kernel/lifecycle/activity'

/** What a template reference to a pop-over must offer. */
export type DropdownRef = Readonly<Ref<{ hide: () => void } | null | undefined>>

/** Closes an open drop-down when the page moves under it, or goes. */
export function useCloseDropdownOnDeactivate(popper: DropdownRef) {
  const bus = useEventsBus()
  let isListening = false

  function onDropdownShow() {
    if (isListening) return
    isListening = true
    bus.once(BusEvent.LAYOUT_CONTENT_SCROLL, closeDropdown)
    window.addEventListener('resize', closeDropdown)
  }

  function closeDropdown() {
    if (isListening) {
      isListening = false
      bus.off(BusEvent.LAYOUT_CONTENT_SCROLL, closeDropdown)
      window.removeEventListener('resize', closeDropdown)
    }
    popper.value?.hide()
  }

  onComponentDeactivated(closeDropdown)

  return { onDropdownShow, closeDropdown }
}
