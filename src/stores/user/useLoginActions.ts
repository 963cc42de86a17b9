import { useGraphqlClient } from '@/api/connection/apiClients'
import type {
  LoginFingerprintInput,
  LoginG2svInput,
  LoginInput,
  LoginPinCodeInput,
  LoginSsoInput,
} from '@/api/types/auth/login'
import { isDomainBackupEnabled } from '@/kernel/config/nativeAppConfig'
import { setUpdateSessionFlag } from '@/native/backup-domains/activeDomain'
import { importComponent } from '@/routing/lazy/importComponent'
import { onLogout } from '@/stores/auth/logoutHooks'
import { sendLogout } from '@/stores/auth/serverSession'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import type { PendingLogin } from './createLoginFlows'
import { LoginMethod } from './loginRequest'
import type { UserData } from './useUserData'

/** The ways into a session, which load on demand, and the way out of it. */
export function useLoginActions(userData: UserData) {
  const authStore = useAuthStore()
  const pending: PendingLogin = {}

  async function loadFlows() {
    const { createLoginFlows } = await importComponent(() => import('./createLoginFlows'))
    return createLoginFlows(userData, pending)
  }

  /** The customer is logged out here even when the request fails. Each store drops their data as the flag turns. */
  async function logout() {
    pending.latest = undefined
    useGraphqlClient()?.clearQueue()
    // Queued in this very turn, before the refreshes that the flag sets off.
    const request = sendLogout()
    authStore.setLoggedIn(false)
    await Promise.all([request, isDomainBackupEnabled() && setUpdateSessionFlag(false)])
  }

  onLogout(() => (pending.pinCodeData = pending.casRequest = pending.waitingUsername = undefined))

  return {
    /** `isStillDue` is for `logInAgain`: in the last moment, a login that nobody has pressed may be overtaken. */
    auth: async (payload: LoginInput, isStillDue?: () => boolean) =>
      (await loadFlows()).logInByName({ loginMethod: LoginMethod.DEFAULT, payload }, isStillDue),
    authCas: async (payload: LoginSsoInput) =>
      (await loadFlows()).logInByName({ loginMethod: LoginMethod.CAS, payload }),
    authG2sv: async (payload: LoginG2svInput) => (await loadFlows()).logIn({ loginMethod: LoginMethod.G2SV, payload }),
    authFingerprint: async (payload: LoginFingerprintInput) =>
      (await loadFlows()).logIn({ loginMethod: LoginMethod.FINGERPRINT, payload }),
    doPinCodeLogin: async (pinCode: string) => (await loadFlows()).doPinCodeLogin(pinCode),
    completeRegistrationAutoLogin: async (login?: string | null) =>
      (await loadFlows()).completeRegistrationAutoLogin(login),
    setPinCodeData: (data: Partial<LoginPinCodeInput>) => void (pending.pinCodeData = data),
    /** For a demand of a PIN or a two-factor code that came from a registration, and not from a login. */
    setWaitingUsername: (username: string | undefined) => void (pending.waitingUsername = username),
    logout,
  }
}
