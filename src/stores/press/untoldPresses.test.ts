/*
 * Follows a remembered press through the device's storage, from `rememberPress` to
 * `tellUntoldPresses`, as if the app had been started again in between. Calls of the shared `tell`
 * mock show whether the customer hears of it, and moving the server time shows how long a note
 * stays worth telling.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { DAY_MS, HOUR_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { UNTOLD_PRESSES_KEY } from '@/stores/storage/storageKeys'
import { useStorageManagerStore } from '@/stores/storage/useStorageManagerStore'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { logIn, logOut } from '@testing/customerApp'
import { setUpApp } from '@testing/setUpApp'
import { settled } from '@testing/settled'
import { rememberPress, tellUntoldPresses } from './untoldPresses'

const tell = vi.fn<() => Promise<boolean>>()
const timePasses = (duration: number) => ServerDate.setServerTime(ServerDate.now() + duration)

async function countTold(): Promise<number> {
  // Clears the recorded calls only; the answers queued for `tell` stay, which the last test needs.
  tell.mockClear()
  tellUntoldPresses(tell)
  // `tellUntoldPresses` returns before its work is done and gives nothing to await.
  await settled()
  return tell.mock.calls.length
}

beforeEach(async () => {
  tell.mockResolvedValue(true)
  await setUpApp()
  await logIn()
  // A note gets its `sentAt` only while the server time is certain. Without one it would count as
  // recent, and the row of two days would be told.
  ServerDate.setServerTime(Date.now())
})

test.each<{ after: string; happens(endPress: (isTold: boolean) => void): unknown; told: number }>([
  { after: 'nothing else', happens: () => undefined, told: 1 },
  { after: 'the outcome was told', happens: (endPress) => endPress(true), told: 0 },
  {
    after: 'its session ended first',
    happens: (endPress) =>
      logOut()
        .then(() => endPress(false))
        .then(() => logIn()),
    told: 1,
  },
  { after: 'an hour', happens: () => timePasses(HOUR_MS), told: 1 },
  { after: 'two days', happens: () => timePasses(2 * DAY_MS), told: 0 },
  {
    after: "an hour in which the phone's clock was put two days ahead",
    happens() {
      // Taken before the spy is set, so that the mock calls the real clock and not itself. By
      // server time only one hour passes, which is less than the limit of a day.
      const { now } = Date
      const serverTime = ServerDate.now()
      vi.spyOn(Date, 'now').mockImplementation(() => now() + 2 * DAY_MS)
      ServerDate.setServerTime(serverTime + HOUR_MS)
    },
    told: 1,
  },
  { after: 'clearing the cache', happens: () => useStorageManagerStore().clearCache(), told: 1 },
])('a press that the app did not survive is told once, if at all: after $after, $told', async ({ happens, told }) => {
  happens(rememberPress())
  // The second count is 0 even where the first is 1, since a press that has been read is
  // forgotten.
  expect([await countTold(), await countTold()]).toEqual([told, 0])
})

test('it waits for its owner, and goes when another customer comes, who hears nothing of it', async () => {
  rememberPress()
  await logOut()
  // With no customer loaded the note is neither told nor removed. Only the login of another owner
  // below makes it go.
  expect(await countTold()).toBe(0)
  expect(localStorage.getItem(UNTOLD_PRESSES_KEY)).not.toBeNull()
  await logIn(SECOND_CUSTOMER)
  expect(await countTold()).toBe(0)
  expect(localStorage.getItem(UNTOLD_PRESSES_KEY)).toBeNull()
})

test('one that is told but not read yet is told again, and damage on the device tells nothing', async () => {
  rememberPress()
  // The three rounds meet a dialog that never closes, one that closes unread, and then the default
  // `true` from `beforeEach`. Only the last removes the note, so each round tells it once.
  tell.mockReturnValueOnce(new Promise(() => {})).mockResolvedValueOnce(false)
  expect([await countTold(), await countTold(), await countTold()]).toEqual([1, 1, 1])
  localStorage.setItem(UNTOLD_PRESSES_KEY, '[{"id":1},null')
  expect(await countTold()).toBe(0)
})
