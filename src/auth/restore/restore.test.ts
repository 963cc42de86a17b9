/*
 * Runs the password restore through its store, its page composables and its prefetch classes. Each
 * test begins with `setUp`, which builds the app, applies the given login settings and hands back
 * the store along with the backend. To fix an answer, a test either replaces `requestGraphql` or
 * plants a fault in the backend. Composables that submit a form run inside `mountKeptAlive`, whose
 * `unmount` plays a customer who leaves the page while the request is still on its way.
 */
import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { LoginType, PhoneCodeMethod } from '@/api/enums/auth'
import { useLoginStore } from '@/auth/login/useLoginStore'
import { useLoginTypeStore } from '@/auth/login/useLoginTypeStore'
import { getNativeAppDeepLinks } from '@/kernel/config/nativeAppConfig'
import { logger } from '@/kernel/logging/logger'
import { HOUR_MS, MINUTE_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { openDocument } from '@/native/links/openDocument'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpApp } from '@testing/setUpApp'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { getAuthData, setAuthData } from '@/stores/storage/authData'
import { useRestorePasswordCheckPhoneForm } from './code-check/useRestorePasswordCheckPhoneForm'
import RestoreMainPagePrefetch from './main/RestoreMainPagePrefetch'
import { useRestorePasswordMainRoutePage } from './main/useRestorePasswordMainRoutePage'
import RestorePasswordAppPrefetch from './RestorePasswordAppPrefetch'
import { useRestorePasswordLastRoutePage } from './new-password/useRestorePasswordLastRoutePage'
import { useRestorePasswordStore } from './useRestorePasswordStore'

// Vitest hoists this above the imports, so the prefetch gets the mocked opener too and no document
// is opened. The last test reads its calls.
vi.mock('@/native/links/openDocument')

/**
 * As a login this number reads `+14165550101`, the form in which the key store test looks for it.
 */
const phone = { prefix: '1', suffix: '4165550101' }

/**
 * The settings are patched before the boot answers are fed, so that those answers can carry them.
 * The store is created last, on top of the finished app.
 */
async function setUp(login = {}) {
  const { app, backend, graphqlClient } = await setUpApp()
  backend.patchSiteConfig({ login })
  await feedBootAnswers()
  return { app, backend, graphqlClient, store: useRestorePasswordStore() }
}

// The requests here succeed and the refusal is in the body, so this covers `assertAccepted` rather
// than failures of the connection.
test('an answer of false refuses a link, a code and a new password', async () => {
  const { store, graphqlClient } = await setUp()
  vi.spyOn(graphqlClient, 'requestGraphql').mockResolvedValue({ result: false })

  store.setWillVerifiedEmail('ada@example.com')
  store.setWillVerifiedUid('uid')
  await store.verifyRestorePasswordUid()
  // The link check resolves even when refused. The refusal shows as `verifiedUid: false`, not
  // null, and as a message for the page.
  expect(store).toMatchObject({ verifiedUid: false, fetchInitErrorMessage: 'This link is no longer valid' })

  store.setPhone(phone)
  await expect(store.checkRestorePasswordSmsStore({ formData: { sms: '123456' } })).rejects.toThrow(/./)
  expect(store.verifiedPhone).toBeNull()

  // Set by hand because the refused code left it null. Without it the store would throw over the
  // missing phone before sending anything, and the test would pass for the wrong reason.
  store.setVerifiedPhone(phone)
  await expect(store.doRestorePasswordByPhoneStore({ formData: { pwd: 'Fresh-pass2' } })).rejects.toThrow(/./)
})

test.each([
  { login: 'Ada@example.com', password: 'Fresh-pass2' },
  { login: '+14165550101', password: 'Fresh-pass3' },
  { login: 'grace@example.com', password: 'Stale-pass1' },
])('after restores for Ada the key store has $password for $login', async ({ login, password }) => {
  const { store, graphqlClient } = await setUp()
  await setAuthData({ login, password: 'Stale-pass1' })
  // Puts the store straight into the state after a passed link and a passed code, so both ways can
  // set a password.
  store.$patch({ verifiedEmail: 'ada@example.com', verifiedUid: 'uid', verifiedPhone: phone })
  const request = vi.spyOn(graphqlClient, 'requestGraphql').mockResolvedValue({ result: true })
  await store.doRestorePasswordByEmailStore({ formData: { pwd: 'Fresh-pass2' } })
  await store.doRestorePasswordByPhoneStore({ formData: { pwd: 'Fresh-pass3' } })

  // A refused password must not reach the key store: the store throws before the update, so
  // `Refused-4` is stored for nobody.
  request.mockResolvedValue({ result: false })
  await expect(store.doRestorePasswordByEmailStore({ formData: { pwd: 'Refused-4' } })).rejects.toThrow(/./)
  expect(await getAuthData()).toEqual({ login, password })
})

test('a new password whose answer was lost is sent once, and is not called refused', async () => {
  const { app, store, backend } = await setUp()
  await setUpRouter(app)
  await store.sendRestorePasswordLinkToEmailStore({ formData: { email: 'ada@example.com' } })
  // The uid comes from the message the backend has just sent, as it would from the link in the
  // mail.
  const link = { email: 'ada@example.com', uid: backend.lastSent()?.secret ?? '' }
  store.$patch({ willVerifiedEmail: link.email, willVerifiedUid: link.uid })
  await store.verifyRestorePasswordUid()

  // The backend takes the request and only its answer is lost. As the fault works once, an
  // automatic second attempt would get through and show up as a second input below.
  backend.addFault({ operation: 'doRestorePasswordByEmail', drop: 'after', times: 1 })
  const { result } = mountKeptAlive(useRestorePasswordLastRoutePage)
  await result.onSubmit({ formData: { pwd: 'Fresh-pass2' }, errors: null, customErrors: null, field: '' })
  expect(backend.inputsOf('doRestorePasswordByEmail')).toEqual([{ ...link, pwd: 'Fresh-pass2' }])
  expect(useDialogsStore().currentDialog?.dialog.id).toBe('outcome-unknown')
})

test('a new password that is saved after its page was left is told, and leads nowhere', async () => {
  const { app, store, graphqlClient } = await setUp()
  const router = await setUpRouter(app)
  store.setVerifiedPhone(phone)
  vi.spyOn(graphqlClient, 'requestGraphql').mockResolvedValue({ result: true })
  const replace = vi.spyOn(router, 'replace')
  const back = vi.spyOn(router, 'back')
  const { result, unmount } = mountKeptAlive(useRestorePasswordLastRoutePage)
  // Not awaited yet: the page has to go while the request is pending.
  const submit = result.onSubmit({ formData: { pwd: 'Fresh-pass2' }, errors: null, customErrors: null, field: '' })
  unmount()
  await submit
  expect(useDialogsStore().currentDialog?.dialog.title).toBe('Password changed')
  // The spies were set after the router was ready, so a call found here could only come from the
  // submission.
  expect([...replace.mock.calls, ...back.mock.calls]).toEqual([])
})

test('a failed send changes nothing; a resend after a call lets the server choose unless a message is asked for', async () => {
  const { store, backend } = await setUp()
  // With this rule the first code goes out by call, so the plain resend below has to go back to
  // the server's choice.
  backend.setRecoveryRules({ isByCall: true })
  backend.addFault({ operation: 'sendRestorePasswordSmsOrCallToPhone', times: 1, error: { errorCode: 'RATE_LIMITER' } })
  await expect(store.requestRestorePasswordSms({ formData: { phone } })).rejects.toMatchObject({
    code: { code: 'RATE_LIMITER' },
  })
  // Phone and timer are written only after an answer, so the form stays open for another try.
  expect(store).toMatchObject({ currentPhone: null, retrySmsCodeTime: null })

  await store.requestRestorePasswordSms({ formData: { phone: { ...phone, countryCode: 'CA' } } })
  await store.resendRestorePasswordSms({})
  expect(store).toMatchObject({ isNewTel: true, codeDeliveryMethod: 'SMS' })
  await store.resendRestorePasswordSms({ method: PhoneCodeMethod.SMS })
  expect(store.isNewTel).toBe(false)
  // The one entry belongs to the resend that asked for a message; the earlier two went through the
  // other operation. The `countryCode` of the form value is gone, as only prefix and suffix are
  // kept.
  expect(backend.inputsOf('sendRestorePasswordSmsToPhone')).toEqual([{ phone, captchaAnswer: null }])
})

// The two rows stand on either side of the age at which a sent code is no longer awaited.
test.each([
  { minutes: 29, kept: phone },
  { minutes: 31, kept: null },
])('the app is opened $minutes minutes after a code was sent, and awaits one for $kept', async ({ minutes, kept }) => {
  const { store } = await setUp()
  // The phone's clock is wrong, and does not count.
  const now = Date.now() + 5 * HOUR_MS
  // The stored code is stamped with server time, five hours ahead of the device here. Measured
  // against `Date.now()`, its age would come out at about minus five hours.
  ServerDate.setServerTime(now)
  await store.requestRestorePasswordSms({ formData: { phone } })
  await nextTick()
  // An emptied session storage and a fresh Pinia stand for an app that was closed: only local
  // storage can bring the code back.
  sessionStorage.clear()
  ServerDate.setServerTime(now + minutes * MINUTE_MS)
  const pinia = createPinia()
  setActivePinia(pinia)
  const reopened = useRestorePasswordStore()
  expect(reopened).toMatchObject({ currentPhone: kept, phoneCheckType: kept && 'SMS' })
  // Whoever has the phone by now reads no number in the form behind "change".
  mount({ setup: useRestorePasswordMainRoutePage, render: () => null }, { global: { plugins: [pinia] } })
  expect(useLoginStore().phoneNumber).toBeNull()

  reopened.clearCurrentRestoreData()
  await nextTick()
  // All of local storage is searched, so the number may not linger under another key either.
  expect(JSON.stringify({ ...localStorage })).not.toContain(phone.suffix)
})

// With a limit of 1, a single counted failure reaches it. A wrong code counts; a technical error
// says nothing about the code and must not cost an attempt.
test.each([
  { errorCode: 'WRONG_CODE', isLimitReached: true },
  { errorCode: 'TECH', isLimitReached: false },
])('a code answered with $errorCode uses up an attempt: $isLimitReached', async ({ errorCode, isLimitReached }) => {
  const { app, store, backend } = await setUp({ phoneWrongAttemptsLimit: 1 })
  await setUpRouter(app)
  store.setPhone(phone)
  backend.addFault({ operation: 'checkRestorePasswordSms', error: { errorCode } })
  const { result } = mountKeptAlive(() => useRestorePasswordCheckPhoneForm({}, () => {}))
  await result.onSubmit({ formData: { sms: '123456' }, errors: null, customErrors: null, field: '' })
  expect(result.isLimitReached.value).toBe(isLimitReached)
})

test('a code that passes after its page was left opens no other', async () => {
  const { app, store, graphqlClient } = await setUp()
  const router = await setUpRouter(app)
  store.setPhone(phone)
  vi.spyOn(graphqlClient, 'requestGraphql').mockResolvedValue({ result: true })
  const replace = vi.spyOn(router, 'replace')
  const { result, unmount } = mountKeptAlive(() => useRestorePasswordCheckPhoneForm({}, () => {}))
  const submit = result.onSubmit({ formData: { sms: '123456' }, errors: null, customErrors: null, field: '' })
  unmount()
  await submit
  // The passed code is still recorded, since the server has accepted it. Only the navigation is
  // dropped.
  expect([store.verifiedPhone, replace.mock.calls]).toEqual([phone, []])
})

// The tab follows the last login type where it can. `ACCOUNT` has no tab of its own and falls to
// e-mail, and a type whose tab is switched off gives way to the other one.
test.each([
  { loginType: LoginType.PHONE, hasEmail: true, hasPhone: true, tab: 'PHONE' },
  { loginType: LoginType.ACCOUNT, hasEmail: true, hasPhone: true, tab: 'EMAIL' },
  { loginType: LoginType.EMAIL, hasEmail: false, hasPhone: true, tab: 'PHONE' },
  { loginType: LoginType.PHONE, hasEmail: true, hasPhone: false, tab: 'EMAIL' },
])('a login by $loginType opens the $tab tab (e-mail: $hasEmail, phone: $hasPhone)', async (given) => {
  const { store } = await setUp({
    isEmailTabEnabledOnPasswordRestorePage: given.hasEmail,
    isPhoneTabEnabledOnPasswordRestorePage: given.hasPhone,
  })
  useLoginTypeStore().loginType = given.loginType
  await new RestoreMainPagePrefetch().prefetch()
  expect(store).toMatchObject({ activeTab: given.tab, isMainFormReady: true })
})

test('an app link leads inside the app or to a web address, and nowhere else', async () => {
  const router = await setUpRouter((await setUp()).app)
  const logError = vi.spyOn(logger, 'error').mockReturnValue()
  const follow = (applink: string) =>
    new RestorePasswordAppPrefetch().prefetch(router, { ...router.currentRoute.value, params: { applink } })

  // The app's own intent prefix is cut off and the rest is returned as a route path.
  expect(follow(btoa(`${getNativeAppDeepLinks().intents.pushIntent}/pwdreset/1/a`))).toBe('/pwdreset/1/a')
  for (const link of [btoa('https://example.com/x'), btoa('intent://secret.pdf'), '%%secret'])
    expect(follow(link)).toBe(true)
  // Of the three links only the web address is opened. The foreign scheme and the text that is not
  // base64 give the two logged errors.
  expect(vi.mocked(openDocument).mock.calls).toEqual([['https://example.com/x']])
  expect(logError).toHaveBeenCalledTimes(2)
  // The word was planted in both rejected links, so the log may not quote a link, raw or decoded.
  expect(JSON.stringify(logError.mock.calls)).not.toContain('secret')
})
