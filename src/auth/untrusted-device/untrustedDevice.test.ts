/*
 * Runs the untrusted-device link page and its password form against a simulated backend, with
 * faults injected into single operations. The tests pin down how a failed request is told to the
 * customer: a refusal, a server that could not answer and an answer lost on the way each end
 * differently.
 */
import { expect, test, vi } from 'vitest'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { setUpApp } from '@testing/setUpApp'
import { useUntrustedDeviceRecoverForm } from './useUntrustedDeviceRecoverForm'
import { UntrustedSteps, useUntrustedDeviceRouteComponent } from './useUntrustedDeviceRouteComponent'

async function setUp(session?: true) {
  const { app, backend } = await setUpApp({ session })
  const router = await setUpRouter(app)
  // The hash is stubbed into the router, so the page finds a mailed link without any navigation.
  vi.spyOn(router, 'getParam').mockReturnValue(backend.mailedLinks().untrustedDeviceHash)
  const open = () => mountKeptAlive(useUntrustedDeviceRouteComponent).result
  return { backend, open }
}

test.each([
  { errorCode: 'INVALID_HASH', step: UntrustedSteps.DECLINED },
  { errorCode: 'TECH', step: UntrustedSteps.FAILED },
])('a link answered with $errorCode leads to $step', async ({ errorCode, step }) => {
  // INVALID_HASH is a real answer about the link, while TECH counts as an answer that never came,
  // so only the second ends in FAILED.
  const { backend, open } = await setUp()
  backend.addFault({ operation: 'doMarkDeviceUntrusted', error: { errorCode } })
  const page = open()
  await eventually(() => expect(page.step.value).toBe(step))
})

test('a device that was marked counts as marked, also when the logout after it fails', async () => {
  collectUnhandledFailures()
  const { backend, open } = await setUp(true)
  useIsLoggedIn().isLoggedIn.value = true
  // Only the logout is made to fail; the marking succeeds, so the page must still reach RECOVER
  // and the customer must count as logged out.
  backend.addFault({ operation: 'logout', error: { errorCode: 'TECH' } })
  const page = open()
  await eventually(() => expect(page.step.value).toBe(UntrustedSteps.RECOVER))
  expect(useIsLoggedIn().isLoggedIn.value).toBe(false)
})

test('a new password whose answer was lost is sent once, and is not called refused', async () => {
  const { backend } = await setUp()
  const hash = backend.mailedLinks().untrustedDeviceHash
  // The fault applies once, so a repeated request would get through and show up as a second entry
  // in the recorded inputs.
  backend.addFault({ operation: 'doMarkDeviceUntrusted', drop: 'after', times: 1 })
  const { result } = mountKeptAlive(() => useUntrustedDeviceRecoverForm({ hashId: hash }, () => {}))
  await result.onSubmit({ formData: { password: 'Fresh-pass2' }, errors: null, customErrors: null, field: '' })
  expect(backend.inputsOf('doMarkDeviceUntrusted')).toEqual([{ hash, password: 'Fresh-pass2' }])
  expect(useDialogsStore().currentDialog?.dialog.id).toBe('outcome-unknown')
})
