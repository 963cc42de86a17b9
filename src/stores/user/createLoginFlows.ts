import { nextTick } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import { ApiRequestAbortedError } from '@/api/errors/transportErrors'
import { type RequestOptions, RequestOptionsPriority } from '@/api/graphql/requestOptions'
import { doLogin, doLoginCas, doLoginFingerprint, doLoginG2sv, doLoginPinCode } from '@/api/operations/auth/login'
import type { LoginPinCodeInput } from '@/api/types/auth/login'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { logger } from '@/kernel/logging/logger'
import { useLocalStorageManager, useSessionStorageManager } from '@/kernel/storage/storageManagers'
import { endOwedSession } from '@/native/sessions/endOwedSessions'
import { isOwnerOfPhone } from '@/native/sessions/owner'
import { isSessionUpdateRequired, noteSession } from '@/native/sessions/sessions'
import { reportToAnalytics } from '@/stores/analytics/storeAnalytics'
import { openSession } from '@/stores/auth/openSession'
import { recogniseCustomer } from '@/stores/auth/phoneOwner'
import { storeCredentials } from '@/stores/auth/storeCredentials'
import { IS_CLEAR_PASSWORD_KEY, useAuthStore } from '@/stores/auth/useAuthStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18nLanguage } from '@/stores/i18n/useI18nLanguage'
import { DeviceCustomerLoginStorage } from '@/stores/storage/DeviceCustomerLoginStorage'
import { captchaChallengeWasShownKey, LOCAL_STORAGE_LOGIN_TAB_KEY } from '@/stores/storage/storageKeys'
import { isFurtherCodeNeeded } from './loginErrors'
import { LoginMethod, type LoginRequest } from './loginRequest'
import type { UserData } from './useUserData'

const LOGIN_OPTIONS: RequestOptions = { priority: RequestOptionsPriority.HIGH, timeout: 60_000 }

function sendLogin({ loginMethod, payload }: LoginRequest, travel: RequestOptions) {
  const client = useGraphqlClient()
  const options = { ...LOGIN_OPTIONS, ...travel }
  switch (loginMethod) {
    case LoginMethod.DEFAULT:
      return doLogin(client, { options: payload }, options)
    case LoginMethod.CAS:
      return doLoginCas(client, { options: payload }, options)
    case LoginMethod.G2SV:
      return doLoginG2sv(client, { options: payload }, options)
    case LoginMethod.FINGERPRINT:
      return doLoginFingerprint(client, { options: payload }, options)
    default:
      throw new Error(`Unknown loginMethod=${loginMethod satisfies never}`)
  }
}

async function rememberLogin({ loginMethod, payload }: LoginRequest): Promise<void> {
  const storage = useLocalStorageManager()
  if (payload.loginType) storage.setItem(LOCAL_STORAGE_LOGIN_TAB_KEY, payload.loginType)
  if (loginMethod !== LoginMethod.DEFAULT) return

  await storeCredentials({ login: payload.username, password: payload.password })
  storage.removeItem(IS_CLEAR_PASSWORD_KEY)
}

/** What a login that waits for a further code remembers. */
export interface PendingLogin {
  /** One that began before it, or before a logout, gives way. */
  latest?: LoginRequest
  pinCodeData?: Partial<LoginPinCodeInput>
  /** A single-sign-on login that a PIN may yet complete; it is reported then. */
  casRequest?: LoginRequest
  /** Whose login waits for a two-factor code or a PIN; those come without a name. */
  waitingUsername?: string
}

/** The ways into a session. */
export function createLoginFlows({ loadUserData, records }: UserData, pending: PendingLogin) {
  const authStore = useAuthStore()
  const customer = useCustomerDataStore()
  const { setLanguageTag } = useI18nLanguage()

  async function completeLogin() {
    authStore.setLoggedIn(true)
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

  /**
   * Gives the function that applies the records. The session is open, so records that do not arrive must not turn the
   * login into a failure: the account loads them again.
   */
  async function fetchRecords(request: LoginRequest, username?: string): Promise<() => void> {
    const [customerAnswer, profileAnswer] = await Promise.all([
      records.fetchCustomer(LOGIN_OPTIONS),
      records.fetchProfile(LOGIN_OPTIONS),
    ]).catch((error) => {
      if (error instanceof GqlApiSessionExpiredError) throw error
      reportQuietly(error)
      return []
    })
    if (pending.latest !== request) throw new ApiRequestAbortedError({ silent: true })
    await recogniseCustomer(customerAnswer?.customerData ?? {}, username)
    // Pages and the socket notice the flag only if it stays down for a tick.
    if (records.leaveIfReplaced(customerAnswer)) await nextTick()
    return () => {
      records.applyCustomer(customerAnswer)
      records.applyProfile(profileAnswer)
    }
  }

  async function logIn(request: LoginRequest, isStillDue?: () => boolean) {
    if (request.loginMethod === LoginMethod.CAS) pending.casRequest = request
    const username = request.loginMethod === LoginMethod.G2SV ? pending.waitingUsername : request.payload.username

    // The owner may yet be let in, or be in unnoticed. Whoever types another name must not end up there.
    const isOther = !!username && !isOwnerOfPhone({ others: [username] })
    if (!isStillDue && isOther && isSessionUpdateRequired()) noteSession('loggedOut')
    // A logout that is owed here could overtake the login. A code completes a login, which a logout would call off.
    if (request.loginMethod !== LoginMethod.G2SV) await endOwedSession()
    if (isStillDue?.() === false) throw new ApiRequestAbortedError({ silent: true })
    // Only now, so that of two logins that have waited the later one counts.
    pending.latest = request
    useGraphqlClient()?.clearQueue(isStillDue && 'mutations')
    // The records are asked for only now: a middleware can hold the mutation back, and they would overtake it.
    // No guest waits for a login that nobody has pressed.
    const isDetached = !!isStillDue && !authStore.isLoggedIn
    await openSession((travel) => sendLogin(request, { ...travel, isDetached }), username).catch((error) => {
      if (isFurtherCodeNeeded(error)) pending.waitingUsername = username
      throw error
    })
    const applyUserData = await fetchRecords(request, username)

    pending.casRequest = undefined
    await rememberLogin(request)
    applyUserData()
    await completeLogin()
    reportLogin(request)
  }

  async function logInByName(request: LoginRequest & { payload: { username: string } }, isStillDue?: () => boolean) {
    await logIn(request, isStillDue)
    useSessionStorageManager().removeItem(captchaChallengeWasShownKey)
    DeviceCustomerLoginStorage.setLogin(request.payload.username)
  }

  async function doPinCodeLogin(pinCode: string) {
    const { pinCodeData, waitingUsername } = pending
    const options = { ...pinCodeData, pinCode }
    const answer = await openSession(
      (travel) => doLoginPinCode(useGraphqlClient(), { options }, travel),
      waitingUsername,
    )
    await recogniseCustomer(answer?.customerData ?? {}, waitingUsername)
    authStore.setLoggedIn(true)
    pending.pinCodeData = undefined
    authStore.setIsTemporarySession(false)
    // The session is open, so records that do not arrive must not turn the login into a failure.
    await loadUserData(true).catch(reportQuietly)
    if (pending.casRequest) reportLogin(pending.casRequest)
    pending.casRequest = undefined
  }

  async function completeRegistrationAutoLogin(login?: string | null) {
    if (login) DeviceCustomerLoginStorage.setLogin(login)
    try {
      await loadUserData(true)
    } catch (error) {
      reportQuietly(error)
      await recogniseCustomer({}, login)
    }
    await completeLogin()
  }

  return { logIn, logInByName, doPinCodeLogin, completeRegistrationAutoLogin }
}
