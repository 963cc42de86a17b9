import { IDBFactory } from 'fake-indexeddb'
import { expect, test, vi } from 'vitest'
import { LoginType } from '@/api/enums/auth'
import { PriceChangePolicy } from '@/api/enums/bets'
import { CustomerConfig } from '@/api/enums/customer'
import { useDoLogin } from '@/api/operations/auth/login'
import { doUpdateNotificationConsents } from '@/api/operations/customer/customerData'
import { getBalance } from '@/api/operations/finance/balance'
import { Deferred } from '@/kernel/async/Deferred'
import { sleep } from '@/kernel/async/sleep'
import { ServerDate } from '@/kernel/time/ServerDate'
import { noop } from '@/kernel/values/functions'
import { storeActiveDomain } from '@/native/backup-domains/activeDomain'
import { openDomainDatabase } from '@/native/backup-domains/domainDatabase'
import { DOMAIN_TEMPLATES } from '@/native/backup-domains/domainRecords'
import { isSessionUpdateRequired, noteSession, SESSION_RECORD_KEY } from '@/native/sessions/sessions'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { updateSession } from '@/stores/boot/updateSession'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useRootStore } from '@/stores/root/useRootStore'
import { getAuthData } from '@/stores/storage/authData'
import { useStorageManagerStore } from '@/stores/storage/useStorageManagerStore'
import { DEMO_CUSTOMER, SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { logIn, spyOnStoreAnalytics } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import { useUserStore } from './useUserStore'

const { email: username, password } = DEMO_CUSTOMER

/** As when the app is back on this origin after it was elsewhere, where its customer was in as well. */
function comeBack() {
  noteSession('noLogoutOwed', 'https://backup.test')
  noteSession('found', 'https://backup.test')
}

async function setUp() {
  const app = await setUpApp()
  const stores = { user: useUserStore(), auth: useAuthStore(), customer: useCustomerDataStore() }
  return { ...app, ...stores, analytics: spyOnStoreAnalytics() }
}

test('a login loads the customer and remembers how they logged in, also when a middleware delays it', async () => {
  const { graphqlClient, user, auth, customer, analytics } = await setUp()
  useDoLogin(graphqlClient, (variables) => sleep(50).then(() => variables))
  sessionStorage.setItem('captchaChallengeWasShown', 'true')
  auth.forgotSession()
  await user.auth({ username, password, loginType: LoginType.EMAIL })

  expect([auth.isLoggedIn, customer.fullName, user.profileData?.bonusAmount]).toEqual([true, 'Ada Lindqvist', 0])
  expect(await getAuthData()).toEqual({ login: username, password })
  expect(localStorage.getItem('tovu_login_active-tab')).toBe('EMAIL')
  expect(localStorage.getItem('deviceCustomerLogin')).toBe(username)
  expect(localStorage.getItem('isClearPasswordOnLogin')).toBeNull()
  expect(sessionStorage.getItem('captchaChallengeWasShown')).toBeNull()
  expect(analytics.sendLoginCompletionAnalytics.mock.calls).toMatchObject([
    [{ loginMethod: 'Default' }, { customerLogin: '1000001' }],
  ])
})

test('a wrong password leaves a guest and stores nothing', async () => {
  const { user, auth, customer } = await setUp()
  await expect(user.auth({ username, password: 'wrong' })).rejects.toMatchObject({
    code: { code: 'LOGIN_BY_EMAIL_FAILED' },
  })
  expect([auth.isLoggedIn, customer.isLoaded, (await getAuthData()).login]).toEqual([false, false, ''])
})

test.each([
  { code: 'NO_PROFILE', isLoggedIn: true },
  { code: 'ACCESS_DENIED', isLoggedIn: false },
])('a login whose records fail with $code holds while its session does: $isLoggedIn', async ({ code, isLoggedIn }) => {
  const { backend, user, auth } = await setUp()
  backend.addFault({ operation: 'getUserProfileBonus', error: { errorCode: code } })
  await user.auth({ username, password }).catch(noop)
  expect([auth.isLoggedIn, (await getAuthData()).login]).toEqual([isLoggedIn, isLoggedIn ? username : ''])
})

test('a login holds when the language of the account cannot be set', async () => {
  const { backend, user, analytics } = await setUp()
  backend.patchCustomerData({ userLanguageTag: 'de-DE' })
  backend.addFault({ operation: 'doChangeLanguage', error: { errorCode: 'BROKEN' } })
  await user.auth({ username, password })

  expect(backend.inputsOf('doChangeLanguage')).toHaveLength(1)
  expect(localStorage.getItem('deviceCustomerLogin')).toBe(username)
  expect(analytics.sendLoginCompletionAnalytics).toHaveBeenCalledOnce()
})

test('a two-factor code and a biometric check log in without storing credentials', async () => {
  const { backend, user, auth } = await setUp()
  backend.setLoginSecrets({ tfaCode: '123456' })
  await expect(logIn()).rejects.toMatchObject({ code: { code: 'G2SV_REQUIRED' } })
  await user.authG2sv({ tfaCode: '123456' })
  expect(auth.isLoggedIn).toBe(true)
  await user.logout()
  backend.setLoginSecrets({ biometricToken: 'secret' })
  await user.authFingerprint({ username, password, deviceSecret: 'secret' })
  expect([auth.isLoggedIn, (await getAuthData()).login]).toEqual([true, ''])
})

test('a single-sign-on login that needs a PIN is reported once, when the PIN completes it', async () => {
  const { backend, user, auth, customer, analytics } = await setUp()
  backend.setLoginSecrets({ ssoLoginTicket: 'ticket', pinCode: '4321' })
  await expect(user.authCas({ username, ssoLoginTicket: 'ticket' })).rejects.toThrow('Enter your PIN')
  user.setPinCodeData({ pinCode: '', appGUID: 'installation' })
  auth.setIsTemporarySession(true)
  await user.doPinCodeLogin('4321')

  expect(backend.inputsOf('doLoginPinCode')).toEqual([{ pinCode: '4321', appGUID: 'installation' }])
  expect([auth.isTemporarySession, customer.isLoaded]).toEqual([false, true])
  expect(analytics.sendLoginCompletionAnalytics.mock.calls).toMatchObject([[{ loginMethod: 'CAS' }, {}]])
})

test('a logout leaves nothing of the customer, even with a load under way', async () => {
  const { backend, user, auth, customer } = await setUp()
  await logIn()
  await user.getNotificationConsents()
  backend.addFault({ operation: 'getUserData', hold: true, times: 1 })
  const lateLoad = user.loadUserData()
  await eventually(() => expect(backend.heldCount()).toBe(1))

  await Promise.all([user.logout(), lateLoad])
  expect([auth.isLoggedIn, customer.isLoaded]).toEqual([false, false])
  expect([user.profileData, user.customerConfig, user.consents]).toEqual([null, null, {}])
})

test('a late record brings back neither an older profile nor a price-change policy that was given up', async () => {
  const { backend, user, customer } = await setUp()
  await logIn()
  await customer.savePriceChangePolicy({ priceChangePolicy: PriceChangePolicy.ALLOW_CHANGES })
  async function loadLate() {
    backend.addFault({ operation: 'getUserData', hold: true, times: 1 })
    const load = user.loadUserData(true)
    await eventually(() => expect(backend.heldCount()).toBe(1))
    return { load }
  }

  const first = await loadLate()
  await customer.savePriceChangePolicy({ priceChangePolicy: PriceChangePolicy.DENY_CHANGES })
  backend.release()
  await first.load
  expect(customer.priceChangePolicy).toBe(PriceChangePolicy.DENY_CHANGES)

  const second = await loadLate()
  await user.updateUserData({ city: 'Ottawa' })
  backend.release()
  await second.load
  expect(customer.city).toBe('Ottawa')
})

test('the time zone is sent at a login, rounded to half an hour, and forgotten at a logout', async () => {
  const { backend, graphqlClient, user } = await setUp()
  vi.spyOn(ServerDate, 'getCustomerTimezoneOffset').mockReturnValue(5.75)
  backend.addFault({ operation: 'doModifyTimeZone', hold: true })
  await logIn()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  // Nobody waits for what the app tells the server of its own accord.
  await getBalance(graphqlClient)
  backend.release()
  await eventually(() => expect(localStorage.getItem('customerTimezoneOffset')).toBe('5.75'))
  expect(backend.inputsOf('doModifyTimeZone')).toEqual([{ timeZone: 360 }])
  await user.logout()
  expect(localStorage.getItem('customerTimezoneOffset')).toBeNull()
})

test('the e-mail consent reads false until the address is confirmed, and is not lost meanwhile', async () => {
  const { backend, user } = await setUp()
  backend.patchCustomerData({ isEmailConfirmed: false })
  await logIn()
  await user.enablePushConsent()
  expect(user.consents).toMatchObject({ pushNotification: true, email: false })
  expect(backend.inputsOf('doUpdateNotificationConsents')).toMatchObject([{ pushNotification: true, email: true }])

  await user.resendVerificationEmail()
  expect(user.tooManyConfirmationLinkRequests).toBe(false)
  await user.resendVerificationEmail()
  expect(user.tooManyConfirmationLinkRequests).toBe(true)

  await user.confirmEmailByToken(backend.lastSent()?.secret ?? '')
  await user.updateUserData({ city: 'Ottawa' })
  expect(user.consents.email).toBe(true)
  expect(useCustomerDataStore().city).toBe('Ottawa')
})

test('a changed consent leaves the others as they were changed elsewhere, or a moment before', async () => {
  const { backend, graphqlClient, user } = await setUp()
  await logIn()
  await user.getNotificationConsents()
  await doUpdateNotificationConsents(graphqlClient, { options: { email: false } })
  backend.addFault({ operation: 'doUpdateNotificationConsents', error: { errorCode: 'REFUSED' }, times: 1 })
  const [refused] = await Promise.allSettled([
    user.changeConsents({ sms: true }),
    user.changeConsents({ telephone: true }),
  ])
  expect(refused.status).toBe('rejected')
  expect(user.consents).toMatchObject({ email: false, sms: false, telephone: true })
  expect(backend.inputsOf('doUpdateNotificationConsents').at(-1)).toMatchObject(user.consents)
})

test('a setting shows even when it could not be saved', async () => {
  const { backend, user } = await setUp()
  await logIn()
  backend.addFault({ operation: 'setAdditionalPropsUser', error: { errorCode: 'REFUSED' } })
  await user.setAdditionalPropsUser({ config: CustomerConfig.HIDE_BALANCE, value: { value: true } })
  expect(user.customerConfig?.HIDE_BALANCE).toBe(true)
})

test('a new origin gets a session with the stored credentials, but not after a logout', async () => {
  vi.stubGlobal('indexedDB', new IDBFactory())
  const { backend, user, auth } = await setUp()
  await openDomainDatabase()
  await storeActiveDomain({ ...DOMAIN_TEMPLATES.deposit, value: backend.origin })
  async function switchOrigin() {
    auth.setLoggedIn(false)
    comeBack()
    await updateSession()
    expect(isSessionUpdateRequired()).toBe(false)
    return auth.isLoggedIn
  }

  expect(await switchOrigin()).toBe(false)
  await logIn()
  await user.logout()
  useStorageManagerStore().clearCache()
  expect(await switchOrigin()).toBe(false)

  await logIn()
  expect(await switchOrigin()).toBe(true)
  expect(backend.inputsOf('doLogin').at(-1)).toMatchObject({ username: '1000001', loginType: 'ACCOUNT' })

  await user.changePassword({ oldPassword: password, newPassword: 'Another-pass1' })
  expect(await switchOrigin()).toBe(false)
})

test.each([
  { obstacle: 'a failure', fault: { status: 503, times: 2 } },
  { obstacle: 'a crowd', fault: { error: { errorCode: 'RATE_LIMITER' }, times: 1 } },
])(
  'a session that $obstacle keeps from coming back to an earlier origin comes with the next refresh',
  async ({ fault }) => {
    collectUnhandledFailures()
    const { backend } = await setUpApp({ refreshSession: updateSession })
    const auth = useAuthStore()
    await logIn()
    comeBack()
    backend.closeSessions()
    backend.addFault({ operation: 'doLogin', ...fault })
    await updateSession()

    await useRootStore().fetchData()
    expect(auth.isLoggedIn).toBe(false)
    await eventually(() => expect(auth.isLoggedIn).toBe(true))
  },
)

test('a logout also stops a renewal whose login is still being prepared', async () => {
  // A login aborts the refreshes of the one before.
  collectUnhandledFailures()
  vi.stubGlobal('indexedDB', new IDBFactory())
  const { backend, graphqlClient, user, auth } = await setUp()
  await openDomainDatabase()
  await logIn()
  comeBack()
  const isPrepared = new Deferred()
  const prepare = vi.fn((variables) => isPrepared.promise.then(() => variables))
  useDoLogin(graphqlClient, prepare)

  const renewal = updateSession()
  await eventually(() => expect(prepare).toHaveBeenCalled())
  await user.logout()
  isPrepared.resolve()
  await renewal
  expect([auth.isLoggedIn, backend.inputsOf('doLogin')]).toEqual([false, [expect.anything()]])
})

type UserStore = ReturnType<typeof useUserStore>
type Login = { username: string; password: string }

const refused = () => undefined
const otherRoads = [
  {
    road: 'single sign-on',
    secrets: { ssoLoginTicket: 'ticket' },
    enter: (user: UserStore, login: Login) => user.authCas({ username: login.username, ssoLoginTicket: 'ticket' }),
  },
  {
    road: 'a two-factor code',
    secrets: { tfaCode: '123456' },
    enter: (user: UserStore, login: Login) =>
      user
        .auth(login)
        .catch(refused)
        .then(() => user.authG2sv({ tfaCode: '123456' })),
  },
  {
    road: 'a PIN',
    secrets: { pinCode: '123456' },
    enter: (user: UserStore, login: Login) =>
      user
        .auth(login)
        .catch(refused)
        .then(() => user.doPinCodeLogin('123456')),
  },
  {
    road: 'biometrics',
    secrets: { biometricToken: 'secret' },
    enter: (user: UserStore, login: Login) => user.authFingerprint({ ...login, deviceSecret: 'secret' }),
  },
]

/** The phone has lost the record of whose it is, or never had a whole one. */
const forgetOwner = () => localStorage.removeItem(SESSION_RECORD_KEY)
const phones = otherRoads.flatMap((road) => [
  { ...road, phone: 'a phone that knows its owner', prepare: noop },
  { ...road, phone: 'a phone that does not', prepare: forgetOwner },
])

test.each(phones)(
  'on $phone a session opened by $road is never renewed as the customer before',
  async ({ secrets, enter, prepare }) => {
    vi.stubGlobal('indexedDB', new IDBFactory())
    const { backend, user, customer } = await setUp()
    await openDomainDatabase()
    await storeActiveDomain({ ...DOMAIN_TEMPLATES.deposit, value: backend.origin })
    await logIn()
    await user.logout()
    prepare()
    backend.setLoginSecrets(secrets, SECOND_CUSTOMER.login)
    await enter(user, { username: SECOND_CUSTOMER.login, password: SECOND_CUSTOMER.password })

    comeBack()
    await updateSession()
    expect([customer.fullName, (await getAuthData()).login]).toEqual([SECOND_CUSTOMER.fullName, ''])
  },
)

test.each(phones)("on $phone a login by $road keeps the customer's own credentials", async (story) => {
  const { secrets, enter, prepare } = story
  const { backend, user } = await setUp()
  await user.auth({ username, password })
  await user.logout()
  prepare()
  backend.setLoginSecrets(secrets)
  await enter(user, { username: username.toUpperCase(), password })
  expect(await getAuthData()).toEqual({ login: username, password })
})
