/*
 * Runs initSmartico against a test app and looks at its two effects, the script element in the
 * page and the user id global. One test walks through a whole life: waiting, login, logout, a
 * second customer, and the switch-off.
 */
import { expect, onTestFinished, test } from 'vitest'
import { nextTick } from 'vue'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { DEMO_CUSTOMER, SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { logIn, logOut } from '@testing/customerApp'
import { setUpApp } from '@testing/setUpApp'
import { initSmartico, SMARTICO_SCRIPT_NAME } from './initSmartico'

const countScripts = () => document.querySelectorAll(`script[n=${SMARTICO_SCRIPT_NAME}]`).length

async function setWidget(isEnabled: boolean, script: string) {
  useSiteConfigStore().handleSiteConfigSettings({ widgets: { smarticoWidget: { isEnabled, script } } })
  await nextTick()
}

test('the script waits for the login and comes once; the identity follows each customer, and goes even when switched off', async () => {
  await setUpApp()
  onTestFinished(() => document.querySelector(`script[n=${SMARTICO_SCRIPT_NAME}]`)?.remove())
  // Only the flag is set, without a customer record, which puts inject into its waiting branch.
  useAuthStore().setLoggedIn(true)
  await setWidget(true, '')
  initSmartico()
  await setWidget(true, '0')
  expect(countScripts()).toBe(0)

  await logIn()
  expect(countScripts()).toBe(1)
  expect(globalThis._smartico_user_id).toBe(DEMO_CUSTOMER.login)
  await logOut()
  expect(globalThis._smartico_user_id).toBeNull()

  await logIn(SECOND_CUSTOMER)
  expect(globalThis._smartico_user_id).toBe(SECOND_CUSTOMER.login)
  // With the widget off, sync returns before it touches the globals, so the null expected below
  // has to come from the logout hook.
  await setWidget(false, '1')
  await logOut()
  expect(globalThis._smartico_user_id).toBeNull()
  expect(countScripts()).toBe(1)
})
