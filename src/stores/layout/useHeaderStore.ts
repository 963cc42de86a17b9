import { defineStore } from 'pinia'
import { ref } from 'vue'

/** How much of the window the fixed bars cover, in pixels. */
export const useHeaderStore = defineStore('header', () => {
  const height = ref(0)
  const isHeaderHidden = ref(false)
  const tabBarOverlapHeight = ref(0)

  return {
    height,
    isHeaderHidden,
    tabBarOverlapHeight,
    setHeight: (value: number) => void (height.value = value),
    setIsHeaderHidden: (value: boolean) => void (isHeaderHidden.value = value),
    setTabBarOverlapHeight: (value: number) => void (tabBarOverlapHeight.value = value),
  }
})
