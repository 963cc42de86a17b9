import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { scrollLockService } from '@/ui-kit/scroll/scrollLockService'

const LOCK_OWNER = 'phone-menu'

/** The tab bar's request for the side menu. The menu follows it, and withdraws it when it closes. */
export const usePhoneMenuStore = defineStore('phone-menu', () => {
  const isOpened = ref(false)

  function openMenu() {
    isOpened.value = true
    scrollLockService.lock(LOCK_OWNER)
  }

  function closeMenu() {
    isOpened.value = false
    scrollLockService.unlock(LOCK_OWNER)
  }

  return { isOpened, openMenu, closeMenu }
})

export function usePhoneMenuOpenedState() {
  const store = usePhoneMenuStore()
  return { isOpened: computed(() => store.isOpened), openMenu: store.openMenu, closeMenu: store.closeMenu }
}
