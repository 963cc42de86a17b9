/*
 * Runs `sendAndCheck` against the test backend, whose faults lose an answer or refuse a mutation.
 * The first test goes through `usePress`, to see which outcome a finding leads to; the others call
 * `sendAndCheck` directly and watch whether `isDone` is asked at all. Faults are armed before the
 * request that should meet them, or from `onFailedAttempt` when they are meant for the client's
 * repeat.
 */
import { expect, test, vi } from 'vitest'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { isAnswerLost } from '@/api/errors/isAnswerLost'
import { ApiConnectionError } from '@/api/errors/transportErrors'
import type { RequestOptions } from '@/api/graphql/requestOptions'
import { doInitPassword } from '@/api/operations/customer/profile'
import { doChangeCustomerNickname } from '@/api/operations/customer/customerData'
import { Deferred } from '@/kernel/async/Deferred'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { logIn } from '@testing/customerApp'
import { setUpApp } from '@testing/setUpApp'
import { type Finding, sendAndCheck } from './sendAndCheck'
import { usePress } from './usePress'

const REPEATED = 'doChangeCustomerNickname'

const changeNickname = (options?: RequestOptions) =>
  doChangeCustomerNickname(useGraphqlClient(), { options: { nickname: 'Ada' } }, options)
const setPassword = () => doInitPassword(useGraphqlClient(), { options: { password: 'Secret-123' } })

async function setUp() {
  const { backend } = await setUpApp()
  await feedBootAnswers()
  await logIn()
  return backend
}

test.each<{ holds: Finding | Error; status: string; says?: string }>([
  { holds: true, status: 'done' },
  { holds: false, status: 'refused', says: 'nothing has changed' },
  { holds: undefined, status: 'unknown', says: 'We do not know' },
  { holds: new Error('Broken'), status: 'unknown', says: 'We do not know' },
])('after a lost answer the server says $holds, so the press is $status', async ({ holds, status, says }) => {
  const backend = await setUp()
  backend.addFault({ operation: 'doInitPassword', drop: 'after' })
  // The thrown error is caught inside `sendAndCheck` and leaves no finding, so this row must end
  // like the one that holds `undefined`.
  const isDone = async () => {
    if (holds instanceof Error) throw holds
    return holds
  }
  // The mocked handlers take the place of the error dialog and the outcome dialog, which
  // `usePress` would open by itself.
  const { press } = usePress(() => sendAndCheck(setPassword, isDone), { onRefused: vi.fn(), onUnknown: vi.fn() })
  const outcome = await press()
  expect(outcome?.status).toBe(status)
  if (says) expect(outcome).toMatchObject({ error: { message: expect.stringContaining(says) } })
})

test.each([
  { tries: 'the only try', isChecked: false },
  { tries: 'the only try', checksRefusals: true, isChecked: true },
  { tries: "the client's own repeat", isRepeat: true, isChecked: true },
])('a refusal of $tries stands unless the server holds the change', async ({ isRepeat, isChecked, checksRefusals }) => {
  const backend = await setUp()
  const isDone = vi.fn(() => false)
  const refuseNext = () =>
    backend.addFault({ operation: REPEATED, times: 1, error: { errorCode: 'NO', message: 'No' } })
  const send = () => {
    // Here the first attempt only loses its answer. The refusal is armed once that has failed, so
    // that it meets the repeat.
    if (isRepeat) backend.addFault({ operation: REPEATED, times: 1, drop: 'after' })
    else refuseNext()
    return sendAndCheck(
      ({ onFailedAttempt }) =>
        changeNickname({
          onFailedAttempt(failure) {
            // This handler stands where that of `sendAndCheck` would, so it has to pass the
            // failure on. Otherwise `sendAndCheck` would not learn of the lost answer and would
            // throw the refusal without asking `isDone`.
            onFailedAttempt?.(failure)
            if (isAnswerLost(failure)) refuseNext()
          },
        }),
      isDone,
      { checksRefusals },
    )
  }
  await expect(send()).rejects.toThrow('No')
  expect(isDone).toHaveBeenCalledTimes(isChecked ? 1 : 0)
  isDone.mockReturnValue(true)
  // With the change found, the same refusal now counts as done and gives `undefined`. The
  // unchecked row is left out, because its refusal would be thrown again.
  if (isChecked) expect(await send()).toBeUndefined()
})

test('after a logout the server is not asked, since it would tell of somebody else', async () => {
  await setUp()
  const answer = new Deferred<void>()
  const isDone = vi.fn(() => true)
  const sent = sendAndCheck(() => answer.promise, isDone)
  // The session must end before the answer fails: `sendAndCheck` compares the login state at the
  // start with that at the moment of failure.
  useAuthStore().forgotSession()
  answer.reject(new ApiConnectionError())
  await expect(sent).rejects.toThrow(ApiConnectionError)
  expect(isDone).not.toHaveBeenCalled()
})
