import { watchEffect } from 'vue'
import { useIsAppBonusVisible } from '@/notifications/dialogs/appBonusVisibility'
import { useIsAuthorized } from '@/shell/controllers/useIsAuthorized'
import { useBiometricAuthController } from '@/stores/native/useBiometricAuthController'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'

/** Holds snack bars back while the offer of biometric login or an app bonus is due. A guest gets neither. */
export function useSnackbarsPostponeController(): void {
  const snackbars = useSnackbarsStore()
  const isAuthorized = useIsAuthorized()
  const { isInProgress } = useBiometricAuthController()
  const isAppBonusVisible = useIsAppBonusVisible()

  watchEffect(() =>
    snackbars.setPostponedByNative(isAuthorized.value && (isInProgress.value || isAppBonusVisible.value)),
  )
}
