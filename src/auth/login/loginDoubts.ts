import { isAnswerLost } from '@/api/errors/isAnswerLost'
import { isRecord } from '@/kernel/guards/guards'
import { getPhoneOwner } from '@/native/sessions/owner'
import { changeSessions, readSessions } from '@/native/sessions/sessions'

/** What the login form says while nobody knows whether a change has gone through. */
const WARNINGS = {
  twoFactor: 'TOVU_TFA_LOGIN_IN_DOUBT',
  password: 'TOVU_PASSWORD_OUTCOME_UNKNOWN',
  contact: 'TOVU_CONTACT_LOGIN_IN_DOUBT',
}

function readDoubts(): Record<string, unknown> {
  const { inDoubt } = readSessions()
  return isRecord(inDoubt) ? inDoubt : {}
}

/**
 * Sends a change of what the customer logs in with. The origin that swallows the answer may take the session along, and
 * whatever the page would say: so the doubt is noted beforehand, and outlasts a logout and a restart.
 */
export async function changeLogin<Answer>(means: keyof typeof WARNINGS, send: () => Promise<Answer>): Promise<Answer> {
  const owner = getPhoneOwner()
  const before = readDoubts()[means]
  const note = (value: unknown) => changeSessions(() => ({ inDoubt: { ...readDoubts(), [means]: value } }))
  note(owner)
  try {
    const answer = await send()
    note(undefined)
    return answer
  } catch (error) {
    // A refusal tells nothing of an earlier attempt. After a lost answer the doubt is noted again: the login that carries
    // the session to a new origin has ended it, and the change may arrive later still.
    note(isAnswerLost(error) ? owner : before)
    throw error
  }
}

/** The keys of the warnings for the customer who was here last. Nobody else's concern them. */
export function getLoginWarnings(): string[] {
  const doubts = readDoubts()
  return Object.entries(WARNINGS).flatMap(([means, warning]) => (doubts[means] === getPhoneOwner() ? warning : []))
}

/** A login has answered them. */
export function endLoginDoubts(): void {
  changeSessions(() => ({ inDoubt: undefined }))
}
