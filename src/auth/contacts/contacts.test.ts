/*
 * Drives the password change, the phone confirmation and the phone form against a test backend,
 * with a new app set up in each test. The first two end by logging in with the changed data, which
 * proves that the change took effect and not merely that the request was sent.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { FormControlType } from '@/forms/schema/FormControlType'
import { getAuthData } from '@/stores/storage/authData'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { logIn } from '@testing/customerApp'
import { setUpApp } from '@testing/setUpApp'
import { sendCustomerPhoneVerificationCode, verifyCustomerPhoneCode } from './phoneCodes'
import PhoneNumberChangeForm from './PhoneNumberChangeForm.vue'
import { useChangePassword } from './useChangePassword'

test('a new password travels encoded and is stored as typed, so that it logs in', async () => {
  const { backend } = await setUpApp()
  await logIn()
  await useChangePassword().changePassword({ oldPassword: DEMO_CUSTOMER.password, newPassword: 'Tom&Jerry 100%' })
  // Only the request is encoded: "&" becomes %26, the space %20 and "%" %25. The login below uses
  // the stored password, so an encoded copy there would break it.
  expect(backend.inputsOf('doChangePassword')).toMatchObject([{ newPassword: 'Tom%26Jerry%20100%25' }])
  await expect(logIn(await getAuthData())).resolves.toBeUndefined()
})

test('a new number is confirmed only by its code', async () => {
  const { backend, graphqlClient } = await setUpApp({ session: true })
  const phone = { prefix: '1', suffix: '4165550199' }
  expect(await sendCustomerPhoneVerificationCode(graphqlClient, phone)).toBe('SMS')
  await expect(verifyCustomerPhoneCode(graphqlClient, phone, '0')).rejects.toThrow('Wrong code')
  const code = backend.lastSent('+14165550199')?.secret ?? ''
  await verifyCustomerPhoneCode(graphqlClient, phone, code)
  // Pressed again by a customer who could not know.
  await verifyCustomerPhoneCode(graphqlClient, phone, code)
  await expect(logIn({ ...DEMO_CUSTOMER, login: '+14165550199' })).resolves.toBeUndefined()
})

test("of the server's form only the phone field is shown", async () => {
  await setUpApp()
  // TOKEN is no phone field, so the form hides it, yet its default "t" must still be submitted.
  const schema = { properties: { PHONE_INPUT: { type: 'object' }, TOKEN: { type: 'string' } } }
  const uiSchema = { fields: { PHONE_INPUT: { widget: FormControlType.Phone }, TOKEN: { default: 't' } } }
  const form = mount(PhoneNumberChangeForm, { props: { additionalSchemaProperties: { schema, uiSchema } } })
  await form.get('form').trigger('submit')
  expect(form.findAll('input[name]').map((input) => input.attributes('name'))).toEqual(['PHONE_INPUT'])
  // One inner array per emitted event, holding its arguments. Fields beyond TOKEN are ignored by
  // the match.
  expect(form.emitted('submit')).toMatchObject([[{ formData: { TOKEN: 't' } }]])
  form.unmount()
})
