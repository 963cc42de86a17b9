import { useGraphqlClient } from '@/api/connection/apiClients'
import { ApiError } from '@/api/errors/ApiError'
import { isAnswerLost } from '@/api/errors/isAnswerLost'
import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import { ApiRequestAbortedError } from '@/api/errors/transportErrors'
import type { RequestOptions } from '@/api/graphql/requestOptions'
import { getUserData } from '@/api/operations/customer/customerData'
import type { CustomerData } from '@/api/types/customer/customerData'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { endLeftSession, endLeftSessions } from '@/native/sessions/endLeftSession'
import { noteLogin } from '@/native/sessions/loginEvents'
import { getSessionOrigin, trackLogin } from '@/native/sessions/loginsUnderWay'
import {
  isLoginOvertaken,
  trackNewLogin,
  trackRefusal,
  wasLogoutOwed,
  whileLoggingIn,
} from '@/native/sessions/ownLogin'
import { type CustomerNames, isNameOf, isOwnerOfPhone } from '@/native/sessions/sessionEvents'
import { type Finding, sendAndCheck } from '@/stores/press/sendAndCheck'

const CHECK_TIMEOUT = 10_000

/** Another login or a logout has come in between, or the customer has closed the notice that offers to retry. */
const isGivenUp = (failure: unknown) =>
  failure instanceof ApiRequestAbortedError || (failure instanceof ApiError && failure.isRetryDeclined)

interface Door<Answer> {
  /** Whom the login names, if that is known. */
  username?: string
  /** Nobody else can come in by it. */
  isRenewal?: boolean
  /** After a lost answer: whether it is the session of this customer that was to be opened. */
  isExpected(customer: CustomerNames): Finding
  /** Whether this answer has opened a session. */
  opens?(answer: Answer): boolean
  /** False when another tab's login has replaced the session meanwhile. */
  isStillIn?(answer: Answer): Promise<boolean>
}

/** A session that was left there before the login proves nothing. */
async function findSession(isExpected: Door<unknown>['isExpected'], failure?: unknown): Promise<Finding> {
  if (wasLogoutOwed() || isGivenUp(failure)) return undefined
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

async function sendLogin<Answer>(
  send: (options: RequestOptions) => Promise<Answer>,
  { username, isRenewal, isExpected, opens = () => true, isStillIn }: Door<Answer>,
) {
  // An address that the owner gave up may be somebody else's by now.
  trackNewLogin(isRenewal ? username : undefined)
  // The client asks before each sending. The notice that offers to retry may stay open for minutes, and by then the other
  // tabs would have stopped waiting for the login, and end its session. Or one of them has let somebody else in, or out.
  const isStillWanted = () => {
    if (isLoginOvertaken()) return false
    trackLogin()
    return true
  }
  try {
    const sendTracked = (travel: RequestOptions) => send({ ...travel, isStillWanted })
    const answer = await sendAndCheck(sendTracked, (failure) => findSession(isExpected, failure))
    if (answer !== undefined && (await isStillIn?.(answer)) === false) return undefined
    if (answer === undefined || opens(answer)) noteLogin(getSessionOrigin(), username)
    else trackRefusal()
    return answer
  } catch (error) {
    if (!isAnswerLost(error)) trackRefusal()
    // To the customer it is a failed login either way: a session that it may have opened is ended, and not used.
    throw error instanceof Error && error.cause instanceof ApiError ? error.cause : error
  }
}

async function goThrough<Answer>(send: (options: RequestOptions) => Promise<Answer>, door: Door<Answer>) {
  try {
    return await whileLoggingIn(sendLogin(send, door))
  } catch (error) {
    if (isAnswerLost(error)) void endLeftSessions()
    throw error
  }
}

/**
 * Sends a login, for the customer whom `username` names, if that is known. When nobody can tell whether it was carried
 * out, the session may be open although the login has failed: it then owes a logout.
 */
export function openSession<Answer>(
  send: (options: RequestOptions) => Promise<Answer>,
  username?: string,
  isRenewal = false,
): Promise<Answer | undefined> {
  return goThrough(send, {
    username,
    isRenewal,
    isExpected: (customer) => (username && isNameOf(customer, username)) || undefined,
  })
}

/** The answer names the new customer, who would then bet with the money of whoever has logged in after them. */
async function isNewcomerIn({ customerData }: { customerData?: CustomerData | null }): Promise<boolean> {
  const login = customerData?.customerLogin
  if (!login || !isLoginOvertaken()) return true
  return Boolean(await findSession(({ account }) => account === login).catch(reportQuietly))
}

/**
 * Sends a step of a registration. The one that `opens` an account also opens its session, in place of the one that
 * another tab may be using. Gives `undefined` when that answer was lost, or when another tab's login has replaced the
 * session: the server must then be asked who is in.
 */
export async function openNewAccount<Answer extends { customerData?: CustomerData | null }>(
  send: (options: RequestOptions) => Promise<Answer>,
  opens: (answer: Answer) => boolean,
): Promise<Answer | undefined> {
  // A logout that is owed here could overtake the new session.
  await endLeftSession(getSessionOrigin())
  const isExpected = ({ account }: CustomerNames) => (account ? !isOwnerOfPhone({ account }) : undefined)
  return goThrough<Answer>(send, { isExpected, opens, isStillIn: isNewcomerIn })
}
