/*
 * Runs the registration page against a test backend and checks both what the visitor sees and what
 * the server received. openEmailForm starts with an address handed over, and openCodeScreen goes
 * on until the SMS code can be typed. Tests shape the server's answers through its rules, its site
 * configuration or injected faults, then read the router, the stores, the stored credentials and
 * the recorded doRegistration inputs. Stores and localStorage outlive a change of route, and
 * several tests depend on that by leaving the page and coming back. Assertions wrapped in
 * eventually wait for work that may go on after submit has resolved.
 */
import { describe, expect, test } from 'vitest'
import { CaptchaType, CustomerRegistrationType } from '@/api/enums/auth'
import { phoneInputInFormFilledFields } from '@/auth/registration/forms/filledFields'
import { RegistrationStage } from '@/auth/registration/RegistrationStage'
import { RegistrationRouterParametersHolder } from '@/auth/registration/RegistrationRouterParametersHolder'
import { goToRouteName } from '@/auth/registration/store/registrationExits'
import { ServerDate } from '@/kernel/time/ServerDate'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import { getAuthData, setAuthData } from '@/stores/storage/authData'
import { REGISTRATION_PERSISTED_STATE_KEY } from '@/stores/storage/customerKeys'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { PIN_CUSTOMER, TWO_FACTOR_CUSTOMER } from '@backend/auth/seededAccounts'
import { BONUS_CODE, CAMPAIGNS } from '@backend/bonuses/campaigns'
import type { Fault } from '@backend/core/faults'
import type { Backend } from '@backend/startBackend'
import { eventually } from '@testing/eventually'
import { settled } from '@testing/settled'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { setUpRegistrationPage } from '@testing/auth/setUpRegistrationPage'

/**
 * Typed without a country prefix. The form adds the 1 of its default country, so messages go to
 * +14165550199 and the stored login has the same form.
 */
const PHONE = { PHONE_INPUT: '4165550199' }
const NEW_ACCOUNT = { EMAIL: 'new@example.com', PASSWORD: 'Lantern-42', TERMS_CHECKBOX: true }

/**
 * The fault is used up by one request, so a repeated submit gets through to the normal answer.
 * Extra fields such as secondsRemaining are spread last, next to errorCode and message. The word
 * "Refused" is what the tests later look for in dialogs and escaped errors.
 */
const refuse = (backend: Backend, errorCode: string, extensions = {}) =>
  backend.addFault({ operation: 'doRegistration', times: 1, error: { errorCode, message: 'Refused', ...extensions } })

/**
 * The caller's prepare runs after the address has been set, and its result is returned, so a
 * promise from it is passed on to setUpRegistrationPage.
 */
function openEmailForm(prepare?: (backend: Backend) => unknown, path?: string) {
  return setUpRegistrationPage({
    path,
    prepare(backend) {
      RegistrationRouterParametersHolder.setInputEmail(NEW_ACCOUNT.EMAIL)
      return prepare?.(backend)
    },
  })
}

/**
 * Submits the phone form for real, so the backend has already recorded one doRegistration input
 * when a test takes over. Counts in the tests below include that first request.
 */
async function openCodeScreen(prepare?: (backend: Backend) => unknown) {
  const screen = await setUpRegistrationPage({ prepare })
  await screen.submit(PHONE)
  await eventually(() => expect(screen.router.getName()).toBe(RouteName.SIMPLE_REGISTRATION_PHONE_CHECK))
  // The route name may change before the new screen is rendered, so the first code field is
  // awaited separately.
  await eventually(() => screen.field('code-0'))

  // The default is worked out at the time of the call, so it is the secret of the latest message.
  // The code is spread over one field per digit: '000000' fills code-0 to code-5 with '0'.
  const enterCode = (code = screen.backend.lastSent()?.secret ?? '') =>
    screen.submit(Object.fromEntries([...code].map((digit, index) => [`code-${index}`, digit])))
  return { ...screen, enterCode }
}

describe('by e-mail', () => {
  test('the account is opened, its credentials are kept, and each step is reported once', async () => {
    const { submit, router, field } = await openEmailForm()
    expect(field('EMAIL').element.value).toBe(NEW_ACCOUNT.EMAIL)
    await submit(NEW_ACCOUNT)

    await eventually(() => expect(router.getName()).toBe(RouteName.HOME))
    await eventually(() => expect(useSnackbarsStore().currentSnackbar?.title).toBe('Your account is open'))
    expect(await getAuthData()).toEqual({ login: NEW_ACCOUNT.EMAIL, password: NEW_ACCOUNT.PASSWORD })
    // toMatchObject compares the length of arrays as well, so a list of one entry also proves that
    // the event was not reported twice.
    for (const event of ['customerRegistrationStart', 'customerRegistrationProcess', 'customerRegistered']) {
      expect(dataLayerEntries(event)).toMatchObject([{ method: 'Email', reg_form_name: 'short-email' }])
    }
  })

  // The code comes from the bcode parameter of the link and is not typed, so this covers the way
  // from the address to the server and on to the account's bonuses.
  test('a bonus code brings its bonus with the account', async () => {
    const { submit, backend, router } = await openEmailForm(undefined, `/registration?bcode=${BONUS_CODE}`)
    await submit(NEW_ACCOUNT)
    await eventually(() => expect(router.getName()).toBe(RouteName.HOME))
    expect(backend.bonusesOf(NEW_ACCOUNT.EMAIL)).toContainEqual(
      expect.objectContaining({ campaignName: CAMPAIGNS.moonrise.name, step: 'FREESPIN' }),
    )
  })

  // Unticked terms are stopped in the browser, hence 0 requests. The weak password is judged by
  // the server, hence 1, although the form is submitted twice in both rows.
  test.each([
    { name: 'unticked terms', typed: { TERMS_CHECKBOX: false }, requests: 0, text: '' },
    { name: 'a weak password', typed: { PASSWORD: 'password1' }, requests: 1, text: 'too easy to guess' },
  ])('$name keeps the form with what was typed', async ({ typed, requests, text }) => {
    const { submit, backend, page, field } = await openEmailForm()
    await submit({ ...NEW_ACCOUNT, ...typed })
    // A second press with nothing changed must not send a refused password again. The request
    // count below would be 2 if it did.
    await submit()
    expect(backend.inputsOf('doRegistration')).toHaveLength(requests)
    expect(page.text()).toContain(text)
    expect([field('EMAIL').element.value, useAuthStore().isLoggedIn]).toEqual([NEW_ACCOUNT.EMAIL, false])
  })

  // Both customers already have accounts, so registering with their e-mail and password turns into
  // a login. The one with a PIN stops at the PIN screen and does not count as logged in yet.
  test.each([
    { customer: DEMO_CUSTOMER, route: RouteName.HOME, isLoggedIn: true },
    { customer: PIN_CUSTOMER, route: RouteName.PIN_CODE, isLoggedIn: false },
  ])('automatic login takes $customer.email to $route', async ({ customer, route, isLoggedIn }) => {
    const { submit, router } = await openEmailForm((backend) =>
      backend.setRegistrationRules({ isAutoLoginEnabled: true }),
    )
    await submit({ ...NEW_ACCOUNT, EMAIL: customer.email, PASSWORD: customer.password })
    // Read without waiting: by the time submit resolves, the redirect must already have happened.
    expect([router.getName(), useAuthStore().isLoggedIn]).toEqual([route, isLoggedIn])
  })

  // Run for both kinds of customer because their logins end on different routes, and neither
  // redirect may pull the visitor back.
  test.each([DEMO_CUSTOMER, PIN_CUSTOMER])(
    'automatic login leaves a visitor who has gone elsewhere there',
    async (customer) => {
      const { backend, submit, router, store } = await openEmailForm((server) =>
        server.setRegistrationRules({ isAutoLoginEnabled: true }),
      )
      backend.addFault({ operation: 'doRegistration', hold: true })
      // Not awaited here, since the answer is held until release. The empty catch keeps a
      // rejection of the abandoned submit from failing the test.
      const submitted = submit({ ...NEW_ACCOUNT, EMAIL: customer.email, PASSWORD: customer.password }).catch(() => {})
      // The visitor may leave only once the request has reached the server; otherwise the test
      // would not cover an answer that arrives late.
      await eventually(() => expect(backend.heldCount()).toBe(1))
      await router.push({ name: RouteName.LOGIN })
      backend.release()
      await submitted
      // The test proves that something does not happen, so it first lets the form finish and the
      // remaining work settle. A late redirect would then have shown itself.
      await eventually(() => expect(store.isFormPending).toBe(false))
      await settled()
      expect(router.getName()).toBe(RouteName.LOGIN)
    },
  )

  test("automatic login by a two-factor code keeps that customer's stored credentials", async () => {
    const { email, password, tfaCode } = TWO_FACTOR_CUSTOMER
    const { submit, router } = await openEmailForm((backend) =>
      backend.setRegistrationRules({ isAutoLoginEnabled: true }),
    )
    // Stored before the login, so the last assertion fails if the step with the code overwrites or
    // clears them.
    await setAuthData({ login: email, password })
    await submit({ ...NEW_ACCOUNT, EMAIL: email, PASSWORD: password })
    expect(router.getName()).toBe(RouteName.TWO_FACTOR_AUTHENTICATION_LOGIN)
    // Calls the store directly instead of filling in the two-factor screen, because what matters
    // here is what the login does to the stored credentials.
    await useUserStore().authG2sv({ tfaCode, tfaFailCount: 0, tfaLoginDuration: 60, loginType: null })
    expect(await getAuthData()).toEqual({ login: email, password })
  })
})

describe('the main form', () => {
  test('a demanded captcha is solved and the request repeated with its token', async () => {
    const captchaType = CaptchaType.ANDROID_RECAPTCHA
    const { backend } = await openCodeScreen((server) => server.setRegistrationRules({ captchaType }))
    // The empty object matches any first request. The second must carry the solved answer among
    // its form parameters, and the length of the list rules out a third.
    expect(backend.inputsOf('doRegistration')).toMatchObject([
      {},
      { simpleRegistration: { formParams: expect.arrayContaining([{ key: 'CAPTCHA_ANSWER', value: 'solved' }]) } },
    ])
  })

  test('is sent without a score token that cannot be had', async () => {
    const { submit, router } = await setUpRegistrationPage({
      prepare: (server) => server.patchSiteConfig({ captcha: { recaptchaV3: { registrationEnabled: true } } }),
    })
    await submit(PHONE)
    await eventually(() => expect(router.getName()).toBe(RouteName.SIMPLE_REGISTRATION_PHONE_CHECK))
  })

  test('a bonus code from the link is locked until the server turns it down', async () => {
    const { submit, field, page } = await setUpRegistrationPage({ path: '/registration?bcode=OLD' })
    expect(field('BONUS_CODE').element).toMatchObject({ value: 'OLD', disabled: true })
    // The first round sends the code from the link, the second one that was typed after the field
    // had been unlocked. After both refusals the field has to stay open for correction.
    for (const typed of [PHONE, { BONUS_CODE: 'WRONG' }]) {
      await submit(typed)
      await eventually(() => expect(page.text()).toContain('We do not know this bonus code'))
      expect(field('BONUS_CODE').element.disabled).toBe(false)
    }
  })

  // The form's entries survive in the store when the visitor goes to the home page, so the typed
  // code is still there when the link opens the page again. The newer link has to win, and its
  // code is locked like any other from a link.
  test('a bonus code from the link replaces one that was typed on an earlier visit', async () => {
    const { page, field, router, waitForCurrency } = await setUpRegistrationPage()
    await page.get('.bonus-code-link').trigger('click')
    await field('BONUS_CODE').setValue('TYPED')
    await router.push({ name: RouteName.HOME })
    await router.push('/registration?bcode=WELCOME')
    await waitForCurrency()
    expect(field('BONUS_CODE').element).toMatchObject({ value: 'WELCOME', disabled: true })
  })

  test('a kind of registration that the site does not offer leads to one that it does', async () => {
    const { store } = await setUpRegistrationPage()
    // Asks for a social registration and expects the short phone form, so an unavailable type must
    // not leave the page without form properties.
    store.setCurrentRegistrationType(CustomerRegistrationType.SIMPLE_SOCIAL_V2)
    expect(store.currentFormProperties?.formName).toBe('short-phone')
  })

  test('a change of tab keeps what was typed, but not the tick on the terms', async () => {
    const { page, field, store } = await openEmailForm()
    // Index 0 is the phone tab and 1 the e-mail tab. A missing tab would make the click do
    // nothing, which is why the store's registrationType is checked after the first change.
    const openTab = async (index: number) => page.findAll('.switcher__options > *')[index]?.trigger('click')
    await field('PASSWORD').setValue(NEW_ACCOUNT.PASSWORD)
    await field('TERMS_CHECKBOX').setValue(true)
    await openTab(0)
    expect(store.registrationType).toBe(CustomerRegistrationType.SIMPLE_PHONE)
    await openTab(1)
    // The password is restored from what was kept, while agreement to the terms has to be given
    // again.
    expect([field('PASSWORD').element.value, field('TERMS_CHECKBOX').element.checked]).toEqual([
      NEW_ACCOUNT.PASSWORD,
      false,
    ])
  })

  test('a chosen currency outlasts a change of tab, but not a change of country', async () => {
    const { page } = await setUpRegistrationPage()
    // Looked up anew at each use, since a change of tab may replace the component and an old
    // wrapper would then show outdated props.
    const currency = () => page.getComponent({ name: 'CurrencySelect' })
    const loaded = () => eventually(() => expect(currency().attributes('aria-busy')).toBe('false'))
    await currency().get('select').setValue('USD')
    await page.findAll('.switcher__options > *')[1]?.trigger('click')
    await loaded()
    expect(currency().props('selectedValue')).toBe('USD')

    // Emits the event of the country select directly, in the shape of a DOM change event, because
    // the handler reads the field's name and value from target. That avoids working through the
    // search list.
    page
      .getComponent({ name: 'SelectWithSearch' })
      .vm.$emit('change', { target: { name: 'COUNTRY_SELECT', value: 'KZ' } })
    // The new country brings its own currency, so KZT takes the place of the USD chosen above.
    await eventually(() => expect(currency().props('selectedValue')).toBe('KZT'))
  })

  // Without a choice the prefix 44 sets the country to GB and the currency to GBP. Once the
  // visitor has chosen KZ, the same number leaves KZ and KZT alone.
  test.each([
    { chosen: undefined, country: 'GB', currency: 'GBP' },
    { chosen: 'KZ', country: 'KZ', currency: 'KZT' },
  ])('a number from abroad, after the choice of $chosen, opens an account in $country', async (given) => {
    const { page, field, getFormData } = await setUpRegistrationPage()
    const select = page.getComponent({ name: 'SelectWithSearch' })
    if (given.chosen) select.vm.$emit('change', { target: { name: 'COUNTRY_SELECT', value: given.chosen } })
    // Typed in international form: '+44 7700 900123' has to be split into prefix '44' and suffix
    // '7700900123', with the spaces dropped.
    field('PHONE_INPUT').element.value = '+44 7700 900123'
    await field('PHONE_INPUT').trigger('input')
    await eventually(() =>
      expect(getFormData()).toMatchObject({
        PHONE_INPUT: { prefix: '44', suffix: '7700900123' },
        COUNTRY_SELECT: given.country,
        CURRENCY_SELECT: given.currency,
      }),
    )
  })

  test('a number that was typed on the login page brings its country, whatever an earlier visit has left', async () => {
    const { router, store, getFormData } = await setUpRegistrationPage()
    await router.push({ name: RouteName.LOGIN })
    const phone = { prefix: '39', suffix: '3201234567', countryCode: 'IT' }
    // Puts the number into the store as the login page would, after the first visit has already
    // left its own country there. IT and EUR must replace those values when the form opens again.
    store.saveFormFilledFields(phoneInputInFormFilledFields({ PHONE_INPUT: phone }))
    await router.push({ name: RouteName.REGISTRATION })
    await eventually(() => expect(getFormData()).toMatchObject({ COUNTRY_SELECT: 'IT', CURRENCY_SELECT: 'EUR' }))
  })

  test.each(['TOO_MANY_ATTEMPTS', 'UNDERAGE_USER'])(
    '%s, with no field to stand on, is shown in a dialog and leaves no phone check to resume',
    async (code) => {
      const { submit, backend, dialogs } = await setUpRegistrationPage()
      refuse(backend, code)
      await submit(PHONE)
      expect(dialogs.currentDialog?.dialog.confirmMessage).toBe('Refused')
      // A kept state would bring the visitor back to a code screen for a registration that the
      // server has refused.
      expect(localStorage.getItem(REGISTRATION_PERSISTED_STATE_KEY)).toBeNull()
    },
  )

  test('a limit on CPF checks blocks the form, and is reported with its wait', async () => {
    const { submit, backend, page } = await setUpRegistrationPage()
    // 5400 seconds are an hour and a half, which the analytics entry below gives as "2 h".
    refuse(backend, 'CPF_CHECK_RATE_LIMIT', { secondsRemaining: 5400 })
    await submit(PHONE)
    // The refusal covers one request, so a second one would succeed. The count of 1 therefore
    // shows that the form itself held the press back.
    await submit()
    expect(backend.inputsOf('doRegistration')).toHaveLength(1)
    expect(page.find('[role="timer"]').exists()).toBe(true)
    expect(dataLayerEntries('customerRegistrationError')).toMatchObject([{ error_code: 'CPF_CHECK_RATE_LIMIT | 2 h' }])
  })
})

describe('the code', () => {
  test("a wrong one stays on its field; the right one puts the new account's credentials in place of the last", async () => {
    const { enterCode, page, store } = await openCodeScreen()
    // Another customer's credentials are put in first, so the later check proves that they are
    // replaced and not merely written to an empty place.
    await setAuthData({ login: DEMO_CUSTOMER.email, password: DEMO_CUSTOMER.password })
    await enterCode('000000')
    await eventually(() => expect(page.text()).toContain('Wrong code'))

    await enterCode()
    await eventually(() => expect(store.stage).toBe(RegistrationStage.Success))
    // The visitor never typed a password on this path, so the stored one must equal the password
    // that the store holds as generated.
    expect(await getAuthData()).toEqual({ login: `+1${PHONE.PHONE_INPUT}`, password: store.generatedPassword })
    expect(localStorage.getItem(REGISTRATION_PERSISTED_STATE_KEY)).toBeNull()
  })

  // The late answer arrives after the visitor has gone to the home page and still opens the
  // success screen. The lost one was processed by the server before the connection dropped, so the
  // visitor ends up logged in without ever seeing the password. A row without a dialog expects
  // that none is open.
  test.each<{ name: string; fault: Fault; isLeft?: boolean; route: RouteName; dialog?: string }>([
    { name: 'late', fault: { hold: true }, isLeft: true, route: RouteName.SIMPLE_REGISTRATION_SUCCESS },
    // The repeat must not call the newcomer a stranger, and the password that the server made is lost with the answer.
    { name: 'lost', fault: { drop: 'after' }, route: RouteName.HOME, dialog: 'restore-password' },
  ])('an answer that is $name still leads into the account', async ({ fault, isLeft, route, dialog }) => {
    const { enterCode, backend, router, dialogs, page } = await openCodeScreen()
    backend.addFault({ operation: 'doRegistration', times: 1, ...fault })
    const entered = enterCode()
    // The first input belongs to the phone form, so more than one means that the code has reached
    // the server.
    await eventually(() => expect(backend.inputsOf('doRegistration').length).toBeGreaterThan(1))
    if (isLeft) await router.push({ name: RouteName.HOME })
    backend.release()
    await entered
    // Both values are compared in one assertion, so route and login have to be right at the same
    // moment.
    await eventually(() => expect([router.getName(), useAuthStore().isLoggedIn]).toEqual([route, true]))
    if (isLeft) await eventually(() => expect(page.find('.success__password').text()).toMatch(/\w{10}/))
    await eventually(() => expect(dialogs.currentDialog?.dialog.dataTestId).toBe(dialog))
  })

  test('a refusal on a field of the main form is shown in a dialog', async () => {
    const { enterCode, backend, dialogs } = await openCodeScreen()
    // The code screen has no phone field to put this error under, so it would go unseen without
    // the dialog.
    refuse(backend, 'INVALID_PHONE')
    await enterCode()
    await eventually(() => expect(dialogs.currentDialog?.dialog.confirmMessage).toBe('Refused'))
  })

  test('a clock that was set back does not bar a new code', async () => {
    const { store } = await openCodeScreen()
    expect(store.hasTimerRemaining()).toBe(true)
    // A stored moment 3,600,000 ms, or one hour, in the future is what remains when the clock is
    // set back. It has to count as no wait at all; otherwise the visitor would be kept from a new
    // code for that hour.
    localStorage.setItem('registrationSmsTimeOut', String(Date.now() + 3_600_000))
    expect(store.hasTimerRemaining()).toBe(false)
  })

  test('the same number leads back to the code without a request; the phone keeps it while it is awaited', async () => {
    const { router, submit, store, backend, waitForCurrency } = await openCodeScreen()
    const getKept = () => localStorage.getItem(REGISTRATION_PERSISTED_STATE_KEY)
    expect(getKept()).toContain(PHONE.PHONE_INPUT)
    // The server's time is never exact, and is asked for again and again.
    ServerDate.setServerTime(ServerDate.now() - 3000)
    // Leaving the code screen must drop the kept state, and coming back to it must write it again.
    // The three-second shift of the server's time just before must not make the unchanged entries
    // look different.
    router.back()
    await waitForCurrency()
    expect(getKept()).toBeNull()
    await submit()
    expect(store.stage).toBe(RegistrationStage.PhoneCheck)
    expect(getKept()).toContain(PHONE.PHONE_INPUT)
    // resumeRunningCheck finds the same number, unchanged entries and a wait still running, so the
    // one request is that of openCodeScreen.
    expect(backend.inputsOf('doRegistration')).toHaveLength(1)
  })

  test('another currency for the same number reaches the server', async () => {
    const { router, submit, page, backend, waitForCurrency } = await openCodeScreen()
    router.back()
    await waitForCurrency()
    const currency = page.getComponent({ name: 'CurrencySelect' })
    await eventually(() => expect(currency.attributes('aria-busy')).toBe('false'))
    // With the number unchanged, the currency alone has to make hasChangedEntries true, so that
    // the running check is not resumed and the server learns of USD.
    await currency.get('select').setValue('USD')
    await submit()
    await eventually(() => expect(backend.inputsOf('doRegistration')).toHaveLength(2))
  })

  test("a corrected number takes the account's country and currency along", async () => {
    const { page, field, getFormData, submit, backend, router, waitForCurrency } = await openCodeScreen()
    await page.get('.phone-check__link').trigger('click')
    await waitForCurrency()
    // The new prefix 39 moves the account from its first country to IT and EUR, although this form
    // was opened from the code screen and not from the main one.
    field('PHONE_INPUT').element.value = '+39 320 123 4567'
    await field('PHONE_INPUT').trigger('input')
    const account = { COUNTRY_SELECT: 'IT', CURRENCY_SELECT: 'EUR' }
    await eventually(() => expect(getFormData()).toMatchObject(account))
    expect(page.findAll('.v-form__field')).toHaveLength(3)
    // onChangePhone sends back the parameters that the server gave last, leaving out the phone
    // fields, the step and the captcha token. That is how an outdated country could slip into the
    // second request.
    await submit()

    await eventually(() => expect(backend.lastSent()?.to).toBe('+393201234567'))
    // The server gets its own values back as well, and must not read the first country among them.
    expect(JSON.stringify(backend.inputsOf('doRegistration')[1])).not.toMatch(/"CAD?"/)
    // The main form goes on from there too.
    await eventually(() => expect(router.getName()).toBe(RouteName.SIMPLE_REGISTRATION_PHONE_CHECK))
    router.back()
    await eventually(() => expect(getFormData()).toMatchObject({ PHONE_INPUT: { prefix: '39' }, ...account }))
  })

  test('a registration that the server has lost says so, and one press sends another code', async () => {
    const { enterCode, backend, store, escaped, submit, waitForCurrency } = await openCodeScreen()
    refuse(backend, 'REGISTRATION_STATE_ERROR')
    await enterCode()
    // The error leaves the submit handler instead of being placed on the code field, and the stage
    // falls back to the main form.
    await eventually(() => expect(escaped).toMatchObject([{ message: 'Refused' }]))
    expect(store.stage).toBe(RegistrationStage.Main)

    await waitForCurrency()
    // A single press without retyping must be enough. The refusal was used up by the code, so this
    // request goes through and the outbox holds two messages to the same number.
    await submit()
    expect(backend.outbox()).toMatchObject([{ to: '+14165550199' }, { to: '+14165550199' }])
  })

  test('a new code goes to the same number, and a failure to send it is shown', async () => {
    // A resend timer of 0 makes the button usable at once, with no waiting in the test.
    const { page, backend, store, escaped } = await openCodeScreen((server) =>
      server.patchSiteConfig({ login: { smsResendCodeTimer: 0 } }),
    )
    const resend = () => page.get('.code-check__resend button').trigger('click')
    await resend()
    await eventually(() => expect(backend.outbox()).toMatchObject([{ to: '+14165550199' }, { to: '+14165550199' }]))
    // The first resend has to be over before the next press, and the fault is added only
    // afterwards so that it cannot hit the first one.
    await eventually(() => expect(store.isFormPending).toBe(false))
    refuse(backend, 'TECH')
    await resend()
    await eventually(() => expect(escaped).toHaveLength(1))
  })
})

test('a way out that leads over the home page ends where the visitor turns off it', async () => {
  const { router } = await setUpRegistrationPage()
  // Deliberately not awaited: the next navigation has to cut in while this one is still under way.
  const leaving = goToRouteName(RouteName.LOGIN)
  await router.push({ name: RouteName.TWO_FACTOR_AUTHENTICATION_LOGIN })
  // The promise must settle although its target was never reached, and it must not carry the
  // visitor on to the login page afterwards.
  await leaving
  expect(router.getName()).toBe(RouteName.TWO_FACTOR_AUTHENTICATION_LOGIN)
})
