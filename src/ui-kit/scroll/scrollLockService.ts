import { shallowReactive } from 'vue'
import { getContentScrollElement } from '@/kernel/dom/contentScroll'

export const sidebarMenuScrollLockId = 'sidebar-menu'

const owners = /* @__PURE__ */ shallowReactive(new Set<string>())

// Hiding the overflow leaves the scroll position and sticky bars as they are, so nothing has to be restored.
function apply() {
  getContentScrollElement().style.overflow = owners.size > 0 ? 'hidden' : ''
}

/** Stops the page from scrolling while at least one owner holds a lock. */
export const scrollLockService = {
  lock(owner: string): void {
    owners.add(owner)
    apply()
  },
  unlock(owner: string): void {
    if (owners.delete(owner)) apply()
  },
  get isScrollLocked(): boolean {
    return owners.size > 0
  },
}
