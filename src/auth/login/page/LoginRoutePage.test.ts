/*
 * Drives the login page through setUpLoginPage and checks what comes of it: the fields, the login
 * store, the route, the stored credentials and the inputs that the backend received. The prepare
 * callback puts storage, pending prefills and site settings in place for the page to find when it
 * opens. Faults make the backend refuse an operation, and with hold they keep its answer back
 * until release, which lets a test leave the page or start something else in between. Where the
 * expected result is that nothing happens, a test first waits for the work to end, since the check
 * would otherwise pass too early.
 */
import { describe, expect, test, vi } from 'vitest'
import { resolveAppsflyerCookies } from '@/analytics/attribution/appsflyer'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { CaptchaStatus, CaptchaType, LoginType } from '@/api/enums/auth'
import { setPendingLoginPrefill } from '@/auth/login/pendingLoginPrefill'
import { PinCodeStep } from '@/auth/pin-code/PinCodeStep'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import { getTypedLoginPrefill } from '@/auth/registration/store/loginPrefills'
import { fetchRegistrationForms, useRegistrationStore } from '@/auth/registration/store/useSimplifiedRegistrationStore'
import { useCurrentFormName } from '@/auth/registration/useCurrentFormName'
import { useCasAuthStore } from '@/auth/sso/useCasAuthStore'
import { SecuredKeyStoreManager } from '@/native/identity/SecuredKeyStoreManager'
import { getHistoryState, mergeHistoryState } from '@/routing/history/historyState'
import { registerAuthHooks } from '@/stores/auth/authHooks'
import { getAuthData, setAuthData } from '@/stores/storage/authData'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { DEMO_CUSTOMER, SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { PIN_CUSTOMER, TWO_FACTOR_CUSTOMER } from '@backend/auth/seededAccounts'
import { useSingleSignOn } from '@backend/auth/login/singleSignOn'
import type { Backend } from '@backend/startBackend'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { settled } from '@testing/settled'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { setUpLoginPage } from '@testing/auth/setUpLoginPage'

/**
 * Renames email to login, the key that both setAuthData and submit take, so one object can serve
 * as stored and as typed credentials.
 */
const credentialsOf = ({ email, password }: { email: string; password: string }) => ({ login: email, password })
const ADA = credentialsOf(DEMO_CUSTOMER)
const storeAda = () => setAuthData(ADA)

describe('the form', () => {
  // Marks EMAIL as the default wherever it stands in the list. A list without it has no default at
  // all.
  const types = (...list: LoginType[]) => list.map((type) => ({ type, isDefault: type === LoginType.EMAIL }))

  // A remembered tab wins over the default as long as the site offers it: PHONE beats EMAIL in the
  // first row. ACCOUNT is not offered in the second, so the default EMAIL opens although PHONE
  // stands first. With PHONE alone there is nothing to switch between and no tabs are drawn, and
  // an empty list ends at ACCOUNT.
  test.each([
    { stored: 'PHONE', loginTypes: types(LoginType.EMAIL, LoginType.PHONE), tab: 'PHONE', tabs: 2 },
    { stored: 'ACCOUNT', loginTypes: types(LoginType.PHONE, LoginType.EMAIL), tab: 'EMAIL', tabs: 2 },
    { stored: 'EMAIL', loginTypes: types(LoginType.PHONE), tab: 'PHONE', tabs: 0 },
    { stored: 'EMAIL', loginTypes: [], tab: 'ACCOUNT', tabs: 0 },
  ])('opens on $tab with $tabs tabs when $stored was used last', async ({ stored, loginTypes, tab, tabs }) => {
    const { page, store } = await setUpLoginPage({
      prepare(backend) {
        // The tab must be remembered before the page opens, as that is when the choice is made.
        localStorage.setItem('tovu_login_active-tab', stored)
        backend.patchSiteConfig({ login: { loginTypes } })
      },
    })
    expect([store.loginType, page.findAll('.switcher__option').length]).toEqual([tab, tabs])
  })

  test('keeps the login of each tab, without blanks around it', async () => {
    const { page, field } = await setUpLoginPage()
    const openTab = (index: number) => page.findAll('.switcher__option')[index]?.trigger('click')
    await field('login').setValue(ADA.login)
    await openTab(2)
    await field('login').setValue(' 1000001 ')
    // The trimmed value is written back into the field a moment after the input, hence the wait.
    await eventually(() => expect(field('login').element.value).toBe('1000001'))
    // Index 1 is the tab on which the page opened, so the address typed at the start has to be
    // back.
    await openTab(1)
    expect(field('login').element.value).toBe(ADA.login)
  })

  test('never shows the stored password, and does not keep it after the page has gone', async () => {
    const { page, field, store } = await setUpLoginPage({ prepare: storeAda })
    expect([field('login').element.value, field('password').element.value]).toEqual([ADA.login, ADA.password])
    // One more character leaves the rest of the stored password in the field. Showing the toggle
    // again at this point would make it readable.
    await field('password').setValue(`${ADA.password}x`)
    expect(store.uiSchema.fields?.password?.options?.hideVisibilityToggle).toBe(true)
    page.unmount()
    // The store outlives the page, so its schema must be emptied on leaving. The unmount hook of
    // useLoginPage calls clearFakePassword for that.
    expect(store.uiSchema.fields?.password).toMatchObject({ default: '', options: { hideVisibilityToggle: false } })
  })

  test('offers the last login also where a further code is needed, so that no password is stored', async () => {
    const { field, store } = await setUpLoginPage({
      // Only the login is put in storage here, without credentials, as after a login that went on
      // to a further code.
      prepare: () => localStorage.setItem('deviceCustomerLogin', '+447700900123'),
    })
    // The stored number is split: 44 goes to the prefix, and the field shows just the 7700900123
    // behind it.
    expect([store.phoneNumber?.prefix, field('login').element.value]).toEqual(['44', '7700900123'])
    expect(field('password').element.value).toBe('')
  })

  test('drops a stored password with the login that it belongs to', async () => {
    const { field } = await setUpLoginPage({ prepare: storeAda })
    expect(field('password').element.value).toBe(ADA.password)
    await field('login').setValue(SECOND_CUSTOMER.email)
    // The password belonged to the login that has just been replaced. Left in place, it would be
    // sent along with another customer's address.
    await eventually(() => expect(field('password').element.value).toBe(''))
  })

  test('opens on a number that was typed in the registration', async () => {
    const phone = { prefix: '1', suffix: '4165550199', countryCode: 'CA' }
    const { field, store } = await setUpLoginPage({
      // Goes through the function that the registration uses for its typed fields, so the test
      // covers the conversion of PHONE_INPUT as well as the prefill slot.
      prepare: () => setPendingLoginPrefill(getTypedLoginPrefill({ PHONE_INPUT: phone })),
    })
    expect([store.loginType, field('login').element.value]).toEqual(['PHONE', phone.suffix])
  })

  // The credentials of the first customer are stored in both rows, and the prefill decides which
  // login is shown. The stored password is filled in only where its login is the restored one, so
  // the second row ends with an empty field.
  test.each([
    { restored: ADA.login, password: ADA.password },
    { restored: SECOND_CUSTOMER.email, password: '' },
  ])('after a restore for $restored shows that login, and no password of another', async ({ restored, password }) => {
    const { field } = await setUpLoginPage({
      prepare() {
        setPendingLoginPrefill({ email: restored, loginType: LoginType.EMAIL, hasEnteredData: true })
        return storeAda()
      },
    })
    expect([field('login').element.value, field('password').element.value]).toEqual([restored, password])
  })

  test('after a logout, typed asterisks are sent as they are and not as the stored password', async () => {
    const { backend, field, submit } = await setUpLoginPage({
      // The flag empties the password field while the stored credentials stay, which is why the
      // login is still offered below.
      prepare: () => storeAda().then(() => localStorage.setItem('isClearPasswordOnLogin', 'true')),
    })
    expect([field('login').element.value, field('password').element.value]).toEqual([ADA.login, ''])
    // Seven asterisks are also the placeholder for a password saved with single sign-on. Typed by
    // hand they are an ordinary password and must reach doLogin unchanged.
    await submit({ password: '*******' })
    expect(backend.inputsOf('doLogin')).toMatchObject([{ password: '*******' }])
  })
})

test('the registration forms are asked for once, and get the typed contact', async () => {
  const { backend, router, page, field } = await setUpLoginPage({ prepare: () => resolveAppsflyerCookies(false) })
  // The form name arrives with the forms that the page preloads on mounting. Clicking earlier
  // would report another name in the ctaButton event.
  await eventually(() => expect(useCurrentFormName().value).toBe('short-phone'))
  await field('login').setValue(ADA.login)
  await page.get('.login__foot button').trigger('click')
  await eventually(() => expect(router.getName()).toBe(RouteName.REGISTRATION))
  // Asks for the forms once more, as the registration would. The count below shows that the
  // preloaded ones were used again.
  await fetchRegistrationForms(true)

  // The address was typed on the e-mail tab, so it is handed over under the EMAIL key of the
  // registration form.
  expect(useRegistrationStore()).toMatchObject({ isFormLoaded: true, formFilledFields: { EMAIL: ADA.login } })
  expect(backend.inputsOf('getAvailableForms')).toHaveLength(1)
  expect(dataLayerEntries('ctaButton')).toMatchObject([{ reg_form_name: 'short-phone' }])
})

test('a visitor who leaves while the code of the registration loads is not brought there', async () => {
  const { router, page } = await setUpLoginPage()
  const push = vi.spyOn(router, 'push')
  // Not awaited on purpose: the handler runs up to its dynamic import, and the page is unmounted
  // while that is pending.
  void page.get('.login__foot button').trigger('click')
  page.unmount()
  // Without this wait the check would pass merely because the handler had not yet got as far as
  // the push.
  await vi.dynamicImportSettled()
  expect(push).not.toHaveBeenCalled()
})

describe('a refusal', () => {
  test('of the password is shown and reported, keeps the login and stores nothing', async () => {
    const { page, field, submit, auth } = await setUpLoginPage()
    await submit({ login: ADA.login, password: 'aaa123' })
    await field('password').trigger('blur')
    expect(page.text()).toContain('Wrong e-mail or password')
    expect([field('login').element.value, field('password').element.value]).toEqual([ADA.login, ''])
    // With nothing stored, getAuthData gives empty strings and not undefined.
    expect([auth.isLoggedIn, await getAuthData()]).toEqual([false, { login: '', password: '' }])
    expect(dataLayerEntries('loginError')).toMatchObject([{ method: 'EMAIL', error_code: 'LOGIN_BY_EMAIL_FAILED' }])
  })

  test('of another kind is a dialog, after which the password is empty', async () => {
    const { backend, field, submit, dialogs } = await setUpLoginPage()
    // LOCKED is not about the password, so it is shown in a dialog and not at the field.
    backend.addFault({ operation: 'doLogin', error: { errorCode: 'LOCKED', message: 'The account is locked' } })
    await submit(ADA)
    expect(dialogs.currentDialog?.dialog).toMatchObject({ title: 'Attention', confirmMessage: 'The account is locked' })
    dialogs.closeAllDialogs()
    // The field is emptied only once the dialog has been closed, and not in the same tick.
    await eventually(() => expect(field('password').element.value).toBe(''))
  })

  test('that is none, because the answer was lost, keeps the typed password', async () => {
    const { backend, field, submit, dialogs } = await setUpLoginPage()
    // TECH counts as a lost answer: nobody has said that the password is wrong, so the visitor can
    // send it again without typing.
    backend.addFault({ operation: 'doLogin', error: { errorCode: 'TECH' } })
    await submit(ADA)
    dialogs.closeAllDialogs()
    // A late clearing of the field would go unnoticed if the value were read straight away.
    await settled()
    expect(field('password').element.value).toBe(ADA.password)
  })

  test('that asks for the two-factor code opens its page with the form cleared and the stored password renewed', async () => {
    const theo = credentialsOf(TWO_FACTOR_CUSTOMER)
    // The stored password is outdated, so the check below can tell a renewed entry from one that
    // was left alone.
    const { router, submit, store } = await setUpLoginPage({ prepare: () => setAuthData({ ...theo, password: 'old' }) })
    // The route that the visitor wanted lies in the history state and has to survive the move to
    // the two-factor page, or it would be lost after the code.
    mergeHistoryState({ toRoute: '/wanted' })
    await submit(theo)
    expect(getHistoryState()?.toRoute).toBe('/wanted')
    expect(await getAuthData()).toEqual(theo)
    expect(router.getName()).toBe(RouteName.TWO_FACTOR_AUTHENTICATION_LOGIN)
    expect([store.defaultFieldLogin.EMAIL, store.uiSchema.fields?.password?.default]).toEqual(['', ''])
  })

  // A PIN reset token in the key store changes the outcome of the same demand. Without one the PIN
  // is asked for and the credentials are stored; with one the PIN is to be reset after the login,
  // and nothing is stored.
  test.each([
    { token: undefined, step: PinCodeStep.LOGIN, stored: PIN_CUSTOMER.email },
    { token: 'from-link', step: PinCodeStep.RESET_AFTER_LOGIN, stored: '' },
  ])('that asks for the PIN leads to the step $step', async ({ token, step, stored }) => {
    const { router, submit } = await setUpLoginPage()
    // Written after the page has opened, which shows that the token is looked up when the demand
    // arrives.
    if (token) await SecuredKeyStoreManager.getInstance().set('PIN_CODE_RESET_TOKEN', `{"resetToken":"${token}"}`)
    await submit(credentialsOf(PIN_CUSTOMER))
    expect([router.getName(), usePinCodeStore().step]).toEqual([RouteName.PIN_CODE, step])
    expect((await getAuthData()).login).toBe(stored)
  })
})

test.each([
  { answer: 'a demand for the PIN', customer: PIN_CUSTOMER },
  { answer: 'a demand for the two-factor code', customer: TWO_FACTOR_CUSTOMER },
  { answer: 'a refusal', customer: { email: ADA.login, password: ADA.password }, error: { errorCode: 'LOCKED' } },
])('a visitor who leaves before $answer comes stays where they have gone', async ({ customer, error }) => {
  const { backend, router, page, field, dialogs } = await setUpLoginPage()
  // In the rows without an error the fault only delays the backend's own answer, which for these
  // customers is the demand for the PIN or the code.
  backend.addFault({ operation: 'doLogin', hold: true, error })
  await field('login').setValue(customer.email)
  await field('password').setValue(customer.password)
  await page.get('form').trigger('submit')
  await eventually(() => expect(backend.heldCount()).toBe(1))
  // Leaves while the answer is still held, so whatever the page does with it comes after the
  // unmount.
  await router.push({ name: RouteName.REGISTRATION })
  page.unmount()
  backend.release()
  // The report proves that the answer has been dealt with. Only then do the unchanged route and
  // the missing dialog mean anything.
  await eventually(() => expect(dataLayerEntries('loginError')).toHaveLength(1))
  await settled()
  expect([router.getName(), dialogs.currentDialog]).toEqual([RouteName.REGISTRATION, undefined])
})

describe('the captcha', () => {
  // Solves at once and ignores the key, so the token in the request is known to be 'solved'.
  const nativeCaptcha = { verify: (_key: string, onSuccess: (token: string) => void) => onSuccess('solved') }
  const captchaType = CaptchaType.ANDROID_RECAPTCHA

  test('is solved before the login when the site enforces it', async () => {
    const { backend, submit } = await setUpLoginPage({
      plugins: { recaptcha: nativeCaptcha },
      prepare: ({ patchSiteConfig }) =>
        patchSiteConfig({ captcha: { loginCaptchaStatus: CaptchaStatus.ENFORCED, loginCaptchaType: captchaType } }),
    })
    await submit(ADA)
    expect(backend.inputsOf('doLogin')).toMatchObject([{ captchaType, captchaAnswer: 'solved' }])
  })

  test('is left to the server when its score token cannot be had', async () => {
    const { submit, auth } = await setUpLoginPage({
      // No recaptcha plugin is given here, so there is no score token. The login is sent all the
      // same.
      prepare: ({ patchSiteConfig }) => patchSiteConfig({ captcha: { recaptchaV3: { loginEnabled: true } } }),
    })
    await submit(ADA)
    await eventually(() => expect(auth.isLoggedIn).toBe(true))
  })
})

describe('single sign-on', () => {
  const enable = (backend: Backend) => backend.enableSingleSignOn()
  const ssoRequests = (backend: Backend) => backend.requests('/sso/')

  test('gets no password while the site has it switched off', async () => {
    const { backend, submit, auth } = await setUpLoginPage({
      prepare(server) {
        server.enableSingleSignOn()
        // The single-sign-on server itself works. Only the switch is off, so a password sent there
        // could not be put down to a failure.
        useSingleSignOn(server.world).isEnabled = false
      },
    })
    await useCasAuthStore().checkCookie()
    await useCasAuthStore().getSavedLogins()
    await submit(ADA)
    // Only POST requests are looked at, so reading the cookie or the saved logins does not fail
    // the test.
    expect([auth.isLoggedIn, ssoRequests(backend).filter(({ method }) => method === 'POST')]).toEqual([true, []])
  })

  // Single sign-on breaks at three points: the cookie check, the login at its server, and the
  // exchange of the ticket. In the second, loginCas throws and the typed password goes straight to
  // the ordinary login. In the third, authCas throws first, and the ordinary login follows unless
  // a code is needed or the request was called off.
  test.each([
    { fault: { path: '/sso/rest/auth/cookie-check', status: 500 } },
    { fault: { path: '/sso/rest/auth/login/', status: 500 } },
    { fault: { operation: 'doLoginCas', error: { errorCode: 'FAILURE_INVALID_TOKEN' } } },
  ])('falls back to the ordinary login after $fault', async ({ fault }) => {
    const { backend, submit, auth } = await setUpLoginPage({ prepare: enable })
    backend.addFault(fault)
    await submit(ADA)
    expect([auth.isLoggedIn, backend.inputsOf('doLogin').length]).toEqual([true, 1])
    // In the last row the server had already saved the password when the ticket was refused.
    // sendSingleSignOnLogin deletes it again after the ordinary login.
    await eventually(() => expect(backend.savedLogins()).toEqual([]))
  })

  test('does not log in again in the ordinary way when another login has begun meanwhile', async () => {
    const { backend, submit, auth } = await setUpLoginPage({ prepare: enable })
    backend.addFault({ operation: 'doLoginCas', hold: true })
    // Not awaited yet, because the login cannot end before the held answer is released.
    const submitted = submit(ADA)
    await eventually(() => expect(backend.heldCount()).toBe(1))
    // Emptying the queue makes the held request count as called off. sendSingleSignOnLogin then
    // rethrows, since a second login would replace whoever has come in meanwhile.
    useGraphqlClient()?.clearQueue()
    backend.release()
    await submitted
    expect([auth.isLoggedIn, backend.inputsOf('doLogin')]).toEqual([false, []])
  })

  test("a saved login that is typed gets the placeholder, and never another customer's stored password", async () => {
    const { backend, field, submit } = await setUpLoginPage({
      prepare: (server) => storeAda().then(() => enable(server)),
    })
    const cas = useCasAuthStore()
    await cas.checkCookie()
    // Logging in with a password is what makes the server save it. The list has to be read after
    // that, or it would lack this customer.
    await cas.loginCas({ username: PIN_CUSTOMER.email, password: PIN_CUSTOMER.password })
    await cas.getSavedLogins()

    await field('login').setValue(PIN_CUSTOMER.email)
    // The asterisks only say that a password is saved for this login. The stored one belongs to
    // the first customer and must not appear here.
    expect(field('password').element.value).toBe('*******')
    // Submits the fields as they are, placeholder included.
    await submit()
    expect(backend.inputsOf('doLoginCas')).toMatchObject([{ username: PIN_CUSTOMER.email }])
    // The customer before keeps their credentials until the PIN has passed: this password is unknown here.
    expect(await getAuthData()).toEqual({ login: ADA.login, password: ADA.password })
  })

  test('forgets the password when the box is unticked', async () => {
    const { backend, page, submit } = await setUpLoginPage({ prepare: enable })
    await useCasAuthStore().checkCookie()
    // Saves the login beforehand, so that there is something to forget.
    await useCasAuthStore().loginCas({ username: ADA.login, password: ADA.password })
    await page.get('input[type="checkbox"]').setValue(false)
    await submit(ADA)
    await eventually(() => expect(backend.savedLogins()).toEqual([]))
    // With the box unticked the login takes the ordinary way, as going through single sign-on
    // would save the password again.
    expect(backend.inputsOf('doLoginCas')).toEqual([])
  })
})

describe('the biometric login', () => {
  const readToken = () => SecuredKeyStoreManager.getInstance().get('biometricAuthToken')

  // A cancelled prompt says nothing about the token, so it is kept for the next attempt. When the
  // prompt passes but the stored password 'old' is refused, the token unlocks useless credentials
  // and is removed.
  test.each([
    { outcome: 'cancelled', stored: ADA, dialog: 'finger-error-login', token: 'secret' },
    { outcome: 'passed', stored: { ...ADA, password: 'old' }, dialog: 'finger-error-invalid-data', token: undefined },
  ])('that is $outcome and fails shows $dialog', async ({ outcome, stored, dialog, token }) => {
    const prompt = () => (outcome === 'passed' ? Promise.resolve() : Promise.reject(new Error(outcome)))
    const { dialogs, auth } = await setUpLoginPage({
      plugins: { biometrics: { isAvailable: async () => true, prompt } },
      // Credentials and token must both be there before the page opens, because the biometric
      // login is tried from its onBeforeMount hook.
      prepare: () =>
        setAuthData(stored).then(() => SecuredKeyStoreManager.getInstance().set('biometricAuthToken', 'secret')),
    })
    await eventually(() => expect(dialogs.currentDialog?.dialog.dataTestId).toBe(dialog))
    expect([auth.isLoggedIn, await readToken()]).toEqual([false, token])
  })
})

test('logins carry the shield ids only while the page is open', async () => {
  // The first call fails and the later ones succeed, so the ids can only arrive if the page asks
  // again.
  const getSession = vi
    .fn()
    .mockRejectedValueOnce(new Error('busy'))
    .mockResolvedValue({ session_id: 's', helmetId: 'h' })
  const { backend, page, submit } = await setUpLoginPage({
    plugins: { deviceShield: { getSession } },
    prepare: ({ patchSiteConfig }) => patchSiteConfig({ login: { isShieldEnabled: true } }),
  })
  const showUnavailablePromotion = vi.fn()
  registerAuthHooks({ showUnavailablePromotion })
  // Logins sent before the ids are stored would go without them, so the first one waits for this.
  await eventually(() => expect(localStorage.getItem('shield-integration')).toContain('helmetId'))
  await submit({ login: ADA.login, password: 'wrong' })
  // Unmounting stops the shield. The refused login has left the visitor logged out, which is also
  // the condition for the promotion hook.
  page.unmount()
  // Logs in without the page, so ids found in this request could only be left over from it.
  await logIn(SECOND_CUSTOMER)

  const [first, second] = backend.inputsOf('doLogin')
  expect(first).toMatchObject({ helmetDeviceId: 's', helmetId: 'h' })
  expect(second).not.toHaveProperty('helmetId')
  expect(showUnavailablePromotion).toHaveBeenCalledOnce()
})
