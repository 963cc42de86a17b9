import { noop } from '@/kernel/values/functions'
import { AppModule, type AppModuleContext } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useLootboxesBusSubscriptions } from './announcedLootbox'

const component = () => import('./page/LootboxesRoutePage.vue')
const topBar = () => import('./page/LootboxesTopBarRouteComponent.vue')
const prefetch = () => import('./page/LootboxesRoutePagePrefetch')

/** The boxes that are bought with points. */
export class LootboxesModule extends AppModule {
  override install(context: AppModuleContext): void {
    super.install(context)
    useLootboxesBusSubscriptions()

    // Fetched before the purchase: a download that fails after it would keep the customer from a box that is paid for.
    context.router.afterEach(({ name }) => {
      if (name !== RouteName.SHOP_ITEM_DETAILS || !useSiteConfigStore().lootboxesEnabled) return
      Promise.all([component(), topBar(), prefetch()]).catch(noop)
    })
  }

  addRoutes(router: AppRouter): void {
    router.addProfileRoute({
      name: RouteName.LOOTBOXES,
      path: '/lootboxes/:orderId',
      title: translatedTitle('TOVU_LOOTBOX_ROUTE_TITLE'),
      topBar,
      component,
      prefetch,
      props: true,
    })
  }
}
