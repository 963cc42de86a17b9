import { useGraphqlClient } from '@/api/connection/apiClients'
import { readAcknowledgement } from '@/api/errors/readAcknowledgement'
import { doConfirmPassword } from '@/api/operations/customer/profile'
import type { ChangePasswordInput } from '@/api/types/customer/customerData'
import { changeLogin } from '@/auth/login/loginDoubts'
import { logger } from '@/kernel/logging/logger'
import { useNativeBiometricAuthStore } from '@/stores/native/useNativeBiometricAuthStore'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import { useUserStore } from '@/stores/user/useUserStore'

/** Only a yes proves something: there are other reasons for a no. */
async function isPassword(password: string): Promise<true | undefined> {
  const answer = await doConfirmPassword(useGraphqlClient(), { options: { password } }, { silent: true })
  return answer?.passwordChallengeId ? true : undefined
}

export function useChangePassword() {
  const user = useUserStore()
  const biometrics = useNativeBiometricAuthStore()

  /** Takes the passwords as typed. The server percent-decodes them; the key store keeps what a login must send. */
  async function changePassword({ oldPassword, newPassword }: ChangePasswordInput): Promise<void> {
    const options = { oldPassword: encodeURIComponent(oldPassword), newPassword: encodeURIComponent(newPassword) }
    await changeLogin('password', () =>
      sendAndCheck(
        async () => readAcknowledgement(await user.changePassword(options)),
        () => isPassword(newPassword),
      ),
    )
    // The password has been changed, whatever the key store does.
    await biometrics
      .updatePassword(newPassword)
      .catch((error) => logger.warn('Unable to store the new password', error))
  }

  return { changePassword }
}
