/*
 * Adds the payment pages to the router: the deposit pages, the withdrawal pages, and the result
 * pages that end a payment. Each page, top bar and prefetcher is handed over as a function around
 * a dynamic import, so its code is requested when that function is called and not when this module
 * loads. Installing the module also registers an auth hook, which speaks to the payments code only
 * through a shared flag.
 */
import { PaymentType } from '@/api/enums/payments'
import { AppModule, type AppModuleContext } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { registerAuthHooks } from '@/stores/auth/authHooks'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useDepositsPrefetchSkip } from './core/depositsPrefetchSkip'
import { PaymentsPage } from './PaymentsPage'

export class PaymentsModule extends AppModule {
  override install(context: AppModuleContext): void {
    super.install(context)
    // The flag is looked up when the hook runs, not at install. The void drops the assigned true,
    // so the hook returns nothing.
    registerAuthHooks({ skipDepositsPrefetch: () => void (useDepositsPrefetchSkip().value = true) })
  }

  addRoutes(router: AppRouter): void {
    addDepositRoutes(router)
    addWithdrawalRoutes(router)
    addResultRoutes(router)
  }
}

/**
 * One bar serves the deposit and withdrawal pages alike. It learns from topBarProps which page it
 * stands on, so a new route must pass them too.
 */
const paymentsTopBar = () => import('./top-bar/PaymentsTopBarRouteComponent.vue')

/**
 * Two addresses share one list page: /topup differs from /deposits in its route name, in giving
 * the bar no payment type, and in having no prefetch.
 */
function addDepositRoutes(router: AppRouter): void {
  const methods = () => import('./deposits/methods/PaymentsDepositsRoutePage.vue')
  router
    .addProfileRoute({
      name: RouteName.DEPOSITS,
      path: '/deposits',
      component: methods,
      prefetch: () => import('./deposits/methods/PaymentsDepositsRoutePagePrefetch'),
      topBar: paymentsTopBar,
      topBarProps: { page: PaymentsPage.MOBILE_DEPOSITS, paymentType: PaymentType.DEPOSIT },
    })
    .addProfileRoute({
      name: RouteName.DEPOSITS_OVERVIEW,
      path: '/topup',
      component: methods,
      topBar: paymentsTopBar,
      topBarProps: { page: PaymentsPage.MOBILE_DEPOSITS },
    })
    .addProfileRoute({
      name: RouteName.DEPOSITS_DETAILS,
      path: '/deposits/:name',
      // The last part of the path is a parameter: /deposits/depcard opens this page with "depcard"
      // as its name.
      component: () => import('./deposits/details/PaymentsDepositsDetailsRoutePage.vue'),
      prefetch: () => import('./deposits/details/PaymentsDepositsDetailsPrefetch'),
      topBar: paymentsTopBar,
      topBarProps: { page: PaymentsPage.DEPOSIT_DETAILS, paymentType: PaymentType.DEPOSIT },
    })
}

/**
 * Follows the deposit routes, with a list and a page for each name, but here only the details page
 * has a prefetch.
 */
function addWithdrawalRoutes(router: AppRouter): void {
  router
    .addProfileRoute({
      name: RouteName.WITHDRAWALS,
      path: '/withdrawals',
      component: () => import('./withdrawals/methods/PaymentsWithdrawalsRoutePage.vue'),
      topBar: paymentsTopBar,
      topBarProps: { page: PaymentsPage.MOBILE_WITHDRAWALS, paymentType: PaymentType.WITHDRAWAL },
    })
    .addProfileRoute({
      name: RouteName.WITHDRAWALS_DETAILS,
      path: '/withdrawals/:name',
      component: () => import('./withdrawals/details/PaymentsWithdrawalsDetailsRoutePage.vue'),
      prefetch: () => import('./withdrawals/details/PaymentsWithdrawalsDetailsPrefetch'),
      topBar: paymentsTopBar,
      topBarProps: { page: PaymentsPage.WITHDRAWAL_DETAILS, paymentType: PaymentType.WITHDRAWAL },
    })
}

/** Where providers send the customer back to. A path that ends in "2" is for a payment in a window of its own. */
function addResultRoutes(router: AppRouter): void {
  // Each page below is used by two routes, so what differs between a payment in the same window
  // and one in its own must come from the route's topBar or props, not from the component.
  const topBar = () => import('./results/PaymentsCommonTopBarRouteComponent.vue')
  const ok = () => import('./results/PaymentsDepositsokRoutePage.vue')
  const process = () => import('./results/PaymentsDepositsProcessRoutePage.vue')
  const fail = () => import('./results/PaymentsDepositsfailRoutePage.vue')
  const withdrawalOk = () => import('./results/PaymentsWithdrawalsokRoutePage.vue')
  // Given to the routes that end in "2", which have no top bar.
  const props = { closeWindow: true }

  // A deposit can come back as in process, done or failed, while a withdrawal has a page for
  // success only.
  router
    .addModalRoute({ name: RouteName.DEPOSITSPROCESS, path: '/depositprocess', component: process, topBar })
    .addModalRoute({ name: RouteName.DEPOSITSPROCESS2, path: '/depositprocess2', component: process, props })
    .addModalRoute({ name: RouteName.DEPOSITSOK, path: '/depositok', component: ok, topBar })
    .addModalRoute({ name: RouteName.DEPOSITSOK2, path: '/depositok2', component: ok, props })
    .addModalRoute({ name: RouteName.DEPOSITSFAIL, path: '/depositfail', component: fail, topBar })
    .addModalRoute({ name: RouteName.DEPOSITSFAIL2, path: '/depositfail2', component: fail, props })
    .addModalRoute({
      name: RouteName.WITHDRAWALOK,
      path: '/withdrawalok',
      title: translatedTitle('TOVU_WITHDRAWAL_FROM_ACCOUNT_OK'),
      component: withdrawalOk,
      topBar,
    })
    .addModalRoute({ name: RouteName.WITHDRAWALOK2, path: '/withdrawalok2', component: withdrawalOk, props })
}
