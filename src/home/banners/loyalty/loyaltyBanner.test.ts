/*
 * Takes one session through the three widget states: guest before the login, progress after the
 * status is fetched, then zero. The widget is created once and read again after each step, so the
 * test also proves that it follows the store.
 */
import { expect, test } from 'vitest'
import { useCasinoLoyaltyStore } from '@/casino/lobby/loyalty/useCasinoLoyaltyStore'
import { setUpCasino } from '@testing/casino/setUpCasino'
import { logIn } from '@testing/customerApp'
import { useCasinoLoyaltyProgramLevelBanner } from './useCasinoLoyaltyProgramLevelBanner'
import { useTopBannersLoyaltyWidget } from './useTopBannersLoyaltyWidget'

test('the widget tells a guest, a customer without points and one under way apart', async () => {
  await setUpCasino()
  const store = useCasinoLoyaltyStore()
  const { loyaltyWidget } = useTopBannersLoyaltyWidget()
  expect(loyaltyWidget.value.state).toBe('guest')
  expect(useCasinoLoyaltyProgramLevelBanner().bannerProps.value.url).toBe('/login')

  await logIn()
  await store.fetchCasinoLoyaltyStatus()
  expect(loyaltyWidget.value).toMatchObject({ levelName: 'Ember', currentPoints: '250', requiredPoints: '500' })
  // Zero is the border case, since the widget asks for more than 0 points before it shows
  // progress.
  store.currentPoints = 0
  expect(loyaltyWidget.value.state).toBe('zero')
})
