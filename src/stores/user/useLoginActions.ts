import { useGraphqlClient } from '@/api/connection/apiClients'
import { type RequestOptions, RequestOptionsPriority } from '@/api/graphql/requestOptions'
import {
  doLogin,
  doLoginCas,
  doLoginFingerprint,
  doLoginG2sv,
  doLoginPinCode,
  logout as doLogout,
} from '@/api/operations/auth/login'
import type {
  LoginFingerprintInput,
  LoginG2svInput,
  LoginInput,
  LoginPinCodeInput,
  LoginSsoInput,
} from '@/api/types/auth/login'
import { isDomainBackupEnabled } from '@/kernel/config/nativeAppConfig'
import { logger } from '@/kernel/logging/logger'
import { useLocalStorageManager, useSessionStorageManager } from '@/kernel/storage/storageManagers'
import { setUpdateSessionFlag } from '@/native/backup-domains/activeDomain'
import { reportToAnalytics } from '@/stores/analytics/storeAnalytics'
import { onLogout } from '@/stores/auth/logoutHooks'
import { IS_CLEAR_PASSWORD_KEY, useAuthStore } from '@/stores/auth/useAuthStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18nLanguage } from '@/stores/i18n/useI18nLanguage'
import { keepAuthDataOnlyOf, setAuthData } from '@/stores/storage/authData'
import { DeviceCustomerLoginStorage } from '@/stores/storage/DeviceCustomerLoginStorage'
import { captchaChallengeWasShownKey, LOCAL_STORAGE_LOGIN_TAB_KEY, LOGGED_OUT_KEY } from '@/stores/storage/storageKeys'
import { isFurtherCodeNeeded } from './loginErrors'
import { LoginMethod, type LoginRequest } from './loginRequest'
import type { UserData } from './useUserData'

const LOGIN_OPTIONS: RequestOptions = { priority: RequestOptionsPriority.HIGH, timeout: 60_000 }

function sendLogin({ loginMethod, payload }: LoginRequest) {
  const client = useGraphqlClient()
  switch (loginMethod) {
    case LoginMethod.DEFAULT:
      return doLogin(client, { options: payload }, LOGIN_OPTIONS)
    case LoginMethod.CAS:
      return doLoginCas(client, { options: payload }, LOGIN_OPTIONS)
    case LoginMethod.G2SV:
      return doLoginG2sv(client, { options: payload }, LOGIN_OPTIONS)
    case LoginMethod.FINGERPRINT:
      return doLoginFingerprint(client, { options: payload }, LOGIN_OPTIONS)
    default:
      throw new Error(`Unknown loginMethod=${loginMethod}`)
  }
}

async function rememberLogin({ loginMethod, payload }: LoginRequest): Promise<void> {
  const storage = useLocalStorageManager()
  if (payload.loginType) storage.setItem(LOCAL_STORAGE_LOGIN_TAB_KEY, payload.loginType)
  if (loginMethod !== LoginMethod.DEFAULT) return

  // The session is open, so a key store that fails must not turn the login into a failure.
  await setAuthData({ login: payload.username, password: payload.password }).catch((error) =>
    logger.warn('Unable to store the credentials', error),
  )
  storage.removeItem(IS_CLEAR_PASSWORD_KEY)
}

/** The ways into a session and out of it. */
export function useLoginActions({ loadUserData, fetchUserData }: UserData) {
  const authStore = useAuthStore()
  const customer = useCustomerDataStore()
  const storage = useLocalStorageManager()
  const { setLanguageTag } = useI18nLanguage()

  let pinCodeData: Partial<LoginPinCodeInput> | null = null
  /** A single-sign-on login that a PIN may yet complete; it is reported then. */
  let casRequest: LoginRequest | null = null
  /** Whose login waits for a two-factor code or a PIN; those come without a name. */
  let waitingUsername: string | undefined

  function markLoggedIn() {
    storage.removeItem(LOGGED_OUT_KEY)
    authStore.setLoggedIn(true)
  }

  async function completeLogin() {
    markLoggedIn()
    const languageTag = customer.userLanguageTag
    if (!languageTag) return
    // The session is open, so a language that cannot be set must not turn the login into a failure.
    await setLanguageTag({ languageTag, reload: true }).catch((error) =>
      logger.warn('Unable to set the language', error),
    )
  }

  function reportLogin(request: LoginRequest) {
    const { customerData } = customer
    reportToAnalytics((analytics) => analytics.sendLoginCompletionAnalytics(request, customerData))
  }

  async function logIn(request: LoginRequest) {
    useGraphqlClient()?.clearQueue()
    if (request.loginMethod === LoginMethod.CAS) casRequest = request
    const username = request.loginMethod === LoginMethod.G2SV ? waitingUsername : request.payload.username

    // The records are asked for only now: a middleware can hold the mutation back, and they would overtake it.
    await sendLogin(request).catch((error) => {
      if (isFurtherCodeNeeded(error)) waitingUsername = username
      throw error
    })
    await keepAuthDataOnlyOf(username)
    const applyUserData = await fetchUserData(LOGIN_OPTIONS)

    casRequest = null
    await rememberLogin(request)
    applyUserData()
    await completeLogin()
    reportLogin(request)
  }

  async function logInByName(request: LoginRequest & { payload: { username: string } }) {
    await logIn(request)
    useSessionStorageManager().removeItem(captchaChallengeWasShownKey)
    DeviceCustomerLoginStorage.setLogin(request.payload.username)
  }

  function setPinCodeData(data: Partial<LoginPinCodeInput>) {
    pinCodeData = data
  }

  /** For a demand of a PIN or a two-factor code that came from a registration, and not from a login. */
  function setWaitingUsername(username: string | undefined) {
    waitingUsername = username
  }

  async function doPinCodeLogin(pinCode: string) {
    await doLoginPinCode(useGraphqlClient(), { options: { ...pinCodeData, pinCode } })
    await keepAuthDataOnlyOf(waitingUsername)
    markLoggedIn()
    pinCodeData = null
    authStore.setIsTemporarySession(false)
    await loadUserData(true)
    if (casRequest) reportLogin(casRequest)
    casRequest = null
  }

  async function completeRegistrationAutoLogin(login?: string | null) {
    await loadUserData()
    await keepAuthDataOnlyOf(login, customer.customerData?.email, customer.customerData?.phone)
    await completeLogin()
    if (login) DeviceCustomerLoginStorage.setLogin(login)
  }

  /** The customer is logged out here even when the request fails. Each store drops their data as the flag turns. */
  async function logout() {
    const client = useGraphqlClient()
    client?.clearQueue()
    storage.setItem(LOGGED_OUT_KEY, 'true')
    authStore.setLoggedIn(false)
    // Queued in this very turn and ahead of all else: a refresh that went first would still find the session open.
    const request = doLogout(client, {}, { priority: RequestOptionsPriority.HIGH })
    await Promise.all([request, isDomainBackupEnabled() && setUpdateSessionFlag(false)])
  }

  onLogout(() => {
    pinCodeData = null
    casRequest = null
    waitingUsername = undefined
  })

  return {
    auth: (payload: LoginInput) => logInByName({ loginMethod: LoginMethod.DEFAULT, payload }),
    authCas: (payload: LoginSsoInput) => logInByName({ loginMethod: LoginMethod.CAS, payload }),
    authG2sv: (payload: LoginG2svInput) => logIn({ loginMethod: LoginMethod.G2SV, payload }),
    authFingerprint: (payload: LoginFingerprintInput) => logIn({ loginMethod: LoginMethod.FINGERPRINT, payload }),
    setPinCodeData,
    setWaitingUsername,
    doPinCodeLogin,
    completeRegistrationAutoLogin,
    logout,
  }
}
