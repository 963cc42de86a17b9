import type { ChangePasswordInput } from '@/api/types/customer'
import { logger } from '@/kernel/logging/logger'
import { useNativeBiometricAuthStore } from '@/stores/native/useNativeBiometricAuthStore'
import { useUserStore } from '@/stores/user/useUserStore'

export function useChangePassword() {
  const user = useUserStore()
  const biometrics = useNativeBiometricAuthStore()

  /** Takes the passwords as typed. The server percent-decodes them; the key store keeps what a login must send. */
  async function changePassword({ oldPassword, newPassword }: ChangePasswordInput): Promise<void> {
    await user.changePassword({
      oldPassword: encodeURIComponent(oldPassword),
      newPassword: encodeURIComponent(newPassword),
    })
    // The password has been changed, whatever the key store does.
    await biometrics
      .updatePassword(newPassword)
      .catch((error) => logger.warn('Unable to store the new password', error))
  }

  return { changePassword }
}
