import { computed } from 'vue'
import { useUnlinkFlowStore } from '@/profile/linked-accounts/useUnlinkFlowStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'

/** "confirm" only asks for the password, on behalf of the removal of a linked account. */
export type PasswordMode = 'confirm' | 'create' | 'change'

export function usePasswordMode() {
  const customer = useCustomerDataStore()
  const unlinkFlow = useUnlinkFlowStore()

  return computed((): PasswordMode => {
    if (unlinkFlow.pendingPasswordResume === 'change') return 'confirm'
    return customer.passwordNotSet ? 'create' : 'change'
  })
}
