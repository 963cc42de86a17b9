import { useGraphqlClient } from '@/api/connection/apiClients'
import { ApiError } from '@/api/errors/ApiError'
import { isAnswerLost } from '@/api/errors/isAnswerLost'
import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import { ApiRequestAbortedError } from '@/api/errors/transportErrors'
import type { RequestOptions } from '@/api/graphql/requestOptions'
import { getUserData } from '@/api/operations/customer/customerData'
import { endLeftSessions } from '@/native/sessions/endLeftSession'
import {
  getSessionOrigin,
  trackLogin,
  trackRefusal,
  wasLogoutOwed,
  whileLoggingIn,
} from '@/native/sessions/loginsUnderWay'
import { isNameOf, noteLogin, noteLoginBy } from '@/native/sessions/sessionEvents'
import { type Finding, sendAndCheck } from '@/stores/press/sendAndCheck'

const CHECK_TIMEOUT = 10_000

/** Another login or a logout has come in between, or the customer has closed the notice that offers to retry. */
const isGivenUp = (failure: unknown) =>
  failure instanceof ApiRequestAbortedError || (failure instanceof ApiError && failure.isRetryDeclined)

/** After a lost answer: whether this customer's session is there. One that was left there before proves nothing. */
async function isLoggedInAs(username: string | undefined, failure: unknown): Promise<Finding> {
  if (!username || wasLogoutOwed() || isGivenUp(failure)) return undefined
  try {
    const options = { silent: true, timeout: CHECK_TIMEOUT }
    const { customerData } = await getUserData(useGraphqlClient(), { options: {} }, options)
    const { customerLogin, email, phone } = customerData ?? {}
    return isNameOf({ account: customerLogin, others: [email, phone] }, username) || undefined
  } catch (error) {
    if (error instanceof GqlApiSessionExpiredError) return false
    throw error
  }
}

async function sendLogin<Answer>(send: (options: RequestOptions) => Promise<Answer>, username: string | undefined) {
  trackLogin()
  noteLoginBy(username)
  try {
    const answer = await sendAndCheck(send, (failure) => isLoggedInAs(username, failure))
    noteLogin(getSessionOrigin(), username)
    return answer
  } catch (error) {
    if (!isAnswerLost(error)) trackRefusal()
    // To the customer it is a failed login either way: a session that it may have opened is ended, and not used.
    throw error instanceof Error && error.cause instanceof ApiError ? error.cause : error
  }
}

/**
 * Sends a login, for the customer whom `username` names, if that is known. When nobody can tell whether it was carried
 * out, the session may be open although the login has failed: it then owes a logout.
 */
export async function openSession<Answer>(
  send: (options: RequestOptions) => Promise<Answer>,
  username?: string,
): Promise<Answer | undefined> {
  try {
    return await whileLoggingIn(sendLogin(send, username))
  } catch (error) {
    if (isAnswerLost(error)) void endLeftSessions()
    throw error
  }
}
