/*
 * Checks what other tests take for granted in `setUpApp`: that cookies travel with requests and
 * sockets, and that nothing leaks from one test into the next.
 */
import { expect, test } from 'vitest'
import { useCoreApi } from '@/api/connection/useCoreApi'
import { LoginType } from '@/api/enums/auth'
import { doLogin } from '@/api/operations/auth/login'
import { getBalance } from '@/api/operations/finance/balance'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { DEMO_CUSTOMER, SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { setUpApp } from './setUpApp'

test("a login's cookie reaches later requests and sockets", async () => {
  const { backend, graphqlClient } = await setUpApp()
  // Without a session the balance is refused, so the later success must come from the login.
  await expect(getBalance(graphqlClient)).rejects.toThrow()

  const { email: username, password } = DEMO_CUSTOMER
  await doLogin(graphqlClient, { options: { username, password, loginType: LoginType.EMAIL } })
  expect(await getBalance(graphqlClient)).toMatchObject({ balance: 1000, currency: 'USD' })

  // Replacing only "http" also turns "https" into "wss".
  const socket = new WebSocket(`${backend.origin.replace('http', 'ws')}/subscriptions`)
  await new Promise((resolve) => socket.addEventListener('open', resolve))
  expect(backend.sockets()).toMatchObject([{ customerLogin: DEMO_CUSTOMER.login }])
})

// Both runs are identical; the second would fail if anything from the first survived.
test.each([1, 2])('run %i begins with empty storage and stores, and its own back end', async () => {
  const { backend, graphqlClient } = await setUpApp({ session: SECOND_CUSTOMER.email })
  const siteConfig = useSiteConfigStore()
  expect([localStorage.length, siteConfig.isLoaded]).toEqual([0, false])
  expect(await getBalance(graphqlClient)).toMatchObject({ balance: SECOND_CUSTOMER.balance })
  expect(await useCoreApi().syncServerTime()).toBeGreaterThan(0)

  await siteConfig.updateSiteConfigSettings()
  expect(siteConfig.webSockets?.isEnabled).toBe(true)
  // Left on purpose, together with the changed balance below, for the second run to trip over.
  localStorage.setItem('left', 'behind')
  backend.setBalance(1, SECOND_CUSTOMER.email)
})
