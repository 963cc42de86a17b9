import { reactive } from 'vue'

const RESOURCE_TIMING_BUFFER_SIZE = 5000

/** Of the page, not of a tab: the entries that a full buffer has dropped never come back. */
export const resourceTimingBuffer = reactive({ hasOverflowed: false, isRaised: false })

/** At 250 entries a browser drops further ones; Safari does at 150. */
const isFull = (count: number) => count >= 250 || count === 150

/** Makes room for all that a long session loads, and remembers when that came too late. */
export function raiseResourceTimingBuffer(): void {
  if (resourceTimingBuffer.isRaised) return
  if (isFull(performance.getEntriesByType('resource').length)) resourceTimingBuffer.hasOverflowed = true
  if (!('setResourceTimingBufferSize' in performance)) return
  performance.setResourceTimingBufferSize(RESOURCE_TIMING_BUFFER_SIZE)
  performance.addEventListener('resourcetimingbufferfull', () => (resourceTimingBuffer.hasOverflowed = true))
  resourceTimingBuffer.isRaised = true
}
