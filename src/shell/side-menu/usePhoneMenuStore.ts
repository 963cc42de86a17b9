import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { scrollLockService } from '@/ui-kit/scroll/scrollLockService'

const LOCK_OWNER = 'phone-menu'

/** The request for the side menu. The menu follows it, once it has loaded, and withdraws it when it closes. */
export const usePhoneMenuStore = defineStore('phone-menu', () => {
  const isOpened = ref(false)

  /** Leaves the page free to scroll until the menu is there. */
  function requestMenu() {
    isOpened.value = true
  }

  function openMenu() {
    requestMenu()
    scrollLockService.lock(LOCK_OWNER)
  }

  function closeMenu() {
    isOpened.value = false
    scrollLockService.unlock(LOCK_OWNER)
  }

  return { isOpened, requestMenu, openMenu, closeMenu }
})

export function usePhoneMenuOpenedState() {
  const store = usePhoneMenuStore()
  return { isOpened: computed(() => store.isOpened), openMenu: store.openMenu, closeMenu: store.closeMenu }
}
