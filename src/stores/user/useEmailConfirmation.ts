import { ref } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import {
  resendVerificationEmail as doResendVerificationEmail,
  verifyEmail,
} from '@/api/operations/customer/customerData'
import { isAbstractError } from '@/kernel/errors/AbstractError'
import { onLogout } from '@/stores/auth/logoutHooks'
import { sendAndCheck } from '@/stores/press/sendAndCheck'

const isSentTooOften = (error: unknown) =>
  isAbstractError(error) && error.code.equals('EMAIL_VERIFICATION_SENT_TOO_OFTEN')

/** The link by which the customer confirms their e-mail address. */
export function useEmailConfirmation() {
  const confirmationLinkWasSent = ref(false)
  const tooManyConfirmationLinkRequests = ref(false)

  async function resendVerificationEmail() {
    try {
      // After a lost answer it is the client's own repeat that comes too soon, and the link is on its way.
      await sendAndCheck(
        (repeat) => doResendVerificationEmail(useGraphqlClient(), { options: {} }, repeat),
        (failure) => isSentTooOften(failure) || undefined,
      )
    } catch (error) {
      if (!isSentTooOften(error)) throw error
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
