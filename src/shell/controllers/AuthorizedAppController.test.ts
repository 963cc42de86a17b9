/*
 * Mounts the customer's controller in a test application and checks how its first batch of
 * requests ends: at start or later, with the customer's data loaded or not, and with one request
 * failing.
 */
import { enableAutoUnmount, mount } from '@vue/test-utils'
import { afterEach, expect, test } from 'vitest'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { useNativeBiometricAuthStore } from '@/stores/native/useNativeBiometricAuthStore'
import { GUEST_STORAGE_KEYS } from '@/stores/storage/customerKeys'
import { useUserStore } from '@/stores/user/useUserStore'
import AuthorizedAppController from './AuthorizedAppController.vue'

enableAutoUnmount(afterEach)

test.each([
  { isAppInit: true, hasData: false, fails: false },
  { isAppInit: true, hasData: true, fails: false },
  { isAppInit: false, hasData: false, fails: false },
  { isAppInit: false, hasData: true, fails: false },
  { isAppInit: false, hasData: true, fails: true },
])(
  'the first batch (at start: $isAppInit, with data: $hasData, failing: $fails) ends loaded, with the offer handled',
  async (given) => {
    const { isAppInit, hasData, fails } = given
    const { app, backend } = await setUpApp({ session: true })
    await feedBootAnswers()
    await setUpRouter(app)
    // Stands for a login, which has loaded the data itself. The controller must then skip its own
    // request, so `getUserData` is counted once in every case.
    if (hasData) await useUserStore().loadUserData()
    // Added after the load above, so that the fault meets the controller's requests and not the
    // preparation.
    if (fails) backend.addFault({ operation: 'getBalance', error: { errorCode: 'UNEXPECTED' } })
    // Filled before the mount, because the controller removes these keys during its setup.
    for (const key of GUEST_STORAGE_KEYS) localStorage.setItem(key, '{}')

    const controller = mount(AuthorizedAppController, { props: { isAppInit } })
    // "loaded" follows a failure too, and "load-error" comes before it, so the checks below need
    // no further wait.
    await eventually(() => expect(controller.emitted('loaded')).toHaveLength(1))

    expect('load-error' in controller.emitted()).toBe(fails)
    expect(GUEST_STORAGE_KEYS.filter((key) => localStorage.getItem(key))).toEqual([])
    expect(backend.inputsOf('getUserData')).toHaveLength(1)
    expect(useNativeBiometricAuthStore().isBiometricAuthOfferHandled).toBe(true)
  },
)
