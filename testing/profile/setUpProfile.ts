/*
 * Prepares the application for profile tests: a server session, boot data, a theme, the customer's
 * data and a router, in that order.
 */
import { vi } from 'vitest'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import type { Backend } from '@backend/startBackend'
import { feedBootAnswers } from '../feedBootAnswers'
import { blankPage, setUpRouter } from '../routing/setUpRouter'
import { setUpApp } from '../setUpApp'
import { useMockedTheme } from '../useMockedTheme'

const PAGES = {
  [RouteName.CUSTOMER_VERIFICATION]: '/verify/:type?',
  [RouteName.VERIFY_EMAIL]: '/verify-email/:token',
  [RouteName.PASSWORD_CHANGE]: '/password-change',
  [RouteName.VIP]: '/vip',
}

/** The demo customer is loaded, and the pages that the profile leads to are blank. */
export async function setUpProfile(prepare?: (backend: Backend) => void) {
  vi.stubGlobal('dataLayer', [])
  const { app, backend } = await setUpApp({ session: true })
  // Changes to the back end have to come before the boot answers are fed, or the application would
  // start without them.
  prepare?.(backend)
  await feedBootAnswers()
  useMockedTheme()
  // The session exists only on the server so far; this brings the customer into the store.
  await useUserStore().loadUserData()
  const router = await setUpRouter(app, (router) => {
    for (const [name, path] of Object.entries(PAGES)) router.addDefaultRoute({ name, path, component: blankPage })
  })
  return { backend, router }
}
