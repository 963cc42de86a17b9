import { expect, test } from 'vitest'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { eventually } from '@testing/customerApp'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpProfile } from '@testing/profile/setUpProfile'
import { usePasswordChangePage } from './usePasswordChangePage'

test('a first password whose answer was lost counts as set when the customer has one', async () => {
  const { backend } = await setUpProfile((backend) => backend.patchCustomerData({ passwordNotSet: true }))
  const page = mountKeptAlive(usePasswordChangePage).result
  await eventually(() => expect(page.status.value).toBe('ready'))

  backend.addFault({ operation: 'doInitPassword', drop: 'after', times: 1 })
  const formData = { newPassword: 'password1', confirmPassword: 'password1' }
  await page.onSubmit({ formData, errors: null, customErrors: null, field: '' })

  await eventually(() => expect(useDialogsStore().currentDialog?.dialog.dataTestId).toBe('profile-update-password'))
  expect(useCustomerDataStore().passwordNotSet).toBe(false)
  expect(backend.inputsOf('doInitPassword')).toHaveLength(1)
})
