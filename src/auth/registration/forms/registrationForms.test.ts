/*
 * Exercises the choice of a registration form from the request to the chosen form, together with
 * the helpers that keep, restore and prefill its fields. The loading tests start the app on a test
 * backend and decide themselves when the attribution cookies arrive, since that moment determines
 * whether a second request follows. The remaining tests call pure functions with small tables of
 * input.
 */
import { expect, test, vi } from 'vitest'
import { resolveAppsflyerCookies } from '@/analytics/attribution/appsflyer'
import { CustomerRegistrationType } from '@/api/enums/auth'
import {
  parsePersistedRegistrationFormState,
  persistFormState,
  readPersistedFormState,
} from '@/auth/registration/flow/persistedFormState'
import { formatCpfCheckRateLimitErrorCode } from '@/auth/registration/flow/useCpfCheckRateLimit'
import { useCurrentRegistrationForm } from '@/auth/registration/flow/useCurrentRegistrationForm'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { getFormSelectorCountryCode } from './registrationFields'
import { useAvailableRegistrationForms } from './useAvailableRegistrationForms'

/**
 * The limit is in seconds, so the default of 600 leaves ample time for cookies to count as
 * punctual, and 0 makes them late.
 */
async function setUp(registrationFormMaxPreloadTimeout = 600) {
  const { backend } = await setUpApp()
  backend.patchSiteConfig({ registration: { registrationFormMaxPreloadTimeout } })
  await feedBootAnswers()
  return { backend, countLoads: () => backend.inputsOf('getAvailableForms').length }
}

test('forms are offered by priority, and a type without a form selects none', async () => {
  await setUp()
  // Settled before the first request, so that no follow-up load can replace the list during the
  // test.
  resolveAppsflyerCookies(true)
  const loader = useAvailableRegistrationForms()
  await loader.fetchForms()
  expect(loader.availableForms.value.map((form) => form.registrationType)).toEqual(['SIMPLE_PHONE', 'SIMPLE_EMAIL'])
  loader.setSelectedRegistrationType(CustomerRegistrationType.SIMPLE_SOCIAL_V2)
  expect([loader.selectedForm.value, loader.registrationType.value]).toEqual([null, 'FULL'])
})

test('attribution cookies that come in time load the forms again, also after a failure', async () => {
  const { backend } = await setUp()
  // The fault is spent on the first load, which leaves the load triggered by the cookies free to
  // succeed.
  backend.addFault({ operation: 'getAvailableForms', times: 1, error: { errorCode: 'TECH' } })
  const current = useCurrentRegistrationForm()
  await current.fetchForms()
  expect([current.isFormLoaded.value, current.hasFormLoadFailed.value]).toEqual([false, true])

  resolveAppsflyerCookies(true)
  await eventually(() => expect(current.currentFormName.value).toBe('short-phone'))
  expect([current.isFormLoaded.value, current.hasFormLoadFailed.value]).toEqual([true, false])
})

test('late cookies wait until the screen is left', async () => {
  const { countLoads } = await setUp(0)
  const loader = useAvailableRegistrationForms()
  const onRefetch = vi.fn()
  loader.setRegistrationFormOpened(true)
  await loader.fetchForms(onRefetch)
  // A whole request gives the time limit its turn, and then the follow-up.
  await feedBootAnswers()
  resolveAppsflyerCookies(true)
  await feedBootAnswers()
  // Still one, because the second request itself is put off while the screen is shown, not just
  // the use of its answer.
  expect(countLoads()).toBe(1)

  loader.setRegistrationFormOpened(false)
  await eventually(() => expect(onRefetch).toHaveBeenCalledOnce())
})

test('secrets are not kept over a restart, so a new code asks for the password again', async () => {
  await setUp()
  const current = useCurrentRegistrationForm()
  await current.fetchForms()
  const secrets = { PASSWORD: 'Lantern-42', CAPTCHA_ANSWER: 'solved', code: '123456' }
  persistFormState({ prevFormData: { EMAIL: 'a@example.com', ...secrets, step: 'SMS', BONUS_CODE: null } })
  const { prevFormData = {} } = readPersistedFormState()
  expect(current.askForMissingPassword(prevFormData)).toBe(false)

  current.setSelectedRegistrationType(CustomerRegistrationType.SIMPLE_EMAIL)
  expect(current.askForMissingPassword(prevFormData)).toBe(true)
  // Beyond the three secrets, the step and the null bonus code must not come back as filled fields
  // either.
  expect(current.formFilledFields.value).toEqual({ EMAIL: 'a@example.com' })
  expect(current.currentFormProperties.value?.uiSchema.fields?.PASSWORD?.options?.autofocus).toBe(true)
})

test('a stored form without an order is dropped, and the rest restored', () => {
  const rest = { submittedPhone: { prefix: '1', suffix: '416' }, prevFormData: { step: 'INITIAL' } }
  // The stored form has fields but no order, which makes it unusable. The time of storing is not
  // part of the restored state.
  const text = JSON.stringify({ ...rest, lastRequestedForm: { uiFormSchema: { fields: [] } }, sentAt: Date.now() })
  expect(parsePersistedRegistrationFormState(text)).toEqual(rest)
})

// An enabled select gives the visitor's own country if it is offered, and otherwise a dash. A
// disabled one cannot be changed, so its first option counts: BR, even though CA is on the list
// too.
test.each([
  { offered: ['BR', 'CA'], disabled: false, expected: 'CA' },
  { offered: ['BR'], disabled: false, expected: '-' },
  { offered: ['BR', 'CA'], disabled: true, expected: 'BR' },
  { offered: [], disabled: true, expected: '-' },
])('a visitor from CA gets $expected of $offered, disabled: $disabled', ({ offered, disabled, expected }) => {
  const select = { id: 'COUNTRY_SELECT', widget: 'Select', disabled, labels: offered.map((key) => ({ key })) }
  expect(getFormSelectorCountryCode('CA', { fields: [select] })).toBe(expected)
})

// Part minutes are rounded up: 20 s is a third of a minute and gives 1 m, 90 s is one and a half
// and gives 2 m. Zero stays 0 m, and a full 3600 s switches to hours.
test.each([
  [0, '0 m'],
  [20, '1 m'],
  [90, '2 m'],
  [3600, '1 h'],
])('a wait of %i s is reported as %s', (seconds, wait) => {
  expect(formatCpfCheckRateLimitErrorCode('LIMIT', seconds)).toBe(`LIMIT | ${wait}`)
})
