/*
 * Tests the reward centre's store within the test app, for a guest, for two logins in turn and for
 * a load that fails once. `setUp` writes six listed programmes into the site config, and the tests
 * read the store through helpers that return ids or a single figure.
 */
import { expect, test } from 'vitest'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { RewardCenterId } from '@/api/enums/loyalty'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { logIn, logOut } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import { useMockedTheme } from '@testing/useMockedTheme'
import { useRewardCenterStore } from './useRewardCenterStore'

const { ACHIEVEMENTS, COUPONS, MY_BONUSES, PATH_TO_VIP, PROMOTIONS } = RewardCenterId

/** `showInfo` is on except for the path to VIP. */
async function setUp() {
  const { backend } = await setUpApp()
  useMockedTheme()
  // The items cover different rules: 'NEW_KIND' is not in the enum, COUPONS has no source,
  // PROMOTIONS is not active, and PATH_TO_VIP has `showInfo` off.
  const items = [PATH_TO_VIP, COUPONS, 'NEW_KIND', ACHIEVEMENTS, MY_BONUSES, PROMOTIONS].map((rewardId) => ({
    rewardId: rewardId as RewardCenterId,
    isActive: rewardId !== PROMOTIONS,
    showInfo: rewardId !== PATH_TO_VIP,
  }))
  backend.patchSiteConfig({ vip: { rewardCenter: { enabled: true, items } } })
  await useSiteConfigStore().updateSiteConfigSettings()
  const store = useRewardCenterStore()
  return {
    backend,
    store,
    // The store returns an entry for each listed item, shown or not, so the helpers filter by the
    // flags and keep the order.
    getShown: () => store.rewardCenterItems.filter(({ isActive }) => isActive).map(({ type }) => type),
    getExplained: () => store.rewardCenterAboutItems.filter(({ isEnabled }) => isEnabled).map(({ type }) => type),
    getValue: (id: RewardCenterId) => store.rewardCenterItems.find(({ type }) => type === id)?.value,
  }
}

test('a guest reads about every known programme, and nothing is asked for', async () => {
  const { backend, getExplained, getShown } = await setUp()
  const requestsBefore = backend.requests().length
  // PROMOTIONS is here because `isActive` concerns only the card. COUPONS is here because a
  // guest's list does not ask whether a programme is offered.
  expect(getExplained()).toEqual([COUPONS, ACHIEVEMENTS, MY_BONUSES, PROMOTIONS])
  expect(getShown()).toEqual([])
  // Flushed before counting, so that a request still waiting in the client would be noticed.
  await useGraphqlClient()?.flush()
  expect(backend.requests()).toHaveLength(requestsBefore)
})

test('a customer sees what is offered, in the site’s order, and the next one sees their own figures', async () => {
  const { store, getExplained, getShown, getValue } = await setUp()
  await logIn()
  await store.onRewardCenterInit()
  // COUPONS drops out for want of a source, PROMOTIONS because its item is inactive.
  expect(getShown()).toEqual([PATH_TO_VIP, ACHIEVEMENTS, MY_BONUSES])
  // A customer reads about PATH_TO_VIP in spite of `showInfo`, and no longer about COUPONS, which
  // is not offered.
  expect(getExplained()).toEqual([PATH_TO_VIP, ACHIEVEMENTS, MY_BONUSES, PROMOTIONS])
  // The opening does not wait for the achievements' profile, so the figure may come later.
  await eventually(() => expect(getValue(ACHIEVEMENTS)).toMatch(/^\d+\/\d+$/))

  // Set so that the logout has a mark to clear.
  store.markAwaitingLoginRedirect()
  await logOut()
  expect(store.consumeAwaitingLoginRedirect()).toBe(false)
  expect(store.openingStatus).toBe('idle')
  // The sources outlive the logout, so MY_BONUSES is still offered by the site's setting, but
  // without the former customer's figure.
  expect([getShown(), getValue(ACHIEVEMENTS), getValue(MY_BONUSES)]).toEqual([[MY_BONUSES], undefined, undefined])

  await logIn()
  await store.onRewardCenterInit()
  await eventually(() => expect(getValue(ACHIEVEMENTS)).toMatch(/^\d+\/\d+$/))
})

test('a failed load costs only the figure, and the next visit brings it', async () => {
  const { backend, store, getShown, getValue } = await setUp()
  await logIn()
  // Only the first request fails, which lets the second opening below succeed.
  backend.addFault({ operation: 'getCustomerBonuses', error: { errorCode: 'BUSY' }, times: 1 })
  await store.onRewardCenterInit()
  // Each load's rejection is caught on its own, so the opening still ends as ready.
  expect(store.openingStatus).toBe('ready')
  expect(getShown()).toContain(MY_BONUSES)
  expect(getValue(MY_BONUSES)).toBeUndefined()

  await store.onRewardCenterInit()
  expect(getValue(MY_BONUSES)).toBeGreaterThan(0)
})
