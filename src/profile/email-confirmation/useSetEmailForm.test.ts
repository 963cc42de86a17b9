import { expect, test } from 'vitest'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { eventually } from '@testing/customerApp'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpProfile } from '@testing/profile/setUpProfile'
import { useSetEmailForm } from './useSetEmailForm'

test('an address that was saved although its answer was lost is no refusal', async () => {
  const { backend } = await setUpProfile((backend) => backend.patchCustomerData({ email: '', isEmailConfirmed: false }))
  const form = mountKeptAlive(useSetEmailForm).result
  await eventually(() => expect(form.status.value).toBe('ready'))

  backend.addFault({ operation: 'updateCustomerProfileFields', drop: 'after', times: 1 })
  const EMAIL = 'new@example.org'
  await form.onSubmit({ formData: { EMAIL }, errors: null, customErrors: null, field: '' })
  expect([useCustomerDataStore().email, form.customErrors.value]).toEqual([EMAIL, {}])
  expect(useUserStore().confirmationLinkWasSent).toBe(true)
})
