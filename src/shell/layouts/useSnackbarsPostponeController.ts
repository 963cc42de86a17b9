import { watchEffect } from 'vue'
import { useIsAuthorized } from '@/shell/controllers/useIsAuthorized'
import { useBiometricAuthController } from '@/stores/native/useNativeBiometricAuthStore'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'

/** Holds snack bars back while the offer of biometric login is due. A guest gets no such offer. */
export function useSnackbarsPostponeController(): void {
  const snackbars = useSnackbarsStore()
  const isAuthorized = useIsAuthorized()
  const { isInProgress } = useBiometricAuthController()

  watchEffect(() => snackbars.setPostponedByNative(isAuthorized.value && isInProgress.value))
}
