import { isAnswerLost } from '@/api/errors/isAnswerLost'
import type { RequestOptions } from './requestOptions'

/**
 * For a mutation whose repeat the server refuses. The client repeats it by itself after a lost answer, so the refusal
 * may only say that the first attempt has done its work. `hasActed` decides, and then there is no answer to give.
 */
export async function sendRepeatable<Answer>(
  send: (options: RequestOptions) => Promise<Answer>,
  hasActed: (refusal: unknown) => boolean | Promise<boolean>,
): Promise<Answer | undefined> {
  let wasAnswerLost = false
  try {
    return await send({ onFailedAttempt: (failure) => void (wasAnswerLost ||= isAnswerLost(failure)) })
  } catch (refusal) {
    if (wasAnswerLost && (await hasActed(refusal))) return undefined
    throw refusal
  }
}
