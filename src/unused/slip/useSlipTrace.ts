import { computed, ref } from 'vue'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'

/** The server's account of how it priced the slip. The phone layout offers no button for it. */
export function useSlipTrace() {
  const slip = useSlipInfoStore()
  const isTraceModalVisible = ref(false)
  const traceIndex = ref(0)

  function showTraceModal(index = 0) {
    traceIndex.value = index
    isTraceModalVisible.value = true
  }

  return {
    isTraceModalVisible,
    currentTraceLines: computed(() => slip.slipTraceLines?.[traceIndex.value] ?? null),
    showTraceButton: computed(() => false),
    showTraceModal,
    hideTraceModal: () => void (isTraceModalVisible.value = false),
  }
}
