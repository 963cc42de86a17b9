/*
 * Runs the composable of the password page against a test backend, with the real stores and router
 * around it. Each test waits for `status` to become `ready`, since the form has neither its schema
 * nor the customer before that, then calls `onSubmit` directly with the output a form would give.
 * What counts is read from the dialogs, the customer store, the router and the analytics entries.
 */
import { expect, test, vi } from 'vitest'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpProfile } from '@testing/profile/setUpProfile'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { usePasswordChangePage } from './usePasswordChangePage'

test('a first password whose answer was lost counts as set when the customer has one', async () => {
  const { backend } = await setUpProfile((backend) => backend.patchCustomerData({ passwordNotSet: true }))
  const page = mountKeptAlive(usePasswordChangePage).result
  await eventually(() => expect(page.status.value).toBe('ready'))

  // The backend takes the password but its answer is dropped, once, so the page has to learn the
  // outcome from the customer data.
  backend.addFault({ operation: 'doInitPassword', drop: 'after', times: 1 })
  const formData = { newPassword: 'password1', confirmPassword: 'password1' }
  await page.onSubmit({ formData, errors: null, customErrors: null, field: '' })

  await eventually(() => expect(useDialogsStore().currentDialog?.dialog.dataTestId).toBe('profile-update-password'))
  expect(useCustomerDataStore().passwordNotSet).toBe(false)
  // One request shows that the doubt was settled by reading, not by sending the password again.
  expect(backend.inputsOf('doInitPassword')).toHaveLength(1)
})

test.each([
  { why: 'its button', isLoggedOut: false, steps: 1 },
  { why: 'a logout, which leaves the page by itself', isLoggedOut: true, steps: 0 },
])('a success that is closed by $why goes $steps steps back', async ({ isLoggedOut, steps }) => {
  const { router } = await setUpProfile()
  await router.push({ name: RouteName.PASSWORD_CHANGE })
  const back = vi.spyOn(router, 'back')
  const page = mountKeptAlive(usePasswordChangePage).result
  await eventually(() => expect(page.status.value).toBe('ready'))
  const formData = { oldPassword: DEMO_CUSTOMER.password, newPassword: 'password1' }
  await page.onSubmit({ formData, errors: null, customErrors: null, field: '' })

  const dialogs = useDialogsStore()
  const id = dialogs.currentDialog?.dialog.id ?? ''
  if (isLoggedOut) await useUserStore().logout()
  if (isLoggedOut) dialogs.closeDialog(id)
  else dialogs.callAction(id, DialogAction.MODAL_CLOSE)
  // This entry is pushed after `thankAndLeave` has settled. Counting the steps any earlier could
  // let the case with 0 steps pass too soon.
  await eventually(() => expect(dataLayerEntries('actionButton')).toHaveLength(1))
  expect(back).toHaveBeenCalledTimes(steps)
})
