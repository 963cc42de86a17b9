/*
 * Tests the form that sets a missing email address against a simulated backend. Both tests start
 * with a customer without an address, wait for the form to be ready, and then disturb the save:
 * one loses its answer, the other holds it back while the customer leaves.
 */
import { expect, test } from 'vitest'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpProfile } from '@testing/profile/setUpProfile'
import { addSlowPage } from '@testing/routing/addSlowPage'
import { blankPage } from '@testing/routing/setUpRouter'
import { settled } from '@testing/settled'
import { useSetEmailForm } from './useSetEmailForm'

test('an address that was saved although its answer was lost is no refusal', async () => {
  const { backend } = await setUpProfile((backend) => backend.patchCustomerData({ email: '', isEmailConfirmed: false }))
  const form = mountKeptAlive(useSetEmailForm).result
  await eventually(() => expect(form.status.value).toBe('ready'))

  // The fault drops the answer after the server has done the work, so the form can learn of the
  // success only by reading the customer's data again.
  backend.addFault({ operation: 'updateCustomerProfileFields', drop: 'after', times: 1 })
  const EMAIL = 'new@example.org'
  await form.onSubmit({ formData: { EMAIL }, errors: null, customErrors: null, field: '' })
  expect([useCustomerDataStore().email, form.customErrors.value]).toEqual([EMAIL, {}])
  expect(useUserStore().confirmationLinkWasSent).toBe(true)
})

test('a saved address does not call back a customer who is on the way to a page that is still loading', async () => {
  const { backend, router } = await setUpProfile((backend) =>
    backend.patchCustomerData({ email: '', isEmailConfirmed: false }),
  )
  // The slow page stays unfinished until arrive() is called, which keeps the navigation open while
  // the save completes.
  const arrive = addSlowPage(router)
  router.addDefaultRoute({ name: RouteName.VERIFY_EMAIL_STATUS_PAGE, path: '/status', component: blankPage })
  const form = mountKeptAlive(useSetEmailForm).result
  await eventually(() => expect(form.status.value).toBe('ready'))

  backend.addFault({ operation: 'updateCustomerProfileFields', hold: true })
  const submit = form.onSubmit({ formData: { EMAIL: 'new@example.org' }, errors: null, customErrors: null, field: '' })
  // The save must have reached the backend before the customer leaves, or the test would not cover
  // a departure during a running request.
  await eventually(() => expect(backend.heldCount()).toBe(1))
  const leaving = router.push('/slow')
  backend.release()
  await eventually(() => expect(useCustomerDataStore().email).toBe('new@example.org'))
  // This gives the form time to make a wrong redirect while the slow page is still loading.
  // Calling arrive() sooner could hide it.
  await settled()
  arrive()
  await Promise.all([submit, leaving])
  expect(router.getName()).toBe('slow')
})
