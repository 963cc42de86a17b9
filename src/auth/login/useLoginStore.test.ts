import { Validator } from 'jsonschema'
import { expect, test } from 'vitest'
import { LoginType } from '@/api/enums/auth'
import { useFormDefaultPhoneValue } from '@/forms/server/useFormDefaultPhoneValue'
import { useCountryStore } from '@/stores/root/useCountryStore'
import { setUpApp } from '@testing/setUpApp'
import { LOGIN_SCHEMAS } from './form/loginSchemas'
import { useLoginStore } from './useLoginStore'

async function setUp() {
  await setUpApp()
  const prefixes = { US: 1, CA: 1, BS: 1242, DE: 49 }
  const countriesData = Object.entries(prefixes).map(([code, phonePrefix]) => ({
    code,
    phonePrefix,
    name: code,
    popular: false,
  }))
  useCountryStore().setInitialCountryModuleData({ countryCode: 'CA', countriesData })
  return { store: useLoginStore(), ...useFormDefaultPhoneValue() }
}

test.each([
  { type: LoginType.PHONE, login: { prefix: '66', suffix: '012345' }, password: 'x', isValid: true },
  { type: LoginType.PHONE, login: { prefix: '7', suffix: '012345' }, password: 'x', isValid: false },
  { type: LoginType.ACCOUNT, login: '12a', password: 'x', isValid: false },
  { type: LoginType.ACCOUNT, login: '12', password: 'aaa123', isValid: true },
  { type: LoginType.ACCOUNT, login: '12', password: String.raw`a\11`, isValid: false },
])('$type $login with the password $password is valid: $isValid', ({ type, login, password, isValid }) => {
  const schema = JSON.parse(JSON.stringify(LOGIN_SCHEMAS[type]))
  expect(new Validator().validate({ login, password }, schema).valid).toBe(isValid)
})

test.each([
  { defaultValue: '+49 (30) 123-45', value: { prefix: '49', suffix: '3012345', countryCode: 'DE' } },
  { defaultValue: '+12425550101', value: { prefix: '1', suffix: '2425550101' } },
  { defaultValue: { suffix: '4165550101' }, value: { prefix: '1', suffix: '4165550101', countryCode: 'CA' } },
  { defaultValue: '+999 1', value: { prefix: '1', suffix: '9991', countryCode: 'CA' } },
  { defaultValue: undefined, value: { prefix: '1', suffix: '', countryCode: 'CA' } },
])('a phone field with the default $defaultValue shows $value', async ({ defaultValue, value }) => {
  expect((await setUp()).parsePhoneNumberByUIField({ defaultValue })).toMatchObject(value)
})

test('only saved logins are forgotten', async () => {
  const { store } = await setUp()
  store.prefillLoginForm(LoginType.PHONE, '+493012345', '')
  store.prefillLoginForm(LoginType.EMAIL, 'ada@example.com', '')
  store.clearSavedLogins(['+493012345'])
  expect(store.phoneNumber).toBeNull()
  expect(store.defaultFieldLogin).toMatchObject({ PHONE: { suffix: '' }, EMAIL: 'ada@example.com' })
})

test("registration's prefill replaces what the form held, and its flag is read once", async () => {
  const { store } = await setUp()
  store.prefillLoginForm(LoginType.ACCOUNT, '1000001', 'secret')
  store.applyLoginPrefill({ email: 'ben@example.com', loginType: LoginType.EMAIL, transferredFields: true })
  expect(store.uiSchema.fields).toMatchObject({ login: { default: 'ben@example.com' }, password: { default: '' } })
  expect(store.defaultFieldLogin.ACCOUNT).toBe('')
  expect([store.consumeTransferredFields(), store.consumeTransferredFields()]).toEqual([true, undefined])
})
