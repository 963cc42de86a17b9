/*
 * Holds which modal route the window shows, its scroll position, and the listeners to be asked
 * before a close. `setDesktopModal` serves opening, switching and closing alike, and decides on
 * the way which route to remember for going back. The store only keeps the listeners; it does not
 * call them.
 */
import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import type { RouteRecordNameGeneric } from 'vue-router'

export interface DesktopModalRoute {
  name: RouteRecordNameGeneric
  fullPath: string
  meta: { isHistoryPushStateDisabled?: boolean }
}

export interface DesktopModal {
  route: DesktopModalRoute
  isProfile: boolean
}

/** Asked before a modal route closes. It may be asynchronous; `preventDefault` keeps the route open. */
export type ModalCloseListener = (event: { preventDefault(): void }) => unknown

/** The route-driven modal window of a wide layout, and who is asked before any modal route closes. */
export const useDesktopModalStore = defineStore('desktop-modal', () => {
  const desktopModal = shallowRef<DesktopModal>()
  /** The modal route to return to, when the history does not hold it. */
  const previousDesktopModalRoute = shallowRef<DesktopModalRoute>()
  const modalScrollTop = ref(0)
  const isDirectModalNavigationPending = ref(false)
  // Replaced on each change and never mutated, because a `shallowRef` reacts only to a new value.
  const closeModalEvents = shallowRef<readonly ModalCloseListener[]>([])

  // If A has the push state disabled, going from A to B remembers A; returning to A, or closing,
  // forgets it. Going on from B to C with neither flag set leaves A remembered.
  function setDesktopModal(next?: DesktopModal) {
    const current = desktopModal.value?.route
    const previous = previousDesktopModalRoute.value

    if (!next || (previous && previous.name === next.route.name)) {
      previousDesktopModalRoute.value = undefined
    } else if (
      current &&
      current.name !== next.route.name &&
      (current.meta.isHistoryPushStateDisabled || next.route.meta.isHistoryPushStateDisabled)
    ) {
      previousDesktopModalRoute.value = { name: current.name, fullPath: current.fullPath, meta: current.meta }
    }
    // Starts at the top again on each call, even when the same route is set anew.
    modalScrollTop.value = 0
    desktopModal.value = next
  }

  function addCloseEventListener(listener: ModalCloseListener) {
    closeModalEvents.value = [...closeModalEvents.value, listener]
  }

  function removeCloseEventListener(listener: ModalCloseListener) {
    // Matches by identity, so the caller must pass the very function that it added.
    closeModalEvents.value = closeModalEvents.value.filter((other) => other !== listener)
  }

  return {
    desktopModal,
    previousDesktopModalRoute,
    modalScrollTop,
    isDirectModalNavigationPending,
    closeModalEvents,
    hasDesktopModal: computed(() => !!desktopModal.value),
    isProfileLayout: computed(() => !!desktopModal.value?.isProfile),
    setDesktopModal,
    setModalScrollTop: (value: number) => void (modalScrollTop.value = value),
    setDirectModalNavigationPending: (value: boolean) => void (isDirectModalNavigationPending.value = value),
    addCloseEventListener,
    removeCloseEventListener,
  }
})
