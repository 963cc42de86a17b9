/*
 * Prepares the application for promotion tests and returns the back end, the router and the
 * promotions store. The boot answers are fed before the events bus starts and the router is built.
 */
import { vi } from 'vitest'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { usePromotionsStore } from '@/promotions/store/usePromotionsStore'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { type AppSetUp, setUpApp } from '@testing/setUpApp'

const PATHS = {
  [RouteName.PROMOTIONS]: '/promo/:categoryId?',
  [RouteName.PROMOTION_DETAILS]: '/promo/:categoryId/:actionUrl',
  [RouteName.CMS_PROMO_TERMS]: '/promoterms/:cmsKey',
  [RouteName.DEPOSITS]: '/deposits',
  [RouteName.DEPOSITS_DETAILS]: '/deposits/:name',
  [CasinoRouteName.CASINO_LOBBY]: '/casino',
}

/** The demo customer, unless told otherwise, with blank pages wherever a promotion leads. */
export async function setUpPromotions(setUp: AppSetUp = { session: true }) {
  vi.stubGlobal('dataLayer', [])
  // The default applies only when no argument is given: passing `{}` starts without a session, as
  // a guest.
  const { app, backend } = await setUpApp(setUp)
  await feedBootAnswers()
  useEventsBus().initialize()
  const router = await setUpRouter(app, (routes) => {
    for (const [name, path] of Object.entries(PATHS)) routes.addDefaultRoute({ name, path, component: blankPage })
  })
  // Taken after `setUpApp`, which makes the test's own Pinia the active one.
  return { backend, router, store: usePromotionsStore() }
}
