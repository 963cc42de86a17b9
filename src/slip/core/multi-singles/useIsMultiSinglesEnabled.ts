import { computed } from 'vue'
import { useSlipStreamModeStore } from '@/slip/core/stream/useSlipStreamModeStore'

/** Whether several singles can be placed at once. The quick slip over a stream has no room for that. */
export function useIsMultiSinglesEnabled() {
  const stream = useSlipStreamModeStore()
  return { isMultiSinglesEnabled: computed(() => !stream.isStreamMode) }
}
