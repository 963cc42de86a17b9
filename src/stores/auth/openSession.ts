import { useGraphqlClient } from '@/api/connection/apiClients'
import { ApiError } from '@/api/errors/ApiError'
import { isAnswerLost } from '@/api/errors/isAnswerLost'
import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import { ApiRequestAbortedError } from '@/api/errors/transportErrors'
import type { RequestOptions } from '@/api/graphql/requestOptions'
import { getUserData } from '@/api/operations/customer/customerData'
import type { CustomerData } from '@/api/types/customer/customerData'
import { endOwedSession, endOwedSessions } from '@/native/sessions/endOwedSessions'
import { isLoginUnderWay, whileLoggingIn } from '@/native/sessions/loginsUnderWay'
import { type CustomerNames, isNameOf, isOwnerOfPhone } from '@/native/sessions/owner'
import { isLogoutOwed, noteSession } from '@/native/sessions/sessions'
import { type Finding, sendAndCheck } from '@/stores/press/sendAndCheck'

const CHECK_TIMEOUT = 10_000

/** Another login has come in between, or the customer has closed the notice that offers to retry. */
const isGivenUp = (failure: unknown) =>
  failure instanceof ApiRequestAbortedError || (failure instanceof ApiError && failure.isRetryDeclined)

interface Door<Answer> {
  /** Whom the login names, if that is known. */
  username?: string
  /** After a lost answer: whether it is the session of this customer that was to be opened. */
  isExpected(customer: CustomerNames): Finding
  /** Whether this answer has opened a session. */
  opens?(answer: Answer): boolean
}

async function findSession(isExpected: Door<unknown>['isExpected']): Promise<Finding> {
  try {
    const options = { silent: true, timeout: CHECK_TIMEOUT }
    const { customerData } = await getUserData(useGraphqlClient(), { options: {} }, options)
    const { customerLogin, email, phone } = customerData ?? {}
    return isExpected({ account: customerLogin, others: [email, phone] })
  } catch (error) {
    if (error instanceof GqlApiSessionExpiredError) return false
    throw error
  }
}

/** `recogniseCustomer` notes the new session. Until then a refusal is a late one, of what was asked before the login. */
function noteLogin(username?: string): void {
  noteSession('noLogoutOwed')
  // Nor may the owner be logged in over it, unless it names them.
  if (!isOwnerOfPhone({ others: [username] })) noteSession('foundOther')
}

async function goThrough<Answer>(
  send: (options: RequestOptions) => Promise<Answer>,
  { username, isExpected, opens = () => true }: Door<Answer>,
) {
  // A session that was there before, or comes of an earlier login, proves nothing, and no refusal ends it.
  const mayBeOpen = isLogoutOwed() || isLoginUnderWay()
  const noteRefusal = () => mayBeOpen || noteSession('noLogoutOwed')
  noteSession('logoutOwed')
  try {
    return await whileLoggingIn(async () => {
      const answer = await sendAndCheck(send, (failure) =>
        mayBeOpen || isGivenUp(failure) ? undefined : findSession(isExpected),
      )
      if (answer === undefined || opens(answer)) noteLogin(username)
      else noteRefusal()
      return answer
    })
  } catch (error) {
    // To the customer it is a failed login either way: a session that it may have opened is ended, and not used.
    if (isAnswerLost(error)) void endOwedSessions()
    else noteRefusal()
    throw error instanceof Error && error.cause instanceof ApiError ? error.cause : error
  }
}

/**
 * Sends a login, for the customer whom `username` names, if that is known. When nobody can tell whether it was carried
 * out, the session may be open although the login has failed: it is then owed a logout.
 */
export function openSession<Answer>(
  send: (options: RequestOptions) => Promise<Answer>,
  username?: string,
): Promise<Answer | undefined> {
  const isExpected = (customer: CustomerNames) => (username && isNameOf(customer, username)) || undefined
  return goThrough(send, { username, isExpected })
}

/**
 * Sends a step of a registration. The one that `opens` an account also opens its session. Gives `undefined` when that
 * answer was lost: the server must then be asked who is in.
 */
export async function openNewAccount<Answer extends { customerData?: CustomerData | null }>(
  send: (options: RequestOptions) => Promise<Answer>,
  opens: (answer: Answer) => boolean,
): Promise<Answer | undefined> {
  // A logout that is owed here could overtake the new session.
  await endOwedSession()
  const isExpected = ({ account }: CustomerNames) => (account ? !isOwnerOfPhone({ account }) : undefined)
  return goThrough<Answer>(send, { isExpected, opens })
}
