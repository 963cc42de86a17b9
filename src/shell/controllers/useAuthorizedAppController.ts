import { useAbTestExperiments } from '@/analytics/experiments/useAbTestExperiments'
import { ACCOUNT_REQUESTS } from '@/shell/modules/customerHooks'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useNativeBiometricAuthStore } from '@/stores/native/useNativeBiometricAuthStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { useCustomerSessionCloseSocket } from './useCustomerSessionCloseSocket'
import { type AppControllerEmits, type AppControllerProps, useFirstBatch } from './useFirstBatch'

function loadAccount(isAppInit: boolean): Promise<unknown> {
  // A login has loaded the customer's data itself; a session that the root settings found open has not.
  const needsData = isAppInit || !useCustomerDataStore().isLoaded
  return Promise.all([needsData && useUserStore().loadUserData(), ...ACCOUNT_REQUESTS.map((request) => request())])
}

export function useAuthorizedAppController({ isAppInit }: AppControllerProps, emit: AppControllerEmits): void {
  const biometricOffer = useNativeBiometricAuthStore()

  useAbTestExperiments().onExperimentsDataUpdated()
  useCustomerSessionCloseSocket()
  // Snack bars wait for the offer, so it counts as handled also after a failure.
  useFirstBatch({ isAppInit, load: () => loadAccount(isAppInit), afterLoad: () => biometricOffer.setHandled() }, emit)
}
