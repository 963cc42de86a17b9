/*
 * Checks the wheel's store without a page: how many spins are sent, which prize is kept, and what
 * failures and a logout leave behind. setUp loads a round before each test and collects the
 * analytics events in a stubbed dataLayer. The spin operation is only spied on, so calls run as
 * usual unless a test replaces an answer.
 */
import { expect, test, vi } from 'vitest'
import { doSpin } from '@/api/operations/gamification/fortuneWheel'
import { logIn, logOut } from '@testing/customerApp'
import { setUpApp } from '@testing/setUpApp'
import { useFortuneWheelV2Store } from './useFortuneWheelV2Store'

vi.mock('@/api/operations/gamification/fortuneWheel', { spy: true })

async function setUp() {
  const { backend } = await setUpApp()
  const dataLayer: unknown[] = []
  vi.stubGlobal('dataLayer', dataLayer)
  await logIn()
  const store = useFortuneWheelV2Store()
  await store.fetchRound()
  return { backend, store, dataLayer }
}

test('two presses make one spin, and a logout forgets the round and the prize', async () => {
  const { backend, store } = await setUp()
  backend.chooseWheelRewards([3])
  // Both presses start before an answer arrives. The second sends nothing and gives false, since
  // only a press that ends as 'done' counts as a win.
  expect(await Promise.all([store.doSpinRound(), store.doSpinRound()])).toEqual([true, false])
  expect(store).toMatchObject({ roundWinIndex: 3, roundWinDetails: { type: 'RELOAD' } })
  expect(backend.inputsOf('doSpin')).toHaveLength(1)

  await logOut()
  expect(store).toMatchObject({ roundState: null, isFortuneWheelAvailable: false, roundWinIndex: 0, campaignId: 0 })
  expect(store.roundWinDetails).toBeUndefined()
})

test('a press whose answer is lost spends one spin', async () => {
  const { backend, store } = await setUp()
  // The answer is dropped after the backend has counted the spin, so the reload finds 2 spins left
  // of 3 although the press reported a failure.
  backend.addFault({ operation: 'doSpin', drop: 'after', times: 1 })
  expect(await store.doSpinRound()).toBe(false)
  await store.fetchRound()
  expect(store.round?.spinCount).toBe(2)
})

test('an answer without a reward id is a failed spin', async () => {
  const { store } = await setUp()
  // The guard in requestSpin turns down an id of 0, so the store treats the answer as a failure
  // and records no prize.
  vi.mocked(doSpin).mockResolvedValueOnce({ reward: { rewardId: 0 } })
  expect(await store.doSpinRound()).toBe(false)
  expect(store).toMatchObject({ isFortuneWheelAvailable: false, hasErrorForNotification: true })
})

test('a failed load keeps the round and is reported, and the next good one lowers the flag', async () => {
  const { backend, store, dataLayer } = await setUp()
  // A failed load raises the error flag only; a failed spin would lower isFortuneWheelAvailable as
  // well.
  backend.addFault({ operation: 'getRound', error: { errorCode: 'BUSY' }, times: 1 })
  await store.fetchRound()
  expect(store).toMatchObject({ hasErrorForNotification: true, isFortuneWheelAvailable: true, round: { spinCount: 3 } })
  expect(dataLayer).toContainEqual(
    expect.objectContaining({
      event: 'promoFortuneWheelError',
      event_label: 'Fortune wheel modal | 601',
      error_code: 'BUSY',
    }),
  )

  await store.fetchRound()
  expect(store.hasErrorForNotification).toBe(false)
})
