/*
 * Checks how form errors are created, replaced and removed, and how form data is shaped for the
 * server. The phone field runs through the cases because its errors are stored under its number
 * part in one arrangement and inside a record of parts in the other.
 */
import { expect, test } from 'vitest'
import { CustomerFormError } from './CustomerFormError'
import {
  addCustomFieldError,
  extractCustomerFormErrors,
  hasAnyFormErrors,
  removeCustomFieldError,
  removeCustomFieldErrorFromOutput,
} from './customErrors'
import { mapFormData } from './formParams'

const phone = { prefix: '7', suffix: '9001234567', countryCode: 'KZ' }

test("a returned form's errors are tied to the submitted values, else to the defaults", () => {
  const fields = [
    { id: 'PHONE_INPUT', widget: 'Phone', error: 'Taken' },
    { id: 'CITY', widget: 'Text', error: '', defaultValue: 'Oslo' },
    { id: 'EMAIL', widget: 'Email', error: null },
  ]
  // CITY was not submitted, so its default is used, and its empty error text becomes 'Error'.
  // EMAIL was submitted, but its null error means no complaint. The phone's value is prefix and
  // suffix joined: '7' + '9001234567'.
  const errors = extractCustomerFormErrors({ fields }, { PHONE_INPUT: phone, EMAIL: 'a@b.c' })
  expect(errors).toEqual({
    'PHONE_INPUT/suffix': [{ message: 'Taken', value: '79001234567' }],
    CITY: [{ message: 'Error', value: 'Oslo' }],
  })
  const error = new CustomerFormError(errors, 'FORM_ERROR')
  expect([error.message, String(error.code)]).toEqual(['Taken\nError', 'FORM_ERROR'])
})

test('an added error keeps the earlier value, and is removed only by its own message', () => {
  const errors = addCustomFieldError(addCustomFieldError({}, 'PHONE_INPUT', 'First', phone), 'PHONE_INPUT', 'Second')
  expect(errors).toEqual({ 'PHONE_INPUT/suffix': [{ message: 'Second', value: '79001234567' }] })
  // The very same object comes back when the message does not match, hence toBe and not toEqual.
  expect(removeCustomFieldError(errors, 'PHONE_INPUT', 'First')).toBe(errors)
  expect(removeCustomFieldError(errors, 'PHONE_INPUT', 'Second')).toEqual({})
})

test.each([
  ['EMAIL', 'Taken'],
  ['PHONE_INPUT', { suffix: 'Taken' }],
])('an output without its last error, on %s, has none', (id, error) => {
  const output = { formData: {}, field: '', errors: null, customErrors: { [id]: error } }
  expect(hasAnyFormErrors(removeCustomFieldErrorFromOutput(output, id, 'Other'))).toBe(true)
  // Removing the last error must leave null, not an empty record.
  expect(removeCustomFieldErrorFromOutput(output, id, 'Taken').customErrors).toBeNull()
})

test('flags and records are sent as they are, and the rest as text', () => {
  // Only the number and the null change here: 18 becomes '18' and null becomes ''.
  expect(mapFormData({ SUBSCRIBE: false, AGE: 18, PHONE_INPUT: phone, NOTE: null })).toEqual([
    { key: 'SUBSCRIBE', value: false },
    { key: 'AGE', value: '18' },
    { key: 'PHONE_INPUT', value: phone },
    { key: 'NOTE', value: '' },
  ])
})
