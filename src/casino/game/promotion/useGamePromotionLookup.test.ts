/*
 * Checks that a look-up which finds no promotion clears the address held in the promotions store.
 */
import { expect, test } from 'vitest'
import { usePromotionsStore } from '@/promotions/store/usePromotionsStore'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import { setUpGamePage } from '@testing/casino/setUpGamePage'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { useGamePromotionLookup } from './useGamePromotionLookup'

test('a game without a promotion closes the one that was open', async () => {
  await setUpGamePage(GAMES.slot)
  const store = usePromotionsStore()
  // An address has to be open first, or there would be nothing to close.
  store.setOpenedActiveUrl('other')
  mountKeptAlive(useGamePromotionLookup)
  await eventually(() => expect(store.openedActionUrl).toBe(''))
})
