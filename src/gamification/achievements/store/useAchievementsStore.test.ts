/*
 * Tests the store together with a test backend, and the pure state functions by themselves. The
 * cases cover what a customer's session leaves behind, rewards that may be claimed once, and the
 * saving of an avatar. Faults on the backend hold or fail a chosen operation to bring about the
 * awkward moments.
 */
import { expect, test } from 'vitest'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import { getAchievementProgress, getAchievementStateGTM, getAchievementStatus } from './achievementState'
import { useAchievementsStore } from './useAchievementsStore'

async function setUp() {
  const { backend } = await setUpApp()
  await useSiteConfigStore().updateSiteConfigSettings()
  await logIn()
  return { backend, store: useAchievementsStore() }
}

// The third row is where the two views part: 5 without a target filters as in progress, yet shows
// as locked at 0 percent. The last row shows that the percentage has no upper limit.
test.each([
  { progress: null, status: 'LOCKED', word: 'Locked', percent: 0 },
  { progress: { actual: 0, expected: 10 }, status: 'LOCKED', word: 'Locked', percent: 0 },
  { progress: { actual: 5 }, status: 'INPROGRESS', word: 'Locked', percent: 0 },
  { progress: { actual: 150, expected: 100 }, status: 'INPROGRESS', word: 'In Progress', percent: 150 },
])('progress $progress filters as $status and shows as $word', ({ progress, status, word, percent }) => {
  const achievement = { id: 1, name: 'Any', progress }
  expect(getAchievementStatus(achievement)).toBe(status)
  expect(getAchievementStateGTM(achievement)).toBe(word)
  expect(getAchievementProgress(achievement)).toBe(percent)
})

test('a logout forgets the customer, with the answers that were under way', async () => {
  const { backend, store } = await setUp()
  await Promise.all([store.loadProfileData(), store.fetchAvatarsAndBackgrounds()])
  expect(store.profile?.unlocked).toBe(4)

  backend.addFault({ operation: 'getAchievements', hold: true, times: 1 })
  // Not awaited, because its answer is held back until the next customer is in.
  const late = store.fetchAchievements()
  // The request has to reach the backend before the logout, or there would be no late answer to
  // test.
  await eventually(() => expect(backend.heldCount()).toBe(1))
  await useUserStore().logout()
  await logIn(SECOND_CUSTOMER)
  // The first customer's answer arrives during the second one's session, and the store must drop
  // it.
  backend.release()
  // The late call has to settle without an error, although its answer is discarded.
  await late
  expect([store.availability, store.profile, store.avatarsAndBackgrounds, store.achievements]).toEqual(
    Array(4).fill(undefined),
  )
})

test('a reward is claimed once; one that has expired or is not yet earned is refused', async () => {
  const { backend, store } = await setUp()
  // Both claims start before either is answered. The second yields `undefined`, and the count
  // below proves that it sent no request of its own.
  const [first, second] = await Promise.all([store.doAchievementReward(61), store.doAchievementReward(61)])
  expect(first?.rewards).toMatchObject([{ status: 'REQUESTED' }])
  expect(second).toBeUndefined()
  expect(backend.inputsOf('doAchievementReward')).toHaveLength(1)

  // A refusal resolves to `undefined` and does not reject. 61 is refused here because it was
  // claimed above.
  for (const id of [61, 102, 21]) expect(await store.doAchievementReward(id)).toBeUndefined()
})

test('a saved avatar reaches the profile and the customer data, and a locked one is refused', async () => {
  const { store } = await setUp()
  await store.setAvatarAndBackground(3, 4)
  expect(store.profile?.avatar?.name).toBe('Clover')
  // The customer data holds an avatar of its own, so a save has to reach both places.
  expect(useCustomerDataStore().customerData?.avatar?.name).toBe('Clover')

  // Unlike a refused reward, a refused avatar rejects, with a message that says why.
  await expect(store.setAvatarAndBackground(9, 4)).rejects.toThrow('You have not unlocked this yet')
})

test('an avatar counts as saved although the profile does not load afterwards', async () => {
  const { backend, store } = await setUp()
  // Fails the profile alone and leaves the save untouched. A rejection here would tell the
  // customer that a stored choice was lost.
  backend.addFault({ operation: 'getAchievementsProfile', error: { errorCode: 'TECHNICAL_ERROR' } })
  await expect(store.setAvatarAndBackground(3, 4)).resolves.toBeUndefined()
})
