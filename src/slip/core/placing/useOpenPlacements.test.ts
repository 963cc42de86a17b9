/*
 * Checks that a bet whose answer was lost is recognised on the next press, even when the slip has
 * since lost its stamp. The tests use the app's stores against a simulated backend: the server
 * books a bet, the client ends in an error, the slip is then changed or rebuilt, and a second
 * press shows how the result is judged. What links both presses is the record of open placements
 * in localStorage, so the steps between them must run in the order a customer would cause them.
 */
import { expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import { HOUR_MS, MINUTE_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { SLIP_SNAPSHOT_STORAGE_KEY } from '@/slip/core/saved-slip/slipSnapshot'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { useSlipStreamModeStore } from '@/slip/core/stream/useSlipStreamModeStore'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { OPEN_PLACEMENTS_STORAGE_KEY } from '@/stores/storage/storageKeys'
import { useStorageManagerStore } from '@/stores/storage/useStorageManagerStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { SELECTIONS } from '@backend/line/fixtures'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpSlip } from '@testing/slip/setUpSlip'
import { BetSlipResultState, LeaveSlipResultChoice } from './resultEnums'
import { usePlaceBetStore } from './usePlaceBetStore'

const { liveHome, prematchHome, featuredHome } = SELECTIONS

type Bed = Awaited<ReturnType<typeof setUpSlip>>

async function setFullScreen({ settle }: Bed, isOn: boolean) {
  const stream = useSlipStreamModeStore()
  if (isOn) stream.requestEnterStreamMode()
  else stream.requestLeaveStreamMode()
  await nextTick()
  await settle()
}

/** Ways in which a slip loses its stamp. Each leaves the first selection in a slip that is ready to be placed. */
const DETOURS: { name: string; isQuickBet?: boolean; isSameBet?: boolean; take(bed: Bed): Promise<unknown> }[] = [
  { name: 'adding a selection', take: (bed) => bed.add(featuredHome) },
  { name: 'removing a selection', take: ({ slip }) => slip.removeBetClick(getSlipEntryId(prematchHome)) },
  {
    name: 'a reload after a quick bet',
    isQuickBet: true,
    isSameBet: true,
    // The lost quick bet held liveHome alone, so adding just that selection repeats its terms and
    // the result counts as the same bet.
    take: (bed) => bed.reload().then(() => bed.add(liveHome)),
  },
  {
    name: 'leaving and re-entering full screen',
    isQuickBet: true,
    isSameBet: true,
    async take(bed) {
      await setFullScreen(bed, false)
      await setFullScreen(bed, true)
      await bed.add(liveHome)
    },
  },
  {
    name: 'a reload whose restore fails',
    isSameBet: true,
    async take(bed) {
      // The fault has to stand until the restore has been tried, hence the settle before it is
      // cleared. Cleared earlier, this would be an ordinary reload.
      bed.backend.addFault({ operation: 'getBatchSlipInfo', error: { errorCode: 'TECH' } })
      await bed.reload()
      await bed.settle()
      bed.backend.clearFaults()
      await bed.add(liveHome)
    },
  },
  {
    name: 'clearing the cache',
    async take(bed) {
      // The record of open placements has to outlive the clearing. As featuredHome was not in the
      // lost bet, the terms differ and the result stays in doubt.
      useStorageManagerStore().clearCache()
      await bed.add(featuredHome)
    },
  },
  {
    name: "putting the phone's clock right, while the server's time cannot be had",
    async take(bed) {
      document.dispatchEvent(new Event('pause'))
      // The real function is taken before the spy is set, or the mock would call itself without
      // end. An hour exceeds the ten minutes an open placement lives, so the record survives only
      // because its age is ignored while the server's time is uncertain.
      const { now } = Date
      vi.spyOn(Date, 'now').mockImplementation(() => now() + HOUR_MS)
      await bed.add(featuredHome)
    },
  },
  {
    name: 'a logout and a new slip',
    async take(bed) {
      await useUserStore().logout()
      bed.slip.removeBetEvents()
      await bed.roundTrip()
      await logIn()
      // Only one of the two selections of the lost bet returns. Sharing one is enough to find the
      // stamp, but the terms differ.
      await bed.add(liveHome)
    },
  },
]

/** Places what the slip holds, with the stores of the present run. */
async function place({ settle }: Bed) {
  // The stores are fetched here and not taken from the bed, since a detour may have reloaded the
  // app and replaced them.
  await settle()
  const placing = usePlaceBetStore()
  useStakeInputStore().handleStakeInput('10')
  await placing.placeBet()
  // The values are copied before the error is dismissed, so the caller gets the result as it stood
  // after the press.
  const { resultState, mayBeEarlierAttempt, isSameBetAgain } = placing
  if (resultState === BetSlipResultState.ERROR) placing.resetResultErrorState()
  return { resultState, mayBeEarlierAttempt, isSameBetAgain }
}

/**
 * Leaves the server with a booked bet of 10 and the client with an error. A quick bet has one
 * selection, an ordinary one has two, so that a detour can remove one and still share the other.
 */
async function loseAnswerOfBet(isQuickBet = false, prepare?: (backend: Bed['backend']) => void) {
  const bed = await setUpSlip({ prepare })
  if (isQuickBet) await setFullScreen(bed, true)
  await bed.add(...(isQuickBet ? [liveHome] : [liveHome, prematchHome]))
  bed.backend.loseNextBetAnswer()
  expect((await place(bed)).resultState).toBe(BetSlipResultState.ERROR)
  return bed
}

/**
 * A new bet has no earlier attempt. The same bet repeats an open placement on equal terms. A
 * result is in doubt when the stamp was reused but the terms have differed, so the bet may be the
 * earlier one.
 */
const NEW_BET = { resultState: BetSlipResultState.SUCCESS, mayBeEarlierAttempt: false, isSameBetAgain: false }
const SAME_BET = { ...NEW_BET, isSameBetAgain: true }
const IN_DOUBT = { ...NEW_BET, mayBeEarlierAttempt: true }

test.each(DETOURS)(
  'a bet whose answer was lost is not placed again after $name',
  async ({ isQuickBet, isSameBet, take }) => {
    const bed = await loseAnswerOfBet(isQuickBet)
    await take(bed)
    expect(await place(bed)).toEqual(isSameBet ? SAME_BET : IN_DOUBT)
    // Two presses have made one bet, and the stake of 10 was taken once from 1000.
    expect([bed.backend.betsOf().length, bed.backend.balanceOf()]).toEqual([1, 990])

    // The success has closed the placement, so an identical slip must now get a stamp of its own
    // and make a second bet.
    usePlaceBetStore().handleSlipResultLeave(LeaveSlipResultChoice.SAVE_ALL)
    expect(await place(bed)).toEqual(NEW_BET)
    expect(bed.backend.betsOf()).toHaveLength(2)
  },
)

test.each([
  { name: 'was never placed', prepare: setUpSlip, expected: NEW_BET },
  { name: 'may stand by an earlier attempt', prepare: loseAnswerOfBet, expected: SAME_BET },
])('a bet that an expired session has refused $name', async ({ prepare, expected }) => {
  const bed = await prepare()
  // Only the case without an earlier attempt starts with an empty slip. Both cases end with one
  // bet: here the one made after the login, in the other the one whose answer was lost.
  if (bed.selected().length === 0) await bed.add(liveHome)
  bed.backend.closeSessions()
  await expect(place(bed)).rejects.toBeInstanceOf(GqlApiSessionExpiredError)
  useAuthStore().forgotSession()
  await bed.roundTrip()
  await logIn()
  expect(await place(bed)).toEqual(expected)
  expect(bed.backend.betsOf()).toHaveLength(1)
})

test('the last result of an earlier attempt counts, though the slip has lost a selection since', async () => {
  const bed = await loseAnswerOfBet()
  await bed.slip.removeBetClick(getSlipEntryId(prematchHome))
  // The outcome must now come from the check of the last result, which tells of a bet on two
  // selections while the slip holds one.
  bed.backend.withholdNextBetResult()
  await place(bed)
  await bed.endLongWaits()
  await eventually(() => expect(usePlaceBetStore()).toMatchObject(IN_DOUBT))
})

test('a bet on other selections is a new one, and leaves the first in doubt for ten minutes', async () => {
  const bed = await loseAnswerOfBet()
  async function placeOnly(selection: typeof liveHome) {
    // The reset comes before the adding, so that no selection of the previous bet stays behind and
    // leads to its stamp.
    bed.placing.resetSlipResultState()
    await bed.add(selection)
    return place(bed)
  }
  expect(await placeOnly(featuredHome)).toEqual(NEW_BET)
  // Losing this answer too keeps the placement open. A success would close it, and the last step
  // would no longer depend on the lifetime.
  bed.backend.loseNextBetAnswer()
  expect(await placeOnly(liveHome)).toMatchObject({ mayBeEarlierAttempt: true })
  // Exactly ten minutes is already over, as the age is compared with "at least". The third bet is
  // then the first liveHome, featuredHome and this one; the repeat in between made none.
  ServerDate.setServerTime(ServerDate.now() + 10 * MINUTE_MS)
  expect(await placeOnly(liveHome)).toEqual(NEW_BET)
  expect(bed.backend.betsOf()).toHaveLength(3)
})

test('the next customer inherits neither the stamp nor the freebets', async () => {
  const bed = await loseAnswerOfBet(false, (backend) => backend.grantFreeBet())
  // Read before the logout, while the store still holds the first customer's record.
  const ada = useCustomerDataStore().login
  await useUserStore().logout()
  await bed.roundTrip()
  await logIn(SECOND_CUSTOMER)
  // The watcher on the login rewrites the open placements without those of another customer. It
  // runs after a tick, and an empty list removes the stored entry, hence the null below.
  await nextTick()
  const stored = [SLIP_SNAPSHOT_STORAGE_KEY, OPEN_PLACEMENTS_STORAGE_KEY].map((key) => localStorage.getItem(key))
  expect(stored).toEqual([expect.not.stringMatching(`freeBetId|"${ada}"`), null])
  expect(await place(bed)).toEqual(NEW_BET)
})
