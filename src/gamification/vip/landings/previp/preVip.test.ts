/*
 * Checks when PreVipPagePrefetch lets a visitor in, which it answers with undefined, and when it
 * sends them to the 404 route. Each test starts with a session whose customer record is still to
 * be loaded, so logged-in entries go through the waiting path. The spied logger shows which
 * failures were noted.
 */
import { expect, test, vi } from 'vitest'
import { logger } from '@/kernel/logging/logger'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import PreVipPagePrefetch from './PreVipPagePrefetch'

const NOT_FOUND = { name: RouteName.ERROR_NOT_FOUND_404 }

/** A session whose customer record has not come yet. */
async function setUp(isPrevip: boolean) {
  const { backend } = await setUpApp({ session: true })
  backend.patchCustomerData({ isPrevip })
  // Silences the logger and records its calls, so that tests can check for entries as well as for
  // their absence.
  const logged = vi.spyOn(logger, 'error').mockImplementation(() => undefined)
  return { backend, logged, enter: () => new PreVipPagePrefetch().prefetch() }
}

test.each([
  { isLoggedIn: false, isPrevip: true, answer: NOT_FOUND },
  { isLoggedIn: true, isPrevip: false, answer: NOT_FOUND },
  { isLoggedIn: true, isPrevip: true, answer: undefined },
])('logged in: $isLoggedIn, chosen: $isPrevip', async ({ isLoggedIn, isPrevip, answer }) => {
  const { enter, logged } = await setUp(isPrevip)
  useAuthStore().setLoggedIn(isLoggedIn)
  expect(await enter()).toEqual(answer)
  // Being turned away is an ordinary answer, not an error.
  expect(logged).not.toHaveBeenCalled()
})

test('a failed load is outlasted when another brings the record', async () => {
  const { backend, logged, enter } = await setUp(true)
  useAuthStore().setLoggedIn(true)
  // Fails a single request, so the prefetch's own load is lost while the one started below can
  // succeed. The prefetch waits for the record itself, not for its own request.
  backend.addFault({ operation: 'getUserData', times: 1, error: { errorCode: 'BUSY' } })
  const entering = enter()
  await eventually(() =>
    expect(logged).toHaveBeenCalledWith('PreVipPagePrefetch: failed to load user data', expect.anything()),
  )
  await useUserStore().loadCustomerData(true)
  expect(await entering).toBeUndefined()
})

test('a record that does not come in time ends on the 404 page, with one entry in the log', async () => {
  const { backend, logged, enter } = await setUp(true)
  useAuthStore().setLoggedIn(true)
  // The held request neither answers nor fails, which leaves the timeout as the only thing to log.
  backend.addFault({ operation: 'getUserData', hold: true })
  // Faked only after the setup, and only these two functions, so the wait's limit passes without
  // real time.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  const entering = enter()
  await vi.advanceTimersByTimeAsync(10_000)
  expect(await entering).toEqual(NOT_FOUND)
  expect(logged.mock.calls.map(([message]) => message)).toEqual(['PreVipPagePrefetch: customer data wait timed out'])
})
