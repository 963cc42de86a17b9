import { defineStore } from 'pinia'
import { ref, shallowRef } from 'vue'

export const DEFAULT_MODULE_TIMEOUT = 60_000

/** The periods of the sync timers, in milliseconds, as the site configuration sets them. */
export const useModuleTimersStore = defineStore('module-timers', () => {
  const defaultTimeout = ref(DEFAULT_MODULE_TIMEOUT)
  const moduleTimeouts = shallowRef<Readonly<Record<string, number | undefined>>>({})

  function setDefaultTimeout(timeout: number) {
    defaultTimeout.value = timeout
  }

  function setModuleTimeouts(timeouts: Record<string, number | undefined>) {
    moduleTimeouts.value = timeouts
  }

  return { defaultTimeout, moduleTimeouts, setDefaultTimeout, setModuleTimeouts }
})
