import { ref } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import {
  resendVerificationEmail as doResendVerificationEmail,
  verifyEmail,
} from '@/api/operations/customer/customerData'
import { isAbstractError } from '@/kernel/errors/AbstractError'
import { onLogout } from '@/stores/auth/logoutHooks'

/** The link by which the customer confirms their e-mail address. */
export function useEmailConfirmation() {
  const confirmationLinkWasSent = ref(false)
  const tooManyConfirmationLinkRequests = ref(false)

  async function resendVerificationEmail() {
    try {
      await doResendVerificationEmail(useGraphqlClient(), { options: {} })
    } catch (error) {
      if (!isAbstractError(error) || !error.code.equals('EMAIL_VERIFICATION_SENT_TOO_OFTEN')) throw error
      tooManyConfirmationLinkRequests.value = true
    }
  }

  onLogout(() => {
    confirmationLinkWasSent.value = false
    tooManyConfirmationLinkRequests.value = false
  })

  return {
    confirmationLinkWasSent,
    tooManyConfirmationLinkRequests,
    resendVerificationEmail,
    confirmEmailByToken: (token: string) => verifyEmail(useGraphqlClient(), { options: { token } }),
    setConfirmationLinkWasSent: (value: boolean) => void (confirmationLinkWasSent.value = value),
    setTooManyConfirmationLinkRequests: (value: boolean) => void (tooManyConfirmationLinkRequests.value = value),
  }
}
