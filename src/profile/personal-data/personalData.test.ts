/*
 * Runs the profile stores and composables against a test backend, from loading and saving the form
 * to confirming a new email address, with a few direct checks of the pure helpers. Tests look at
 * both ends: the inputs the backend received, and the resulting state of stores, steps and
 * dialogs. Faults make the backend refuse, lose or hold an answer. Where timing matters, a test
 * holds the answer, waits until heldCount is 1, changes the page or the session, and only then
 * releases it.
 */
import { expect, test, vi } from 'vitest'
import { CustomerFormError } from '@/forms/server/CustomerFormError'
import { useRouterStore } from '@/routing/useRouterStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { getAuthData, setAuthData } from '@/stores/storage/authData'
import { DeviceCustomerLoginStorage } from '@/stores/storage/DeviceCustomerLoginStorage'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import type { Backend } from '@backend/startBackend'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpProfile } from '@testing/profile/setUpProfile'
import { sendCodeToNewEmail } from './contacts/emailCodes'
import { useVerificationStage } from './contacts/useVerificationStage'
import { getConfirmationPhoneInput, getCpfOptions } from './fieldDecorations'
import { lockAcceptedFields } from './profileForm'
import { usePersonalDataInternational } from './usePersonalDataInternational'
import { Stage, usePersonalDataStageStore } from './usePersonalDataStageStore'
import { useSimpleRegistrantProfileStore } from './useSimpleRegistrantProfileStore'

const phone = { prefix: '1', suffix: '4165550177' }
/**
 * Both contacts are in here so that the tests can see them left out of a save. SUBSCRIBE is false
 * although the first test expects true to be sent, so the sent value cannot come from this object.
 */
const formData = { CITY: 'Halifax', EMAIL: 'new@example.org', PHONE_INPUT: phone, SUBSCRIBE: false, TOKEN: 't' }

/**
 * Gives a store whose form is already loaded with the token 't', the same one that formData
 * carries. Whatever a test patches after this call is therefore newer than the loaded form.
 */
async function openForm(prepare?: (backend: Backend) => void) {
  const { backend } = await setUpProfile(prepare)
  const store = useSimpleRegistrantProfileStore()
  await store.getProfileFields('t')
  return { backend, store }
}

test.each([
  { isAcceptEmail: false, sent: { CITY: 'Halifax', SUBSCRIBE: true, TOKEN: 't' } },
  { isAcceptEmail: true, sent: { CITY: 'Halifax', EMAIL: 'new@example.org', SUBSCRIBE: true, TOKEN: 't' } },
])('a save leaves the contacts out, but for an accepted address: $isAcceptEmail', async ({ isAcceptEmail, sent }) => {
  const { backend, store } = await openForm((backend) => backend.patchCustomerData({ email: '', emailSubscription: 1 }))
  await store.updateCustomerData({ formData, isAcceptEmail })
  // The list is compared in order, so the keys of `sent` must stand in the order in which the
  // fields are sent. It also proves that there was exactly one update request.
  expect(backend.inputsOf('updateCustomerProfileFields')).toEqual([
    { schemaId: 'profile-1', formParams: Object.entries(sent).map(([key, value]) => ({ key, value })) },
  ])
  // The subscription switch is sent along although the form hides it.
  expect(store.profileSchema?.uiSchema.fields?.SUBSCRIBE?.hidden).toBe(true)
})

test('a save takes back nothing that was changed or filled in elsewhere since the form was loaded', async () => {
  const { backend, store } = await openForm((backend) => backend.patchCustomerData({ address: 'Quay 1', nickname: '' }))
  // The form was loaded with 'Quay 1' and no nickname, so the new values can reach the save only
  // if it reads the current form again.
  backend.patchCustomerData({ address: 'Quay 2', nickname: 'Nightjar' })
  // ADDRESS still equals its loaded value and so counts as untouched, which lets 'Quay 2' replace
  // it. NICKNAME is absent, as empty fields are, and must be filled in from the current form. CITY
  // shows that a submitted value survives.
  await store.updateCustomerData({ formData: { ...formData, ADDRESS: 'Quay 1' } })
  const [{ formParams }] = backend.inputsOf('updateCustomerProfileFields') as [{ formParams: unknown[] }]
  expect(formParams).toContainEqual({ key: 'ADDRESS', value: 'Quay 2' })
  expect(formParams).toContainEqual({ key: 'NICKNAME', value: 'Nightjar' })
  expect(formParams).toContainEqual({ key: 'CITY', value: 'Halifax' })
})

test('an error of the form, of a field and of the phone each reject, and leave the form as it was', async () => {
  const { backend, store } = await openForm()
  // Holds the form object from before the saves; the last expectation compares by identity, so an
  // equal but reloaded form would fail.
  const { form } = store
  // Turns the rejection into a plain result that can be inspected. A save that wrongly succeeded
  // would fail the expectations on that result.
  const save = (data: object) =>
    store.updateCustomerData({ formData: { ...formData, ...data } }).catch((error) => error)

  expect(await save({ TOKEN: '' })).toMatchObject({ message: 'Press Edit before you save' })
  // The number of customer requests tells the refusals apart: it stays at 1 when the token is
  // refused, and is 2 after the refusal of a field.
  expect(backend.inputsOf('getUserData')).toHaveLength(1)

  const refusal = await save({ CITY: '1' })
  expect(refusal).toBeInstanceOf(CustomerFormError)
  expect(refusal.customErrors).toEqual({ CITY: [{ message: 'This needs at least one letter', value: '1' }] })
  expect(backend.inputsOf('getUserData')).toHaveLength(2)

  backend.addFault({ operation: 'updateCustomerProfileFields', error: { errorCode: 'INVALID_PHONE', message: 'No' } })
  // An error about the phone as a whole lands on the suffix input, and its value is the joined
  // number: '1' and '4165550177' give '14165550177'.
  expect((await save({})).customErrors).toEqual({ 'PHONE_INPUT/suffix': [{ message: 'No', value: '14165550177' }] })
  expect(store.form).toBe(form)
})

test('a form that arrives after a logout is dropped', async () => {
  const { backend, store } = await openForm()
  backend.addFault({ operation: 'getCustomerProfileFields', hold: true })
  const loading = store.getProfileFields()
  // The form request must have reached the backend before the logout begins, or there would be no
  // late answer to drop.
  await eventually(() => expect(backend.heldCount()).toBe(1))
  const logout = useUserStore().logout()
  // The form must be cleared before the release. If the answer came first, the logout would clear
  // it afterwards and the test would pass without proving anything.
  await eventually(() => expect(store.form).toBeNull())
  backend.release()
  await Promise.all([loading, logout])
  expect([store.form, store.disabledFields]).toEqual([null, []])
})

test('before the registration is finished, the fields that the server has taken become locked', () => {
  const describe = (order: string[], disabled = '') => ({
    uiFormSchema: { order, fields: order.map((id) => ({ id, widget: 'Text', disabled: id === disabled })) },
  })
  // A is missing from the answer's order, so it counts as taken and is locked. B is still listed
  // but comes back disabled, so the answer's version of it is used. C is neither and stays open.
  const { form, goneIds } = lockAcceptedFields(describe(['A', 'B', 'C']), describe(['B', 'C'], 'B'))
  expect(goneIds).toEqual(['A'])
  expect(form.uiFormSchema?.fields?.map(({ disabled }) => disabled)).toEqual([true, true, false])
})

/**
 * Brings the email change to the point where a code has been sent and its step is mounted. The
 * `output` holds the code that was really sent but no customErrors, which each test adds to say
 * what the field showed at that submit.
 */
async function openCodeStep() {
  const { backend } = await setUpProfile()
  const email = 'new@example.org'
  usePersonalDataStageStore().startEmailChange()
  await sendCodeToNewEmail(email)
  usePersonalDataStageStore().startEmailVerification(email)
  const onSuccess = vi.fn()
  const { result: step, unmount: leave } = mountKeptAlive(() =>
    useVerificationStage({ verificationType: 'email', email }, onSuccess),
  )
  const output = { formData: { verificationCode: backend.lastSent(email)?.secret ?? '' }, errors: null, field: '' }
  return { backend, email, onSuccess, step, leave, output }
}

test('a code whose answer was lost is not sent again by itself, and still counts', async () => {
  const { backend, email, onSuccess, step, output } = await openCodeStep()
  // With 'after', the server acts on the code and only its answer is lost. The address has then
  // changed, so the step must succeed, and the single verifyEmail request shows that it did not
  // get there by sending the code twice.
  backend.addFault({ operation: 'verifyEmail', drop: 'after', times: 1 })
  await step.onSubmit({ ...output, customErrors: null })
  expect([onSuccess.mock.calls.length, useCustomerDataStore().email]).toEqual([1, email])
  expect(backend.inputsOf('verifyEmail')).toHaveLength(1)
})

test.each([
  { why: 'never arrived', fault: { drop: 'before' as const } },
  { why: 'came too soon', fault: { error: { errorCode: 'RATE_LIMITER', message: 'Wait a minute' } } },
])('a code that $why can be sent again as it is', async ({ fault }) => {
  const { backend, onSuccess, step, output } = await openCodeStep()
  // The fault applies once, so the second submit of the same code reaches a working backend.
  backend.addFault({ operation: 'verifyEmail', ...fault, times: 1 })
  await step.onSubmit({ ...output, customErrors: null })
  expect([onSuccess.mock.calls.length, Object.keys(step.customErrors.value)]).toEqual([0, ['verificationCode']])
  // The error from the first try is passed along, as the form would do while it is still shown. It
  // must not keep the unchanged code from being sent.
  await step.onSubmit({ ...output, customErrors: { verificationCode: 'No connection' } })
  expect(onSuccess).toHaveBeenCalledOnce()
})

test('a code that is refused after its step was left is told of in a dialog', async () => {
  const { backend, step, leave } = await openCodeStep()
  backend.addFault({ operation: 'verifyEmail', hold: true })
  // Not awaited yet, since the answer is held. The step has to be left between the arrival of the
  // request and its refusal, when no code field remains to show the error.
  const sending = step.onSubmit({ formData: { verificationCode: '1' }, errors: null, customErrors: null, field: '' })
  await eventually(() => expect(backend.heldCount()).toBe(1))
  leave()
  backend.release()
  await sending
  expect(useDialogsStore().currentDialog?.dialog.confirmMessage).toBe('This code is not valid')
})

test('after a look at the change step, a new code still goes to the new contact', async () => {
  const { backend, email, step } = await openCodeStep()
  // Looking at the change step and going back must not lose the address that awaits its code.
  usePersonalDataStageStore().startEmailChange()
  usePersonalDataStageStore().goToPreviousStage()
  await step.onResendCode()
  // The first request comes from openCodeStep and the second from the resend; both must name the
  // new address.
  expect(backend.inputsOf('sendConfirmationCodeEmail')).toMatchObject([{ email }, { email }])
})

// CITY is submitted and visible, so its field can show the error. TOKEN is submitted too, so its
// dialog depends on the field being ignored as hidden. ADDRESS is not in the submitted data at
// all.
test.each([
  { field: 'CITY', dialogs: 0 },
  { field: 'TOKEN', dialogs: 1 },
  { field: 'ADDRESS', dialogs: 1 },
])('a refusal of $field, if no visible field can show it, opens a dialog', async ({ field, dialogs }) => {
  const { store } = await openForm()
  const { submit, firstLoad } = mountKeptAlive(() => usePersonalDataInternational('t')).result
  await firstLoad
  const refusal = new CustomerFormError({ [field]: [{ message: 'No', value: '' }] }, 'FORM_ERROR')
  vi.spyOn(store, 'updateCustomerData').mockRejectedValueOnce(refusal)
  expect(await submit({ formData: { CITY: 'Halifax', TOKEN: 't' }, errors: null, customErrors: null, field: '' })).toBe(
    false,
  )
  expect(useDialogsStore().queue).toHaveLength(dialogs)
})

// In the 'after' case the page is unmounted before the refusal arrives. In the 'while' case it is
// still mounted, but a next route is already set, so an error on its field would vanish with it.
test.each(['after', 'while'])('a refusal that comes %s the page is left is told on the next one', async (moment) => {
  const { backend } = await openForm()
  const page = mountKeptAlive(() => usePersonalDataInternational('t'))
  await page.result.firstLoad
  backend.addFault({ operation: 'updateCustomerProfileFields', hold: true })
  const saving = page.result.submit({
    formData: { CITY: '1', TOKEN: 't' },
    errors: null,
    customErrors: null,
    field: '',
  })
  await eventually(() => expect(backend.heldCount()).toBe(1))
  const { setNextRouteName } = useRouterStore()
  if (moment === 'after') page.unmount()
  else setNextRouteName(RouteName.VIP)
  backend.release()
  // The errors are stored before submit asks whether the page is still there, so this wait ends
  // while that question may be open. The unmount and the cleared route below then complete the
  // navigation.
  await eventually(() => expect(page.result.customErrors.value).not.toEqual({}))
  page.unmount()
  setNextRouteName()
  expect(await saving).toBe(false)
  expect(useDialogsStore().currentDialog?.dialog.confirmMessage).toBe('This needs at least one letter')
})

test('the steps remember one step back, and an accepted code reloads the customer, who logs in by it from now on', async () => {
  const { backend } = await setUpProfile()
  // Both places that remember a login start with the old address, so the expectations below can
  // see each of them replaced.
  await setAuthData({ login: DEMO_CUSTOMER.email, password: DEMO_CUSTOMER.password })
  DeviceCustomerLoginStorage.setLogin(DEMO_CUSTOMER.email)
  const stage = usePersonalDataStageStore()
  const email = 'new@example.org'
  stage.startEmailChange()
  await sendCodeToNewEmail(email)
  stage.startEmailVerification(email)

  const step = mountKeptAlive(() =>
    useVerificationStage({ verificationType: 'email', email }, stage.goToPreviousStage),
  ).result
  const verificationCode = backend.lastSent(email)?.secret ?? ''
  // Success calls goToPreviousStage here, which leads from the verification to the change step;
  // one more step back ends in the view.
  await step.onSubmit({ formData: { verificationCode }, errors: null, customErrors: null, field: '' })
  expect([useCustomerDataStore().email, (await getAuthData()).login]).toEqual([email, email])
  expect(DeviceCustomerLoginStorage.getLogin()).toBe(email)
  expect(stage.currentStage).toBe(Stage.EMAIL_CHANGE)
  stage.goToPreviousStage()
  expect(stage.currentStage).toBe(Stage.VIEW)
})

test.each([
  { number: '+14165550177', parts: phone },
  { number: '14165550177', parts: phone },
  { number: '+4930123456', parts: { prefix: '', suffix: '4930123456' } },
])('the number $number is split by the prefix of the field', ({ number, parts }) => {
  expect(getConfirmationPhoneInput(number, { default: phone })).toEqual(parts)
})

test('a tax number gets its tick only when it is verified, and only outside the edit mode', () => {
  const field = (isVerificationRequired: string) => ({ default: '123', options: { isVerificationRequired } })
  expect(getCpfOptions(field('false'), false)?.suffixIconName).toBe('check-filled')
  // toEqual passes over undefined properties, so this also holds with suffixIconName present but
  // undefined.
  expect(getCpfOptions(field('true'), false)).toEqual({ allowDisabledSuffix: true })
  expect(getCpfOptions(field('false'), true)).toBeUndefined()
})
