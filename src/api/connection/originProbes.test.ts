/*
 * Holds the query text that the probe spells out by hand against the one built for the real
 * operation, as the server goes by the exact layout.
 */
import { setUpApp } from '@testing/setUpApp'
import { expect, test, vi } from 'vitest'
import { getTimestamp } from '@/api/operations/system/system'
import { postTimestamp } from './originProbes'

test('the query probe sends the very text that a client would', async () => {
  const { backend, graphqlClient } = await setUpApp()
  const fetch = vi.spyOn(globalThis, 'fetch')
  await postTimestamp(backend.origin)
  await getTimestamp(graphqlClient)

  // Awaited in turn, so the probe's request comes first.
  const [probed, asked] = fetch.mock.calls.map(([, init]) => JSON.parse(String(init?.body))[0].query)
  expect(probed).toBe(asked)
})
