import { ref } from 'vue'
import { setterOf } from '@/kernel/values/setterOf'
import { onLogout } from '@/stores/auth/logoutHooks'

/** The value of `selectedChoice` while no quick amount is chosen. */
export const NO_CHOICE = '0'

export function usePaymentSubmoduleState<Code extends string>() {
  const selectedChoice = ref(NO_CHOICE)
  const isCashierVideoView = ref(false)
  /** Why the server refuses the whole list. A code that the client does not know leaves only its message. */
  const errorCode = ref<Code | null>(null)
  const errorMessage = ref<string | null>(null)

  onLogout(() => {
    selectedChoice.value = NO_CHOICE
    isCashierVideoView.value = false
    errorCode.value = errorMessage.value = null
  })

  return {
    selectedChoice,
    isCashierVideoView,
    errorCode,
    errorMessage,
    setSelectedChoice: setterOf(selectedChoice),
    setCashierVideoView: setterOf(isCashierVideoView),
  }
}
