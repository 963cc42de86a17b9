/*
 * Checks which dialling code a phone field starts with, before and after the customer's account
 * country is known.
 */
import { expect, test } from 'vitest'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { useFormDefaultPhoneValue } from './useFormDefaultPhoneValue'

test("abroad a customer is offered the account's dialling code, and a guest that of the place", async () => {
  await setUpApp()
  await feedBootAnswers()
  const { getDefaultPhoneValueForForm } = useFormDefaultPhoneValue()
  expect(getDefaultPhoneValueForForm()).toEqual({ prefix: '1', suffix: '', countryCode: 'CA' })
  // The getter obtained earlier is reused on purpose: it must follow the store, so the prefix
  // moves from 1 to 49 without calling the composable again.
  useCustomerDataStore().setupCustomerData({ country: 'DE' })
  expect(getDefaultPhoneValueForForm()).toEqual({ prefix: '49', suffix: '', countryCode: 'DE' })
})
