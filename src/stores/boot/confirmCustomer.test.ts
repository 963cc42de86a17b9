import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import { expect, test, vi } from 'vitest'
import { NothingChangedError } from '@/api/errors/NothingChangedError'
import { ApiRequestAbortedError } from '@/api/errors/transportErrors'
import { getUserData } from '@/api/operations/customer/customerData'
import type { RestRequestOptions } from '@/api/rest/RestClient'
import { Deferred } from '@/kernel/async/Deferred'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { MINUTE_MS } from '@/kernel/time/durations'
import { noteLoginBy } from '@/native/sessions/loginEvents'
import { noteLoginSent } from '@/native/sessions/sessionEvents'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { confirmCustomer } from './confirmCustomer'

test.each(['kept for a page', 'on its way'])(
  'an answer that is %s does not tell whose session it is now',
  async (state) => {
    const { backend, graphqlClient } = await setUpApp({ session: true })
    const answer = new Promise((resolve) => {
      graphqlClient.preload(() => [getUserData(graphqlClient, { options: {} }).then(resolve)])
    })
    if (state === 'kept for a page') await answer
    await confirmCustomer()
    expect(backend.inputsOf('getUserData')).toHaveLength(2)
  },
)

test('a change does not follow when the answer comes long after the press', async () => {
  const { backend } = await setUpApp({ session: true })
  backend.addFault({ operation: 'getUserData', hold: true })
  const confirmation = confirmCustomer()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  const { now } = Date
  vi.spyOn(Date, 'now').mockImplementation(() => now() + MINUTE_MS)
  backend.release()
  await expect(confirmation).rejects.toBeInstanceOf(NothingChangedError)
})

test('an answer that names nobody says that nothing was sent', async () => {
  const { graphqlClient } = await setUpApp({ session: true })
  vi.spyOn(graphqlClient, 'requestGraphql').mockResolvedValueOnce({ customerData: null })
  await expect(confirmCustomer()).rejects.toBeInstanceOf(NothingChangedError)
})

const guard = (_answer: unknown): _answer is unknown => true
const upload: RestRequestOptions<unknown> = { endpoint: '/account/upload/doc', method: 'POST', data: {}, guard }

test.each<{ what: string; request: RestRequestOptions<unknown>; isSent: boolean }>([
  { what: 'an upload', request: upload, isSent: false },
  { what: 'a record for analytics', request: { ...upload, isDetached: true }, isSent: true },
  { what: 'a read', request: { ...upload, method: 'GET' }, isSent: true },
])('while somebody else logs in in another tab, $what leaves: $isSent', async ({ request, isSent }) => {
  const { backend, restClient } = await setUpApp()
  await logIn()
  backend.addFault({ path: '/api-2/account', body: '{}' })
  noteLoginSent(backend.origin)
  noteLoginBy()
  const outcome = await restClient.request(request).catch((error: unknown) => error)
  expect(outcome instanceof ApiRequestAbortedError).toBe(!isSent)
  expect([backend.requests('/api-2/account').length, useAuthStore().isLoggedIn]).toEqual([Number(isSent), isSent])
})

test.each([true, false])('on a new origin an upload waits for a session that is theirs (%s)', async (isTheirs) => {
  const refresh = new Deferred<boolean>()
  const { backend, restClient } = await setUpApp({ refreshSession: () => refresh.promise })
  backend.addFault({ path: '/api-2/account', body: '{}' })
  useEventsBus().initialize()
  useEventsBus().emit(BusEvent.API_ORIGIN_UPDATED, { origin: backend.origins.second, source: 'test' })
  const sending = restClient.request(upload).then(
    () => true,
    () => false,
  )
  await restClient.request({ endpoint: '/time', guard })
  expect(backend.requests('/api-2/account')).toEqual([])
  refresh.resolve(isTheirs)
  expect([await sending, backend.requests('/api-2/account').length]).toEqual([isTheirs, Number(isTheirs)])
})
