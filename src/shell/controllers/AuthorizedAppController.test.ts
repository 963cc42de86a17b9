import { enableAutoUnmount, mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { setUpRouter } from '@testing/setUpRouter'
import { useNativeBiometricAuthStore } from '@/stores/native/useNativeBiometricAuthStore'
import AuthorizedAppController from './AuthorizedAppController.vue'

enableAutoUnmount(afterEach)

test.each([
  { isAppInit: true, fails: false },
  { isAppInit: false, fails: false },
  { isAppInit: false, fails: true },
])('the first batch (at start: $isAppInit, failing: $fails) ends loaded, with the offer handled', async (given) => {
  const { isAppInit, fails } = given
  const { app, backend } = await setUpApp({ session: true })
  await feedBootAnswers()
  await setUpRouter(app)
  if (fails) backend.addFault({ operation: 'getBalance', error: { errorCode: 'UNEXPECTED' } })

  const controller = mount(AuthorizedAppController, { props: { isAppInit } })
  await vi.waitFor(() => expect(controller.emitted('loaded')).toHaveLength(1), 20_000)

  expect('load-error' in controller.emitted()).toBe(fails)
  expect(backend.inputsOf('getUserData')).toHaveLength(Number(isAppInit))
  expect(useNativeBiometricAuthStore().isBiometricAuthOfferHandled).toBe(true)
})
