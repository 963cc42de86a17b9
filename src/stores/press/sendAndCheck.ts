import { isAnswerLost } from '@/api/errors/isAnswerLost'
import { NothingChangedError } from '@/api/errors/NothingChangedError'
import { OutcomeUnknownError } from '@/api/errors/OutcomeUnknownError'
import type { RequestOptions } from '@/api/graphql/requestOptions'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'

/** `undefined`: what the server holds does not tell. */
export type Finding = boolean | undefined

export interface CheckOptions {
  /**
   * Look into every refusal. For a change that is the same whoever made it, such as "off": an earlier press, of which
   * nobody knew the outcome, or another device may have made it.
   */
  checksRefusals?: boolean
  /** What to say when the outcome stays unknown, in place of the general text. */
  unknownMessage?: string
}

/**
 * For a mutation whose answer may get lost after the server has acted. `isDone` then asks the server what holds now:
 * - true: it is done, and gives `undefined` in place of the answer that was lost;
 * - false: nothing has changed, and it rejects with a `NothingChangedError`;
 * - `undefined`, or a question that fails: it rejects with an `OutcomeUnknownError`.
 *
 * The client repeats some mutations by itself after a lost answer. A refusal may then only say that the first attempt
 * has done its work, so it is looked into as well, and stands unless the work is done.
 */
export async function sendAndCheck<Answer>(
  send: (options: RequestOptions) => Promise<Answer>,
  isDone: (failure: unknown) => Finding | Promise<Finding>,
  { checksRefusals = false, unknownMessage }: CheckOptions = {},
): Promise<Answer | undefined> {
  const { isLoggedIn } = useIsLoggedIn()
  const wasLoggedIn = isLoggedIn.value
  let wasAnswerLost = false
  try {
    return await send({ onFailedAttempt: (failure) => void (wasAnswerLost ||= isAnswerLost(failure)) })
  } catch (failure) {
    const isLost = isAnswerLost(failure)
    // After a logout the server would tell of somebody else.
    if (!(isLost || wasAnswerLost || checksRefusals) || isLoggedIn.value !== wasLoggedIn) throw failure

    const ask = async () => isDone(failure)
    const asking = ask().catch(reportQuietly)
    useSnackbarsStore().keepPageUntil(asking)
    const finding = await asking
    if (finding) return undefined
    if (!isLost) throw failure
    const { $t } = useI18n()
    if (finding === undefined)
      throw new OutcomeUnknownError({ cause: failure, message: unknownMessage ?? $t('TOVU_OUTCOME_UNKNOWN') })
    throw new NothingChangedError({ cause: failure, message: $t('TOVU_NOTHING_CHANGED') })
  }
}
