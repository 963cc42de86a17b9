import { defineStore } from 'pinia'
import { ref } from 'vue'

/** Lets only the first load of each route show as loading. */
export const useRootNavigationStore = defineStore('root-navigation', () => {
  const isRouteContentLoading = ref<Record<string, boolean | undefined>>({})

  function setOnlyFirstRouteContentLoading(routeName: string) {
    isRouteContentLoading.value[routeName] ??= true
  }

  function setRouteContentLoaded(routeName: string) {
    isRouteContentLoading.value[routeName] = false
  }

  return { isRouteContentLoading, setOnlyFirstRouteContentLoading, setRouteContentLoaded }
})
