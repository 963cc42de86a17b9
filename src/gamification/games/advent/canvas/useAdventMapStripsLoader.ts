import { ref } from 'vue'

/** Asks for the strips on screen first, and for the rest once each of those has loaded or failed. */
export function useAdventMapStripsLoader() {
  const stripStates = ref<{ isRequested: boolean; isLoaded: boolean }[]>([])
  let pending = new Set<number>()

  function startLoading(count: number, visibleIndices: readonly number[]) {
    pending = new Set(visibleIndices)
    stripStates.value = Array.from({ length: count }, (_, index) => ({
      isRequested: pending.size === 0 || pending.has(index),
      isLoaded: false,
    }))
  }

  function onStripSettled(index: number, isLoaded: boolean) {
    const settled = stripStates.value[index]
    if (!settled) return
    settled.isLoaded = isLoaded
    if (!pending.delete(index) || pending.size > 0) return
    for (const state of stripStates.value) state.isRequested = true
  }

  return { stripStates, startLoading, onStripSettled }
}
