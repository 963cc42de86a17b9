import { defineStore } from 'pinia'
import { ref } from 'vue'
import type { RouteLocationRaw } from 'vue-router'

export type BackLocationGetter = () => RouteLocationRaw | null | undefined

/** Where the header's back button leads. A page sets it; the shell clears it before every navigation. */
export const useNavigationBackButtonStore = defineStore('navigation-back-button-store', () => {
  const isBackButtonAvailable = ref(false)
  let heldGetter: BackLocationGetter | null = null

  function setNavigationBackLocationGetter(getter: BackLocationGetter | null) {
    heldGetter = getter
    isBackButtonAvailable.value = getter !== null
  }

  return {
    isBackButtonAvailable,
    setNavigationBackLocationGetter,
    getNavigationBackLocationGetter: () => heldGetter,
    getBackLocation: () => heldGetter?.(),
  }
})
