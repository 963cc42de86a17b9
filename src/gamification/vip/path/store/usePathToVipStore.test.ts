/*
 * Runs the level store in a set-up app against a test backend, which can publish events, hold
 * answers back and make requests fail. The tests follow what happens when events, loads, logins
 * and logouts overlap, and count the level requests to show when a load was or was not made. Those
 * that need the store start from `setUp`, with a customer logged in and the level loaded.
 */
import { expect, test } from 'vitest'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { Theme } from '@/kernel/enums/Theme'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { logIn, startSubscriptions } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import { useMockedTheme } from '@testing/useMockedTheme'
import { getFormattedPoints } from './getFormattedPoints'
import { usePathToVipStore } from './usePathToVipStore'

const LEVEL = 'getCustomerLevelV2'

/**
 * One level request is on record when this returns; the counts of 1 and 2 in the tests build on
 * it.
 */
async function setUp() {
  const { backend } = await setUpApp()
  const theme = useMockedTheme()
  await startSubscriptions()
  await logIn()
  const store = usePathToVipStore()
  await store.fetchCustomerLevelV2()
  return { backend, store, theme }
}

// Further digits are cut and not rounded, so 0.999 gives 0.99 and not 1.
test.each([
  [1.15, 1.15],
  [12.349, 12.34],
  [0.999, 0.99],
  [null, 0],
])('%s points show as %s', (points, shown) => {
  expect(getFormattedPoints(points)).toBe(shown)
})

test('points come over the socket without a request; a new level brings its group and the level after it', async () => {
  const { backend, store } = await setUp()
  // The second call finds the handle of the first and opens no other subscription.
  await Promise.all([store.subscribeOnLoyaltyCustomerLevel(), store.subscribeOnLoyaltyCustomerLevel()])
  // Events are published only once the backend has received the subscription.
  await eventually(() => expect(JSON.stringify(backend.receivedFrames())).toContain('onLoyaltyCustomerLevel'))
  expect(store).toMatchObject({
    levelSettingsNextItemName: 'Lantern',
    levelGroupsStep: '1/4',
    isPathToVipEnabled: true,
  })

  backend.setVipPoints(300)
  // This type is not among those the store accepts, so its level and its 1 point must be ignored.
  // The 310 points sent after it show that the message has been passed by.
  backend.publish('onLoyaltyCustomerLevel', { type: 'UNKNOWN', currentLevelId: '6', currentPoints: 1 })
  backend.setVipPoints(310)
  // The next level starts at 500 points, and 500 - 310 leaves 190.
  await eventually(() => expect(store).toMatchObject({ currentPoints: 310, pointsUntilNextLevel: 190 }))
  // Flushed before the count, so that a request still waiting in the client is not missed.
  await useGraphqlClient()?.flush()
  expect(backend.inputsOf(LEVEL)).toHaveLength(1)

  backend.setVipPoints(500)
  await eventually(() =>
    expect(store).toMatchObject({
      levelSettingsCurrentItemName: 'Lantern',
      levelSettingsNextItemName: 'Crescent',
      levelGroupsStep: '2/4',
    }),
  )
  expect(backend.inputsOf(LEVEL)).toHaveLength(2)

  // At the top of the ladder there is no next level, hence null for the item and undefined for its
  // points.
  backend.setVipPoints(25_000)
  await eventually(() => expect(store).toMatchObject({ levelSettingsNextItem: null, fixedNextPoints: undefined }))
})

test('points and a level that come while the level is being loaded outlast its answer', async () => {
  const { backend, store } = await setUp()
  await store.subscribeOnLoyaltyCustomerLevel()
  await eventually(() => expect(JSON.stringify(backend.receivedFrames())).toContain('onLoyaltyCustomerLevel'))
  // Holding the answer makes sure that the event arrives while the load is under way.
  backend.addFault({ operation: LEVEL, hold: true })
  const load = store.fetchCustomerLevelV2()
  await eventually(() => expect(backend.inputsOf(LEVEL)).toHaveLength(2))

  // The event repeats the current level, so it changes the points and sets off no load of its own.
  const { currentLevelId } = store
  backend.publish('onLoyaltyCustomerLevel', { type: 'BALANCE_CHANGE', currentLevelId, currentPoints: 123 })
  await eventually(() => expect(store.currentPoints).toBe(123))
  backend.release()
  await load
  expect(store.currentPoints).toBe(123)

  // Only one request is held. The load that the new level sets off can be answered while `earlier`
  // waits.
  backend.addFault({ operation: LEVEL, hold: true, times: 1 })
  const earlier = store.fetchCustomerLevelV2()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  backend.setVipPoints(500)
  await eventually(() => expect(store.currentPoints).toBe(500))
  backend.release()
  await earlier
  // The event carries neither value, so they show that a load brought the ladder up to date.
  await eventually(() => expect(store).toMatchObject({ levelSettingsNextItemName: 'Crescent', levelGroupsStep: '2/4' }))
})

test('the pictures follow the theme, and a failed load keeps the level', async () => {
  const { backend, store, theme } = await setUp()
  const darkBackground = store.levelGroupsCurrentItem?.viewSettings.background
  expect(store.levelSettingsCurrentItemImage?.src).toContain('/dark/')
  theme.value = Theme.LIGHT
  expect(store.levelSettingsCurrentItemImage?.src).toContain('/light/')
  expect(store.levelGroupsCurrentItem?.viewSettings.background).not.toBe(darkBackground)

  backend.addFault({ operation: LEVEL, error: { errorCode: 'BUSY', message: 'Try later' } })
  await store.fetchCustomerLevelV2()
  // With a level already there, the failure shows in `error` alone and the status remains `ready`.
  expect(store).toMatchObject({ levelSettingsCurrentItemName: 'Ember', levelStatus: 'ready', error: 'Try later' })
})

test('a poll after a failed load leaves the notice of the failure up until it has the level', async () => {
  const { backend, store } = await setUp()
  // The logout drops the level, so the load that fails after the next login has none to keep and
  // ends as `failed`.
  await useUserStore().logout()
  backend.addFault({ operation: LEVEL, error: { errorCode: 'BUSY' } })
  await logIn()
  await eventually(() => expect(store.levelStatus).toBe('failed'))

  backend.clearFaults()
  // A silent load does not touch the status at its start, which is why `failed` is still there
  // before the answer.
  const poll = store.fetchCustomerLevelV2(true)
  expect(store.levelStatus).toBe('failed')
  await poll
  expect(store.levelStatus).toBe('ready')
})

test('a logout drops the level, the promotions and what is under way', async () => {
  const { backend, store } = await setUp()
  await store.fetchGetLoyaltyProgramCampaigns()
  store.setPathToVipOnboardingShownLocal(true)
  expect(store.loyaltyProgramCampaigns).toHaveLength(2)
  backend.addFault({ operation: LEVEL, hold: true, times: 1 })
  const late = store.fetchCustomerLevelV2()
  await eventually(() => expect(backend.inputsOf(LEVEL)).toHaveLength(2))

  const logout = useUserStore().logout()
  // Released after the logout has begun, so the answer comes too late for the customer who asked.
  backend.release()
  await Promise.all([late, logout])
  expect(store).toMatchObject({
    currentLevelId: null,
    loyaltyProgramCampaigns: null,
    isPathToVipOnboardingShownLocal: false,
  })

  await logIn(SECOND_CUSTOMER)
  // The second customer starts from a level and points of their own, with nothing left of the
  // first.
  await eventually(() => expect(store).toMatchObject({ levelSettingsCurrentItemName: 'Spark', currentPoints: 0 }))
})

test('with the club off, neither the level nor the access is asked for', async () => {
  const { backend, store } = await setUp()
  backend.patchSiteConfig({ vip: { pathToVipClubIsEnabled: false } })
  await useSiteConfigStore().updateSiteConfigSettings()
  await Promise.all([store.fetchCustomerLevelV2(), store.fetchGetLoyaltyProgramAccess()])

  // The one request is that of `setUp`; the call above added none.
  expect(backend.inputsOf(LEVEL)).toHaveLength(1)
  expect(store).toMatchObject({ isPathToVipEnabled: false, programEnabledAccess: undefined })
})
