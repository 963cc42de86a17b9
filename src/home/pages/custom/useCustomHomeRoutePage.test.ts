/*
 * Checks that the custom home hands over to the bet type's page only while it is the page on show.
 */
import { expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { useCustomerBetTypeStore } from '@/stores/customer/useCustomerBetTypeStore'
import { CustomerBetType } from '@/vocabulary/customerBetType'
import { CasinoRouteName } from '@/vocabulary/routes/routeNames'
import { setUpCasino } from '@testing/casino/setUpCasino'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { useCustomHomeRoutePage } from './useCustomHomeRoutePage'

test('a bet type that becomes known replaces the home only while it shows; without the line, by the casino', async () => {
  const { router } = await setUpCasino()
  const replace = vi.spyOn(router, 'replace')
  const page = mountKeptAlive(useCustomHomeRoutePage)

  await page.park()
  // Set while the page is parked, so this change must not navigate.
  useCustomerBetTypeStore().setBetType(CustomerBetType.SPORT)
  await nextTick()
  expect(replace).not.toHaveBeenCalled()

  await page.show()
  // Showing the page runs the watch. The type is SPORT, but without the top events route
  // getBetTypeLocation falls back to the casino lobby.
  await eventually(() => expect(router.getName()).toBe(CasinoRouteName.CASINO_LOBBY))
})
