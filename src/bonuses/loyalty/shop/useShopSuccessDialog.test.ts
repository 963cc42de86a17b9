/*
 * Buys the free-spins offer while the first answer to doRegisterCustomerOrder is dropped, confirms
 * the success dialog through the dialogs store, and waits until the router stands on the page of
 * the slot game. Home, lobby and game are registered as blank pages because "Play" goes by way of
 * home to the game, with the lobby as its fallback.
 */
import { expect, test } from 'vitest'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import { SHOP_OFFERS } from '@backend/bonuses/loyalty/shop'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpPayments } from '@testing/payments/setUpPayments'
import { blankPage } from '@testing/routing/setUpRouter'
import { settled } from '@testing/settled'
import { useBonusLoyaltyShopDetailsRoutePage } from './useBonusLoyaltyShopDetailsRoutePage'

test('"Play" after free spins whose order was found later opens their game', async () => {
  const { backend, router } = await setUpPayments()
  router.addRoute({ name: RouteName.HOME, path: '/home', component: blankPage })
  router.addRoute({ name: CasinoRouteName.CASINO_LOBBY, path: '/casino', component: blankPage })
  router.addRoute({ name: CasinoRouteName.CASINO_GAME, path: '/casino/:groupUrl/play/:gameUrl', component: blankPage })
  const { result: page } = mountKeptAlive(() =>
    useBonusLoyaltyShopDetailsRoutePage(() => `${SHOP_OFFERS.freeSpins.id}`),
  )
  await eventually(() => expect(page.isLoading.value).toBe(false))
  await settled()
  backend.addFault({ operation: 'doRegisterCustomerOrder', drop: 'after', times: 1 })
  await page.buy()

  const dialogs = useDialogsStore()
  // Runs the confirm handler straight from the store, so the dialog itself need not be rendered.
  dialogs.callAction(dialogs.currentDialog?.dialog.id ?? '', DialogAction.CONFIRM)
  // The route name alone would also match another game; the parameter pins it to the slot.
  const place = () => [router.getName(), router.getParam('gameUrl')]
  await eventually(() => expect(place()).toEqual([CasinoRouteName.CASINO_GAME, GAMES.slot.url]))
})
