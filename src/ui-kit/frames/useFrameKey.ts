import { computed, ref } from 'vue'

/**
 * The `key` of a frame whose address follows something, such as the theme. Each address gets a frame of its own: one that
 * went on to another would blank the page meanwhile, and keep Back to itself.
 */
export function useFrameKey(getAddress: () => unknown) {
  const renewals = ref(0)

  return {
    frameKey: computed(() => JSON.stringify([renewals.value, getAddress()])),
    /** Loads the same address in another frame. */
    renewFrame: () => void (renewals.value += 1),
  }
}
