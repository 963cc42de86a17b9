/*
 * Holds whether the sidebar is open; callers get a read-only ref and change it through the
 * functions.
 */
import { readonly, ref } from 'vue'

export function useOverlaySidebarOpenState() {
  const isOpen = ref(false)
  const setOpen = (value: boolean) => void (isOpen.value = value)

  return {
    isOpen: readonly(isOpen),
    setOpen,
    open: () => setOpen(true),
    close: () => setOpen(false),
    toggle: () => setOpen(!isOpen.value),
  }
}
