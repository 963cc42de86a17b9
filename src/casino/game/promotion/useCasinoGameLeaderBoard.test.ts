/*
 * Runs the older kind of leader board against a test backend and hands it the same promotion
 * twice. The second record must refresh the board in place, without closing the nickname form or
 * dropping the rows loaded by `loadMore`.
 */
import { expect, test } from 'vitest'
import { shallowRef } from 'vue'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpPromotions } from '@testing/promotions/setUpPromotions'
import { PROMOS } from '@backend/promotions/catalogue'
import { useCasinoGameLeaderBoard } from './useCasinoGameLeaderBoard'

test('a reload of the game keeps the rows and the form that the customer has open', async () => {
  const { backend } = await setUpPromotions()
  backend.patchSiteConfig({ promotions: { isLeaderboardV2Enabled: false } })
  await Promise.all([useSiteConfigStore().updateSiteConfigSettings(), useUserStore().loadCustomerData()])
  const { actionUrl } = PROMOS.sportTournament
  const found = shallowRef({ actionUrl })
  const { result: block } = mountKeptAlive(() => useCasinoGameLeaderBoard(() => found.value))
  const isShowing = (length: number) => eventually(() => expect(block.leaderBoard.value).toHaveLength(length))
  await isShowing(10)
  await block.loadMore()
  await eventually(() => expect(block.hasDetails.value).toBe(true))
  await block.participate()
  expect(block.isNicknameModal.value).toBe(true)

  // The address is equal but the object is new, and a shallow ref triggers on identity, so the
  // board loads again.
  found.value = { actionUrl }
  // Two pages of ten are held by then, so the reload asks for one page of 20.
  const pages = [{ page: 1 }, { page: 2 }, { page: 1, pageSize: 20 }]
  await eventually(() => expect(backend.inputsOf('getLeaderBoard')).toMatchObject(pages))
  expect(block.isNicknameModal.value).toBe(true)
})
