import { registerAuthHooks } from '@/auth/authHooks'
import { isInFrame } from '@/kernel/device/embedding'
import { AppModule, type AppModuleContext } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useDepositsPrefetchSkip } from './core/depositsPrefetchSkip'

export class PaymentsModule extends AppModule {
  override install(context: AppModuleContext): void {
    super.install(context)
    registerAuthHooks({ skipDepositsPrefetch: () => void (useDepositsPrefetchSkip().value = true) })
  }

  addRoutes(router: AppRouter): void {
    addResultRoutes(router)
  }
}

/** Where providers send the customer back to. A path that ends in "2" is for a payment in a window of its own. */
function addResultRoutes(router: AppRouter): void {
  const topBar = () => import('./results/PaymentsCommonTopBarRouteComponent.vue')
  const ok = () => import('./results/PaymentsDepositsokRoutePage.vue')
  const process = () => import('./results/PaymentsDepositsProcessRoutePage.vue')
  const fail = () => import('./results/PaymentsDepositsfailRoutePage.vue')
  const withdrawalOk = () => import('./results/PaymentsWithdrawalsokRoutePage.vue')
  const props = { closeWindow: true }

  const inProcess = { name: RouteName.DEPOSITSPROCESS, path: '/depositprocess', component: process }
  if (isInFrame()) router.addBlankRoute(inProcess)
  else router.addModalRoute({ ...inProcess, topBar })

  router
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
