/*
 * Holds an artificial delay that runs before virtual bets are resolved, and tells whether one is
 * running. The delay is read from local storage at start, changed in memory, and written back on
 * request. It has an effect just where the root store reports a developer address; elsewhere it
 * reads as null.
 */
import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { sleep } from '@/kernel/async/sleep'
import { useRootStore } from '@/stores/root/useRootStore'

const STORAGE_KEY = 'VIRTUAL_SPORT_BET_DELAY'

/**
 * Text that is not a number, and zero, both become null, meaning no delay; '250ms' gives 250.
 */
const parseDelay = (text?: string | null) => Number.parseInt(text ?? '', 10) || null

/** Lets a developer slow the mapping of virtual bets down, to see what happens meanwhile. */
export const useVirtualSportDebugStore = defineStore('sportline-virtual-sport-debug', () => {
  const root = useRootStore()
  const storage = useLocalStorageManager()

  const chosenDelay = ref(parseDelay(storage.getItem(STORAGE_KEY)))
  // A count, not a flag: with two bets delayed at once, the indicator stays on until both have
  // finished.
  const runningDelays = ref(0)
  const isDebugEnabled = computed(() => root.isDevIP)
  /** Milliseconds. */
  const betDelay = computed(() => (isDebugEnabled.value ? chosenDelay.value : null))

  // Stores the delay in effect, so with debugging off or no delay chosen the key is removed.
  function saveBetDelay(): void {
    if (betDelay.value) storage.setItem(STORAGE_KEY, String(betDelay.value))
    else storage.removeItem(STORAGE_KEY)
  }

  async function runDebugDelay(): Promise<void> {
    if (!betDelay.value) return
    runningDelays.value += 1
    await sleep(betDelay.value)
    runningDelays.value -= 1
  }

  return {
    isDebugEnabled,
    betDelay,
    delayInProgress: computed(() => runningDelays.value > 0),
    setBetDelay: (text?: string | null) => void (chosenDelay.value = parseDelay(text)),
    saveBetDelay,
    runDebugDelay,
  }
})
