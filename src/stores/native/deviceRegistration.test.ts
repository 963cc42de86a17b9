/*
 * Covers both halves of device registration: announcing one that an earlier run put off, and
 * sending the phone's own id to the server.
 */
import { expect, test, vi } from 'vitest'
import { useAppEmitter } from '@/kernel/bus/useAppEmitter'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { getDeferredDeviceIDStorage } from '@/stores/storage/Storage'
import { useUserStore } from '@/stores/user/useUserStore'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { setUpApp } from '@testing/setUpApp'
import { DEFERRED_DEVICE_EVENT, onAppMounted, runDeviceIdRoutine } from './deviceRegistration'

test('a registration that was put off is announced once, when the customer is known', async () => {
  await setUpApp({ session: true })
  await getDeferredDeviceIDStorage(DEMO_CUSTOMER.login).set(true)
  const onSignal = vi.fn()
  useAppEmitter().on(DEFERRED_DEVICE_EVENT, onSignal)

  // Not awaited yet, because it waits for the customer's login name, which the lines below bring
  // in. Awaiting it here would hang the test.
  const firstRun = onAppMounted()
  useAuthStore().setLoggedIn(true)
  await useUserStore().loadUserData()
  await firstRun
  // The first run cleared the stored flag before it emitted, so this one finds nothing to
  // announce.
  await onAppMounted()
  expect(onSignal).toHaveBeenCalledOnce()
})

test('the phone is registered by its own id', async () => {
  const { backend } = await setUpApp({ session: true, plugins: { uniqueDeviceId: { get: async () => 'phone-1' } } })
  await runDeviceIdRoutine()
  expect(backend.inputsOf('doAddLoginDevice')).toMatchObject([{ fingerprint: 'phone-1' }])
})
