import { useAbTestExperiments } from '@/analytics/experiments/useAbTestExperiments'
import { ACCOUNT_REQUESTS } from '@/shell/modules/customerHooks'
import { useNativeAppStore } from '@/stores/native/useNativeAppStore'
import { useNativeBiometricAuthStore } from '@/stores/native/useNativeBiometricAuthStore'
import { usePushNotificationsCategoriesStore } from '@/stores/native/usePushNotificationsCategoriesStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { useCustomerHandover } from './useCustomerHandover'
import { useCustomerSessionCloseSocket } from './useCustomerSessionCloseSocket'
import { type AppControllerEmits, type AppControllerProps, useFirstBatch } from './useFirstBatch'
import { useUntoldPayment } from './useUntoldPayment'
import { useWithdrawalReminder } from './useWithdrawalReminder'

function loadAccount(): Promise<unknown> {
  const user = useUserStore()
  // A login has loaded the customer's data itself; a session that the root settings found open has not.
  return Promise.all([!user.profileData && user.loadUserData(), ...ACCOUNT_REQUESTS.map((request) => request())])
}

export function useAuthorizedAppController({ isAppInit }: AppControllerProps, emit: AppControllerEmits): void {
  const biometricOffer = useNativeBiometricAuthStore()

  function settleBiometricOffer(hasFailed: boolean) {
    // A login that changed the language has reloaded the page.
    const followsLogin = useNativeAppStore().consumePostLoginReload() === isAppInit
    // Snack bars wait for the offer, so it counts as handled also after a failure.
    if (followsLogin && !hasFailed) void biometricOffer.showOffer()
    else biometricOffer.setHandled()
  }

  useAbTestExperiments().onExperimentsDataUpdated()
  useCustomerHandover()
  useCustomerSessionCloseSocket()
  useWithdrawalReminder(isAppInit)
  useUntoldPayment()
  usePushNotificationsCategoriesStore()
  useFirstBatch({ isAppInit, load: loadAccount, afterLoad: settleBiometricOffer }, emit)
}
