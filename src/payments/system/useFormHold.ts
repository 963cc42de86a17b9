import { computed, ref } from 'vue'

/**
 * A form that has paid stays filled in behind its success, and until the next page has loaded. A second tap on "Close"
 * or a held Enter would send it again, so it takes no press for that long.
 */
export function useFormHold() {
  const holds = ref(0)

  async function holdUntil(end: Promise<unknown>): Promise<void> {
    holds.value += 1
    try {
      await end
    } finally {
      holds.value -= 1
    }
  }

  return { isHeld: computed(() => holds.value > 0), holdUntil }
}
