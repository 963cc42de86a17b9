/*
 * Tests the two-factor pages against a test backend, from the route guard and the settings steps
 * to the login page and its countdown. `setUp` starts the app, with or without a session, and most
 * tests then mount one composable, submit a typed code and look at the dialog, the stores and the
 * backend's inputs. Faults in the backend lose a request or an answer, or hold it back, to show
 * what the customer sees when the outcome is unclear.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { OAuthProvider } from '@/api/enums/auth'
import { useLoginStore } from '@/auth/login/useLoginStore'
import { OAuthStorage } from '@/auth/oauth/OAuthStorage'
import { PinCodeModule } from '@/auth/pin-code/PinCodeModule'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import type { FormOutput } from '@/forms/schema/FormOutput'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { TWO_FACTOR_CUSTOMER } from '@backend/auth/seededAccounts'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { setUpApp } from '@testing/setUpApp'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { useTfaCountdown } from './login/useTfaCountdown'
import { useTfaLoginRoutePage } from './login/useTfaLoginRoutePage'
import { useTfaRegenerateRoutePage } from './regenerate/useTfaRegenerateRoutePage'
import { getGooglePlayBadge } from './settings/getGooglePlayBadge'
import { useDisableStep } from './settings/useDisableStep'
import { useEnableStep } from './settings/useEnableStep'
import { TFAModule } from './TFAModule'
import TfaPagePrefetch from './TfaPagePrefetch'
import { useTwoFactorAuthenticationStore } from './useTwoFactorAuthenticationStore'

const { email, password, tfaCode } = TWO_FACTOR_CUSTOMER

/**
 * Output without errors, as the form gives it for a well-formed code. The schema is not run here,
 * so a test that wants a malformed code must add the errors itself.
 */
const typed = (code: string): FormOutput => ({ formData: { code }, errors: null, customErrors: null, field: '' })
/**
 * Undefined when no dialog is open, which several tests use to prove that nothing was shown.
 */
const getShownDialog = () => useDialogsStore().currentDialog?.dialog.dataTestId

/**
 * Without a session the app starts logged out, as the login tests need it. Customer data is loaded
 * only with a session.
 */
async function setUp(session?: true | string) {
  vi.stubGlobal('dataLayer', [])
  const { app, backend } = await setUpApp({ session })
  await feedBootAnswers()
  if (session) await useUserStore().loadCustomerData()
  // Both modules are installed, because a two-factor login may go on to the PIN page.
  const router = await setUpRouter(app, (router) => {
    new TFAModule().install({ router })
    new PinCodeModule().install({ router })
  })
  return { backend, router, store: useTwoFactorAuthenticationStore() }
}

// The countdown test swaps in fake timers, which would stop the waiting in later tests.
afterEach(() => void vi.useRealTimers())

test('a customer who is not offered two-factor finds no page, and one without it cannot renew codes', async () => {
  const { backend, router } = await setUp(true)
  // Takes the current route and changes only its name, so the guard is asked without a real
  // navigation.
  const enter = (name: string) => new TfaPagePrefetch().prefetch(router, { ...router.currentRoute.value, name })
  expect(await enter(RouteName.TWO_FACTOR_AUTHENTICATION)).toBe(true)
  expect(await enter(RouteName.TWO_FACTOR_AUTHENTICATION_REGENERATE)).toEqual({
    name: RouteName.CUSTOMER_SETTINGS,
  })
  // With the feature off the answer is the not-found page rather than the settings page.
  backend.patchCustomerData({ g2svFeatureStatus: false })
  expect(await enter(RouteName.TWO_FACTOR_AUTHENTICATION)).toEqual({ name: RouteName.ERROR_NOT_FOUND_404 })
})

test('leaving the enable step closes its codes, and a logout forgets the secrets', async () => {
  const { backend, store } = await setUp(true)
  const step = mountKeptAlive(useEnableStep)
  await eventually(() => expect(store.secret).not.toBe(''))
  await step.result.onSubmit(typed(backend.authenticatorCode()))
  expect(getShownDialog()).toBe('tfa-success')
  expect(dataLayerEntries('systemPopup')).toMatchObject([{ status: 'Success' }])

  // Nobody has closed the dialog, so its disappearance is the work of the step's unmount hook.
  step.unmount()
  expect(getShownDialog()).toBeUndefined()
  await useUserStore().logout()
  expect([store.secret, store.g2svLink, store.reservedKeys]).toEqual(['', '', []])
})

test('a disable that the server answers with false stays on its step and shows an error', async () => {
  const { backend } = await setUp(email)
  backend.refuseToDisableTwoFactor(email)
  const customer = useCustomerDataStore()
  // A success would set this to true, so starting from false lets the last check notice a wrong
  // switch.
  customer.setIsShowTurnOnTfaStep(false)
  // Not awaited: after an error `onSubmit` waits for its dialog to close, and nothing closes it
  // here.
  void mountKeptAlive(useDisableStep).result.onSubmit(typed(tfaCode))
  await eventually(() => expect(getShownDialog()).toBe('tfa-error'))
  expect([customer.isShowTurnOnTfaStep, customer.g2svCustomerStatus]).toEqual([false, true])
})

test('switched on although the answer was lost: it says so, and leads to new backup codes', async () => {
  const { backend, router, store } = await setUp(true)
  const step = mountKeptAlive(useEnableStep)
  await eventually(() => expect(store.secret).not.toBe(''))
  // The server has switched two-factor on by the time the answer is dropped, so the status is on
  // while no keys arrive.
  backend.addFault({ operation: 'enableCustomerMode', drop: 'after' })
  // Can be awaited, because `send` does not wait for the dialog about the lost keys.
  await step.result.onSubmit(typed(backend.authenticatorCode()))
  expect([getShownDialog(), useCustomerDataStore().isShowTurnOnTfaStep]).toEqual(['tfa-lost', false])
  const dialogs = useDialogsStore()
  // Stands for pressing the renewal button, which leads to the page for new codes.
  dialogs.callAction(dialogs.currentDialog?.dialog.id ?? '', DialogAction.CONFIRM)
  await eventually(() => expect(router.getName()).toBe(RouteName.TWO_FACTOR_AUTHENTICATION_REGENERATE))
})

test('a lost request may yet switch it on, so nobody is told that it is off, and the page keeps its key', async () => {
  const { backend, store } = await setUp(true)
  const step = mountKeptAlive(useEnableStep)
  await eventually(() => expect(store.secret).not.toBe(''))
  // Here the request itself is lost, so the server has changed nothing; the app cannot tell and
  // says only that it may be on.
  backend.addFault({ operation: 'enableCustomerMode', drop: 'before' })
  void step.result.onSubmit(typed(backend.authenticatorCode()))
  await eventually(() => expect(useDialogsStore().currentDialog?.dialog.confirmMessage).toMatch('it may be on already'))

  // Remembered before the step goes, since the next visit empties the store's secret during setup.
  // The later match shows that the same key was loaded again.
  const { secret } = store
  step.unmount()
  backend.clearFaults()
  const nextVisit = mountKeptAlive(useEnableStep)
  await eventually(() => expect(store.secret).toBe(secret))
  await nextVisit.result.onSubmit(typed(backend.authenticatorCode()))
  // The fault has been cleared, so the second submit goes through and brings the full set of keys.
  expect(store.reservedKeys).toHaveLength(6)
})

test('a key that another device has overtaken is refused, and not taken for the one that is on', async () => {
  const { backend, store } = await setUp(true)
  const step = mountKeptAlive(useEnableStep)
  await eventually(() => expect(store.secret).not.toBe(''))
  // Changed after the step has its key, as if another device had switched two-factor on in the
  // meantime.
  backend.patchCustomerData({ g2svCustomerStatus: true })
  void step.result.onSubmit(typed('123456'))
  await eventually(() => expect(useDialogsStore().currentDialog?.dialog.confirmMessage).toMatch('is already on'))
  // The step shows the turn-on view only while the status is off, so false means that the new
  // status has reached the app although the code was refused.
  expect(useCustomerDataStore().isShowTurnOnTfaStep).toBe(false)
})

test('switched off although the answer was lost, it is off', async () => {
  const { backend } = await setUp(email)
  backend.addFault({ operation: 'disableCustomerMode', drop: 'after' })
  await mountKeptAlive(useDisableStep).result.onSubmit(typed(tfaCode))
  // No error dialog appears and the turn-on step is back, just as after an ordinary switch-off.
  expect([getShownDialog(), useCustomerDataStore().isShowTurnOnTfaStep]).toEqual([undefined, true])
})

test('a renewal with a malformed code is reported but not sent', async () => {
  const { backend } = await setUp(email)
  // Seven digits fit neither the six nor the eight of the pattern. The errors are handed over by
  // hand, and an empty object is enough to stop the form.
  await mountKeptAlive(useTfaRegenerateRoutePage).result.onSubmit({ ...typed('1234567'), errors: {} })
  expect(dataLayerEntries('ctaButton')).toMatchObject([{ click_text: 'Get reserved codes' }])
  expect(backend.inputsOf('resetDisposableKeys')).toEqual([])
})

test('a code that completes an outside login names no login type, and returns to where that began', async () => {
  const { backend } = await setUp()
  // The password alone is refused with a request for the code, which is the state in which the
  // login page opens.
  await expect(useUserStore().auth({ username: email, password })).rejects.toThrow('Enter the code')
  useLoginStore().setPendingOAuthTfa({ provider: OAuthProvider.GOOGLE, returnUrl: '#/returned' })

  // The promise is kept and not awaited yet, so that the storage can be looked at while the
  // request is under way.
  const login = mountKeptAlive(useTfaLoginRoutePage).result.onSubmit(typed(tfaCode))
  expect(OAuthStorage.getProvider()).toBe(OAuthProvider.GOOGLE)
  await login
  expect(backend.inputsOf('doLoginG2sv')).toMatchObject([{ loginType: null, tfaFailCount: 0 }])
  // Once the request has ended the provider is gone from the storage, and the address is the one
  // the login was given to return to.
  expect([OAuthStorage.getProvider(), location.hash]).toEqual([null, '#/returned'])
})

test('a code after which the server wants the PIN leads to the PIN, which opens the session', async () => {
  const { backend, router } = await setUp()
  backend.setLoginSecrets({ tfaCode: '123456', pinCode: '4321' })
  await expect(logIn()).rejects.toThrow('Enter the code')
  await mountKeptAlive(useTfaLoginRoutePage).result.onSubmit(typed('123456'))
  // Wanting a PIN is not treated as a failed code, so no error dialog opens on the way.
  expect([getShownDialog(), router.getName(), usePinCodeStore().step]).toEqual([undefined, RouteName.PIN_CODE, 'LOGIN'])

  await usePinCodeStore().loginPinCode('4321')
  expect(useAuthStore().isLoggedIn).toBe(true)
})

// The first code is right and would lead to the PIN step; the second is wrong and would open the
// error dialog. Neither may happen after the page has gone.
test.each(['123456', '000000'])('the answer to %s leads nowhere once the page was left', async (code) => {
  const { backend, router } = await setUp()
  backend.setLoginSecrets({ tfaCode: '123456', pinCode: '4321' })
  await expect(logIn()).rejects.toThrow('Enter the code')
  backend.addFault({ operation: 'doLoginG2sv', hold: true })
  const { result, unmount } = mountKeptAlive(useTfaLoginRoutePage)
  const submit = result.onSubmit(typed(code))
  // The page must be left while the answer is held back, so the test first waits until the request
  // has reached the backend.
  await eventually(() => expect(backend.heldCount()).toBe(1))
  unmount()
  backend.release()
  await submit
  expect([getShownDialog(), router.getName() === RouteName.PIN_CODE]).toEqual([undefined, false])
})

test('the pie empties in 60 seconds by default, and the time is up two seconds later', async () => {
  await setUpApp()
  vi.useFakeTimers()
  const onTimeOut = vi.fn()
  const { result, unmount } = mountKeptAlive(() => useTfaCountdown(onTimeOut))
  // Half of the 60 seconds are gone: 100 / 60 * 30 gives 50 percent.
  vi.advanceTimersByTime(30_000)
  expect(result.percentage.value).toBe(50)
  // At 61 seconds one second is owed. The percentage stops at 0 instead of going below it, and the
  // time-out is still held back by the two seconds of grace.
  vi.advanceTimersByTime(31_000)
  expect([result.percentage.value, onTimeOut.mock.calls.length]).toEqual([0, 0])
  // At 62 seconds the remainder is -2, which is where the time-out begins.
  vi.advanceTimersByTime(1000)
  // The time-out would repeat every second, so a single call after five more seconds shows that
  // unmounting stops it.
  unmount()
  vi.advanceTimersByTime(5000)
  expect(onTimeOut).toHaveBeenCalledOnce()
})

test('the store badge follows the language, borrows for Uzbek and falls back to English', () => {
  expect(getGooglePlayBadge('pt_BR')).not.toBe(getGooglePlayBadge('en_US'))
  expect(getGooglePlayBadge('uz_UZ')).toBe(getGooglePlayBadge('ru_RU'))
  // There is no picture for "ja", so the search ends at the English one.
  expect(getGooglePlayBadge('ja_JP')).toBe(getGooglePlayBadge('en_US'))
})
