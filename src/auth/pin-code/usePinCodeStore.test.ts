/*
 * Tests the PIN store through the whole app against a test backend: the tests log in, type PINs,
 * and read back both the store's state and the requests that arrived. Faults added to the backend
 * refuse a request or lose its answer, which shows that a change is judged by what the server
 * holds. Local storage and the site config must be filled before the store is first used, because
 * it reads them as it is created.
 */
import { expect, test, vi } from 'vitest'
import { PhoneCodeMethod, PinCodePlace } from '@/api/enums/auth'
import { ApiConnectionError } from '@/api/errors/transportErrors'
import { SecuredKeyStoreManager } from '@/native/identity/SecuredKeyStoreManager'
import { registerAuthHooks } from '@/stores/auth/authHooks'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { PIN_CUSTOMER } from '@backend/auth/seededAccounts'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { setUpApp } from '@testing/setUpApp'
import { PinCodeStep } from './PinCodeStep'
import { usePinCodeStore } from './usePinCodeStore'

/**
 * The requested places are patched in before the boot answers and the login, since the store
 * decides only once, at its creation, whether the feature is on.
 */
async function setUp({ isLoggedIn = true, places = [PinCodePlace.LOGIN] } = {}) {
  const { backend } = await setUpApp()
  backend.patchSiteConfig({ login: { pinCodeRequestedPlaces: places } })
  await feedBootAnswers()
  if (isLoggedIn) await logIn()
  return backend
}

test('with the feature off nothing is asked, read or written', async () => {
  const backend = await setUp({ places: [] })
  // A stored step is there to be found, so the null step below shows that the entry was left
  // unread.
  localStorage.setItem('PIN_CODE_DATA', '{"prevStep":"VERIFY"}')
  const pin = usePinCodeStore()
  expect([await pin.refreshPinCodeStatus(), pin.step]).toEqual([undefined, null])
  expect([backend.inputsOf('getPinCodeStatus'), localStorage.getItem('IS_PIN_CODE_MODAL_CREATE_AVAILABLE')]).toEqual([
    [],
    null,
  ])
})

test('a restart resumes at the step before the last, and moves an old reset token to the key store', async () => {
  await setUp({ isLoggedIn: false })
  const token = '{"resetToken":"abc","isPhoneReset":true}'
  localStorage.setItem('PIN_CODE_DATA', '{"prevStep":"CREATE","routeFrom":{"name":"home"}}')
  localStorage.setItem('PIN_CODE_RESET_TOKEN', token)
  // The first use creates the store, which at once starts to read both entries written above.
  const pin = usePinCodeStore()
  await pin.whenResetTokenLoaded()
  expect(pin).toMatchObject({ step: 'CREATE', routeFrom: { name: 'home' }, resetToken: 'abc', isPhoneReset: true })
  expect(await SecuredKeyStoreManager.getInstance().get('PIN_CODE_RESET_TOKEN')).toBe(token)

  pin.setStepWithLS(PinCodeStep.CREATE_CONFIRM)
  pin.resetPinCodeToken({ value: 'abcd' })
  // The step moved from CREATE to CREATE_CONFIRM, and the one that was left is stored. A restart
  // would therefore open CREATE again, where the new PIN is typed from the start.
  expect(JSON.parse(localStorage.getItem('PIN_CODE_DATA') ?? '')).toMatchObject({ prevStep: 'CREATE' })
  // The new token "abcd" contains the old one "abc", so this one check covers both.
  expect(JSON.stringify({ ...localStorage })).not.toContain('abc')
})

test('wrong PINs at login end in a ban; a code to the phone lifts it, and a new PIN logs in', async () => {
  const backend = await setUp({ isLoggedIn: false })
  await expect(logIn({ login: PIN_CUSTOMER.email, password: PIN_CUSTOMER.password })).rejects.toThrow('Enter your PIN')
  const pin = usePinCodeStore()
  const mistype = () => expect(pin.loginPinCode('000000')).rejects.toThrow(/PIN/)
  await mistype()
  expect(pin).toMatchObject({ error: 'Wrong PIN', loading: false, bannedUntil: 0 })
  // The first wrong PIN leaves just an error text and bannedUntil at 0. By the third the error
  // carries the end of a ban, and the step changes to the countdown.
  await mistype()
  await mistype()
  expect([pin.step, pin.bannedUntil > Date.now()]).toEqual([PinCodeStep.COUNTDOWN, true])

  await pin.handleSendRestorePinTokenPhone(PhoneCodeMethod.SMS)
  const code = backend.lastSent(PIN_CUSTOMER.phone)?.secret ?? ''
  await pin.resetPinCodeByPhone(code)
  // A code works once: the second use is refused, although the first has already reset the PIN.
  await expect(pin.resetPinCodeByPhone(code)).rejects.toThrow('Wrong code')
  await pin.createPinCode('112233')
  await pin.loginPinCode('112233')
  // Being logged in makes the status readable again. That reading brings SET and a ban end of 0,
  // and loginPinCode empties the step.
  expect([useAuthStore().isLoggedIn, pin.status, pin.step, pin.bannedUntil]).toEqual([true, 'SET', null, 0])
})

test('a PIN at login goes out once: when its answer is lost, a wrong one costs one attempt, and the right one logs in', async () => {
  const backend = await setUp({ isLoggedIn: false })
  await expect(logIn({ login: PIN_CUSTOMER.email, password: PIN_CUSTOMER.password })).rejects.toThrow('Enter your PIN')
  const pin = usePinCodeStore()
  const enter = (code: string) => {
    // The answer is dropped after the server has handled the request, so the attempt counts
    // although the app sees a connection error.
    backend.addFault({ operation: 'doLoginPinCode', drop: 'after', times: 1 })
    return pin.loginPinCode(code)
  }
  await expect(enter('000000')).rejects.toBeInstanceOf(ApiConnectionError)
  expect([backend.inputsOf('doLoginPinCode').length, useAuthStore().isLoggedIn]).toEqual([1, false])
  // The answer is lost again, yet the call resolves and the customer is logged in. Two requests
  // for two entries show that neither PIN was sent a second time.
  await enter(PIN_CUSTOMER.pinCode)
  expect([backend.inputsOf('doLoginPinCode').length, useAuthStore().isLoggedIn]).toEqual([2, true])
})

test('a PIN that has passed logs in, also when nothing can be loaded after it', async () => {
  const backend = await setUp({ isLoggedIn: false })
  await expect(logIn({ login: PIN_CUSTOMER.email, password: PIN_CUSTOMER.password })).rejects.toThrow('Enter your PIN')
  const pin = usePinCodeStore()
  // Puts the step at LOGIN, so that the null below shows that the login has emptied it.
  pin.beginPinLogin(PIN_CUSTOMER.email)
  for (const operation of ['getUserData', 'getPinCodeStatus'])
    backend.addFault({ operation, error: { errorCode: 'X' } })
  const failures = collectUnhandledFailures()
  // This must resolve: the PIN has passed, and a status that cannot be read afterwards is reported
  // quietly instead of being thrown at the customer.
  await pin.loginPinCode(PIN_CUSTOMER.pinCode)
  expect([useAuthStore().isLoggedIn, pin.step, pin.loading]).toEqual([true, null, false])
  // The store looks at the status of every new session by itself.
  await eventually(() => expect(failures).toHaveLength(1))
})

test('a PIN that was set, reset or deleted counts as such when the answer was lost, and a wrong one costs one attempt', async () => {
  const backend = await setUp()
  const pin = usePinCodeStore()
  const loseAnswer = (operation: string) => backend.addFault({ operation, drop: 'after', times: 1 })
  loseAnswer('doCreatePinCode')
  // With the answer lost, the store asks for the status. It reads SET, which is the result a
  // creation is to have, so the call resolves without an error text.
  await pin.createPinCode('112233')
  expect(pin).toMatchObject({ status: 'SET', error: '' })

  await pin.handleSendRestorePinLinkToEmail()
  loseAnswer('resetPinCodeEmail')
  const token = String(backend.lastSent()?.secret)
  await pin.resetPinCodeByEmail(token)
  expect([pin.status, pin.isResetTokenConsumed(token)]).toEqual(['RESET', true])
  await pin.createPinCode('112233')

  loseAnswer('doDeletePinCode')
  // The status is still SET after the wrong PIN, which is not among the states without a PIN, so
  // the deletion counts as not done. The single request shows that it was not repeated, which
  // would have cost another attempt.
  await expect(pin.deletePinCode('000000')).rejects.toThrow('nothing has changed')
  expect(backend.inputsOf('doDeletePinCode')).toHaveLength(1)
  loseAnswer('doDeletePinCode')
  await pin.deletePinCode('112233')
  expect(pin.status).toBe('INITIAL')
})

test('a ban greets the same customer at the next login, but not another one', async () => {
  await setUp({ isLoggedIn: false })
  const pin = usePinCodeStore()
  pin.beginPinLogin(PIN_CUSTOMER.email)
  // The time itself is long past and does not matter; the test only follows whether a value other
  // than 0 is kept or cleared.
  pin.setBannedUntil(5000)
  pin.beginPinLogin(PIN_CUSTOMER.email)
  expect(pin.bannedUntil).toBe(5000)
  pin.beginPinLogin('other@example.com')
  expect(pin).toMatchObject({ step: PinCodeStep.LOGIN, bannedUntil: 0 })
})

// From no step, the RESET status opens the offer to create a PIN. A customer who is already
// confirming a new PIN must not be thrown out of that screen.
test.each([
  { step: null, next: PinCodeStep.MODAL_CREATE },
  { step: PinCodeStep.CREATE_CONFIRM, next: PinCodeStep.CREATE_CONFIRM },
])('a PIN reset by link leads from the step $step to $next', async ({ step, next }) => {
  const backend = await setUp()
  const pin = usePinCodeStore()
  await pin.createPinCode('112233')
  await pin.handleSendRestorePinLinkToEmail()
  const token = backend.lastSent()?.secret ?? ''
  await pin.resetPinCodeByEmail(token)
  pin.setStep(step)
  await pin.refreshPinCodeStatus()
  // An empty token never counts as consumed, even after another token has been redeemed.
  expect([pin.step, pin.isResetTokenConsumed(token), pin.isResetTokenConsumed('')]).toEqual([next, true, false])
})

test('a verification toggles the login setting, reports a withdrawal, and a logout clears the flow', async () => {
  vi.stubGlobal('dataLayer', [])
  const backend = await setUp()
  const pin = usePinCodeStore()
  await pin.createPinCode('112233')
  const toggle = async () => {
    // The place has to be set before each verification, because one that passes empties it.
    pin.setPinCodePlace(PinCodePlace.PIN_CODE_AT_LOGIN_SETTING)
    await pin.verifyPinCode('112233')
    return pin.pinCodeRequestedAtLogin
  }
  vi.spyOn(console, 'error').mockImplementation(() => {})
  backend.addFault({ operation: 'setAdditionalPropsUser', error: { errorCode: 'CLOSED' }, times: 1 })
  // The first save is refused, and the customer data read afterwards still says off: false. The
  // second save goes through: true.
  expect([await toggle(), await toggle()]).toEqual([false, true])

  // On a dead network nobody knows what holds, and the switch must not claim the change.
  for (const operation of ['setAdditionalPropsUser', 'getUserData'])
    backend.addFault({ operation, error: { errorCode: 'CLOSED' }, times: 1 })
  // Neither the save nor the reading succeeds, so the switch keeps its earlier true and a dialog
  // says that the outcome is not known.
  expect([await toggle(), useDialogsStore().currentDialog?.dialog.id]).toEqual([true, 'outcome-unknown'])

  registerAuthHooks({ hasSubmitDataForGTM: () => true })
  pin.setRouteFrom({ name: 'withdrawal' })
  pin.holdConfirmedCode('112233')
  await pin.verifyPinCode('112233', { paymentSystemId: 'card', formParams: [{ key: 'amount', value: '20' }] })
  // No place was chosen for this verification. UNKNOWN shows that the place of the toggles before
  // it was not used again.
  expect(backend.inputsOf('doVerifyPinCode').at(-1)).toMatchObject({ place: 'UNKNOWN' })
  expect(dataLayerEntries('withdrawalVerificationComplete')).toMatchObject([{ system_id: 'card', amount: '20' }])

  await useUserStore().logout()
  expect(pin).toMatchObject({ status: null, routeFrom: null, pinCodeRequestedAtLogin: false })
  // The PIN held before the logout must not be there for the next customer.
  expect(pin.takeConfirmedCode()).toBe('')
})
