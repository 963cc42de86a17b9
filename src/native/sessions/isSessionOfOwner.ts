import { GqlBatchedClient } from '@/api/graphql/GqlBatchedClient'
import { getUserData } from '@/api/operations/customer/customerData'
import { isOwnerOfPhone } from './owner'
import { readSessions } from './sessions'

/** The app waits for the answer before it moves. */
const TIMEOUT = 5000

/** Asks the server, for a phone that has lost its record. Never fails: a session of which nothing is heard is nobody's. */
export async function isSessionOfOwner(origin: string): Promise<boolean> {
  if (!readSessions().isOwnerIn) return false
  const client = new GqlBatchedClient({ origin })
  const answer = getUserData(client, { options: {} }, { timeout: TIMEOUT, retry: 0, silent: true })
  // Nothing else will join this client's batch.
  void client.flush()
  return answer.then(
    ({ customerData }) => isOwnerOfPhone({ account: customerData?.customerLogin }),
    () => false,
  )
}
