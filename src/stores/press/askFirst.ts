import { isAnswerLost } from '@/api/errors/isAnswerLost'
import { NothingChangedError } from '@/api/errors/NothingChangedError'
import { promiseTimeout } from '@/kernel/async/promiseTimeout'
import { SECOND_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { useI18n } from '@/stores/i18n/useI18n'

const PATIENCE_MS = 10 * SECOND_MS

/**
 * For what a press must know before it spends or changes something, such as the present price or the limits in force. A
 * query waits for the connection, for minutes perhaps, and nothing may follow by itself when the customer has long gone on.
 * So a late answer counts as none, and without one it is certain that nothing has changed.
 */
export async function askFirst<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  const { $t } = useI18n()
  const startedAt = ServerDate.now()
  const refuse = (cause?: unknown) => new NothingChangedError({ cause, message: $t('TOVU_NOTHING_CHANGED') })
  const answer = await promiseTimeout({
    promise: ask(),
    timeout: PATIENCE_MS,
    error: (failure) => (failure === undefined || isAnswerLost(failure) ? refuse(failure) : failure),
  })
  // The timer stands still while the phone sleeps.
  if (ServerDate.now() - startedAt > PATIENCE_MS) throw refuse()
  return answer
}
