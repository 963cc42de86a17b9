/*
 * Checks that the choice of a level notification follows the page. Two unread ones wait, the later
 * of them barred from the home page, and moving to another page must bring it up without a new
 * request.
 */
import { expect, test } from 'vitest'
import { FrontNotificationType } from '@/api/enums/notifications'
import { useFrontNotificationsStore } from '@/notifications/front/useFrontNotificationsStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { logIn } from '@testing/customerApp'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { setUpApp } from '@testing/setUpApp'
import { useMockedTheme } from '@testing/useMockedTheme'
import { usePathToVipNotification } from './usePathToVipNotification'

test('a page that must not show the newest level shows the one before it', async () => {
  const { app, backend } = await setUpApp()
  useMockedTheme()
  const router = await setUpRouter(app)
  await logIn()
  const type = FrontNotificationType.LOYALTY_PROGRAM_CUSTOMER_NOTIFICATION
  // Neither has a stack id, so neither pushes the other out; only the restriction decides between
  // them.
  backend.notify({ type, payload: { levelName: 'Ember' } })
  backend.notify({ type, payload: { levelName: 'Lantern' }, restrictedRoutes: [RouteName.HOME] })
  // The store must hold both before the composable mounts, as the first expectation reads its
  // result at once.
  await useFrontNotificationsStore().getUnreadNotifications()

  const { shown } = mountKeptAlive(usePathToVipNotification).result
  expect(shown.value?.payload?.levelName).toBe('Ember')
  // The not-found page is not among the restricted routes, so the newer notification becomes the
  // first that may show.
  await router.push({ name: RouteName.ERROR_NOT_FOUND_404 })
  expect(shown.value?.payload?.levelName).toBe('Lantern')
})
