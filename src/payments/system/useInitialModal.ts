import { ref, watch } from 'vue'
import type { DialogOptions } from '@/stores/dialogs/dialogRecord'

/** The hint that a payment system opens with. It shows when it appears, and again when asked for. */
export function useInitialModal(getModal: () => DialogOptions | null) {
  const hasInitiateModal = ref(false)
  const showInitialModal = () => void (hasInitiateModal.value = !!getModal())

  watch(() => !!getModal(), showInitialModal, { immediate: true })

  return { hasInitiateModal, showInitialModal }
}
