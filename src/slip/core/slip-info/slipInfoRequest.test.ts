/*
 * Checks that reading a slip answer is all or nothing, with a stub client in place of the network.
 */
import { expect, test } from 'vitest'
import { UnreadableAnswerError } from '@/kernel/guards/readAnswer'
import { buildSlipInfoRequest, requestBatchedSlipInfo } from './slipInfoRequest'

const ENTRY = '{"event":1,"market":2,"runner":3,"odds":1.5}'
const request = buildSlipInfoRequest({ entries: [], slipType: null, oddsType: 'CLASSIC', needSave: false })

function ask(entries: string) {
  // The entries are spliced in as JSON text, so a case can hold what the types forbid, such as
  // true for an entry or an object for the list.
  const client = { requestGraphql: async () => JSON.parse(`{"slipEntries":[{"entries":${entries}}]}`) }
  return requestBatchedSlipInfo(client, request)
}

test('one entry that cannot be read fails the whole answer, as the rest would be another bet', async () => {
  await expect(ask(`[${ENTRY}]`)).resolves.toMatchObject({ slipEntries: [{ entries: [{ odds: 1.5 }] }] })
  await expect(ask(`[${ENTRY},true]`)).rejects.toThrow(UnreadableAnswerError)
  await expect(ask('{}')).rejects.toThrow(UnreadableAnswerError)
})
