/*
 * Tests the cashback store against a fake backend: how a round is placed in time, how confirming,
 * losing and refusing change the state, and which failures reach the caller. Loads are held back
 * where a test needs the clock or the customer to change before the answer is processed.
 */
import { expect, test, vi } from 'vitest'
import { CashbackConfirmationState } from '@/api/enums/bonuses'
import { ServerDate } from '@/kernel/time/ServerDate'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { startSubscriptions } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { useCashbackStore } from './useCashbackStore'

async function setUp() {
  const { backend } = await setUpApp({ session: true })
  await feedBootAnswers()
  return { backend, store: useCashbackStore() }
}

// The flags are "before the start" and "running", in that order. The cases sit on the borders: the
// start itself already counts as running, the end no longer does.
test.each([
  {
    moment: 'before the start',
    shift: -1,
    from: 'timestampStartDate',
    flags: [true, false],
    until: 'timestampStartDate',
  },
  { moment: 'at the start', shift: 0, from: 'timestampStartDate', flags: [false, true], until: 'timestampEndDate' },
  { moment: 'at the end', shift: 0, from: 'timestampEndDate', flags: [false, false], until: 'timestampStartDate' },
] as const)('a round loaded $moment counts down to $until', async ({ shift, from, flags, until }) => {
  const { backend, store } = await setUp()
  await store.getCashback()
  // The first load supplies the round's own timestamps, from which the tested moment is derived.
  const now = store[from] + shift
  backend.addFault({ operation: 'getCashback', hold: true, isHandled: true, times: 1 })
  const load = store.getCashback()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  // The clock is replaced only when the request is already out, so that it affects the processing
  // of the answer and not the sending.
  vi.spyOn(ServerDate, 'now').mockReturnValue(now)
  backend.release()
  await load
  expect([store.isCashbackBeforeStart, store.isCashbackRoundActiveNow]).toEqual(flags)
  expect(store.cashbackCounterTimestamp).toBe(store[until])
})

test('a confirmed cashback follows the losses, and ends with its refusal', async () => {
  const { backend, store } = await setUp()
  await startSubscriptions()
  await store.getCashback()
  expect(store.cashbackRewardCenterStatus).toBe('not-active')
  await store.confirmCashback()
  expect([store.cashbackRewardCenterStatus, store.isCashbackDisplay]).toEqual(['collect', true])

  // The spin must wait for the subscriptions, since the new amount and the later refusal reach the
  // store as events.
  await eventually(() => expect(JSON.stringify(backend.receivedFrames())).toContain('onRefusedCashback'))
  backend.settleSpin({ stake: 40 })
  // A loss of 40 brings a cashback of 4.
  await eventually(() => expect(store.cashbackAmount).toBe(4))
  await store.refuseCashback()
  await eventually(() => expect(store.isCashbackRefused).toBe(true))
  // The second refusal has nothing left to refuse, and the server's message must reach the caller.
  await expect(store.refuseCashback()).rejects.toThrow('You are not taking part')
})

test('no campaign and a technical failure change nothing, and the next customer gets nothing of the last', async () => {
  const { backend, store } = await setUp()
  backend.setCashback({ state: CashbackConfirmationState.CONFIRMED })
  await store.getCashback()
  // Both errors are swallowed, and the cashback confirmed before them must still be available
  // afterwards.
  for (const errorCode of ['NO_CAMPAIGN', 'TECH']) {
    backend.addFault({ operation: 'getCashback', error: { errorCode }, times: 1 })
    await store.getCashback()
  }
  // An error of another kind is not swallowed but rejects.
  backend.addFault({ operation: 'getCashback', error: { errorCode: 'BUSY' }, times: 1 })
  await expect(store.getCashback()).rejects.toThrow()
  expect(store.isCashbackAvailable).toBe(true)

  // Gives the amount a value other than 0, so that the final check can tell whether it was reset.
  store.setCashbackAmount(7)
  backend.addFault({ operation: 'getCashback', hold: true })
  const late = store.getCashback()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  useAuthStore().setLoggedIn(false)
  useAuthStore().setLoggedIn(true)
  // The answer belongs to the customer who logged out, and it arrives when the next one is already
  // in.
  backend.release()
  await late
  expect([store.isCashbackAvailable, store.isCashbackActive, store.cashbackAmount]).toEqual([false, false, 0])
})

test('a load that fails beside the confirmation or the refusal does not pass for their failure', async () => {
  const { backend, store } = await setUp()
  // The fault has no limit of times, so the loads that go with both actions fail, while the
  // confirmation and the refusal themselves succeed and must resolve.
  backend.addFault({ operation: 'getCashback', error: { errorCode: 'BUSY' } })
  await expect(store.confirmCashback()).resolves.toBeUndefined()
  await expect(store.refuseCashback()).resolves.toBeUndefined()
})
