/*
 * Tests the campaign wheel's store and the hash of its key: a round pays once, logout clears the
 * state, and an unknown outcome is explained. `setUp` loads the campaigns before the round, which
 * is asked for by campaign id. `play` hashes the key anew at each call, so it always belongs to
 * the round then held.
 */
import { expect, test, vi } from 'vitest'
import { BonusGameRewardType } from '@/api/enums/bonusGames'
import { doCalculateRound } from '@/api/operations/gamification/rounds'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { logIn, logOut } from '@testing/customerApp'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { hash } from './hash'
import { useFortuneWheelStore } from './useFortuneWheelStore'

// In spy mode the real operations still run, so only a test that sets an answer of its own
// bypasses the backend.
vi.mock('@/api/operations/gamification/rounds', { spy: true })

async function setUp() {
  const { backend } = await setUpApp()
  await logIn()
  const store = useFortuneWheelStore()
  await store.fetchActiveOrAvailableCampaigns()
  await store.fetchRounds(store.fortuneWheelId)
  return { backend, store, play: () => store.calculateRound(store.fortuneWheelId, hash(store.roundKey)) }
}

// The second sum has its top bit set and would come out negative without the unsigned shift. The
// third would be 06b9df6f if it were padded to eight digits.
test.each([
  ['abc', '352441c2'],
  ['a', 'e8b7be43'],
  ['c', '6b9df6f'],
])('the hash of "%s" is unsigned and unpadded', (text, expected) => {
  expect(hash(text)).toBe(expected)
})

test('a round pays once, and a logout forgets it', async () => {
  const { backend, store, play } = await setUp()
  backend.chooseCampaignWheelRewards([5])
  expect([await play(), await play()]).toEqual([true, false])
  expect(store).toMatchObject({ roundWinIndex: 5, roundWinDetails: { rewardType: 'FREEBET', bonusAmount: 10 } })
  expect(backend.bonusesOf().filter(({ campaignName }) => campaignName === 'Lucky fortnight')).toHaveLength(1)

  store.setShowSpinButton(true)
  await logOut()
  expect(store).toMatchObject({ roundState: null, roundWinDetails: null, fortuneWheelId: 0, showSpinButton: false })
})

test('with a spin left, a lost answer is told by the round that has followed', async () => {
  const { backend, store, play } = await setUp()
  await feedBootAnswers()
  backend.grantCampaignWheelRound()
  const dialogs = useDialogsStore()
  for (const [drop, message] of [
    ['before', 'We do not know'],
    ['after', 'Your spin was counted'],
  ] as const) {
    // Dropped before, the spin leaves the same round in place, so its fate stays unknown. Dropped
    // after, the reload finds another round id on the same day, which proves that the spin was
    // counted.
    backend.addFault({ operation: 'doCalculateRound', drop, times: 1 })
    expect(await play()).toBe(false)
    expect(dialogs.currentDialog?.dialog.confirmMessage).toContain(message)
    dialogs.closeAllDialogs()
  }
  expect(store.isWinUntold).toBe(false)
})

test('a reward id of 0 is no prize', async () => {
  // The details are those of a real reward, so it is the id alone that makes this answer no win.
  const answer = { roundId: 1, calculatedAt: 1, rewardId: 0, details: { rewardType: BonusGameRewardType.BONUS } }
  const { store, play } = await setUp()
  vi.mocked(doCalculateRound).mockResolvedValueOnce(answer)
  expect(await play()).toBe(false)
  expect(store.roundWinDetails).toBeNull()
})
