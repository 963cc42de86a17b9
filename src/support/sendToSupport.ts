import { useI18n } from '@/stores/i18n/useI18n'
import { sendAndCheck } from '@/stores/press/sendAndCheck'

/** For a message that the operator's people read: nothing tells whether it has arrived when the answer is lost. */
export function sendToSupport<Answer>(send: () => Promise<Answer>): Promise<Answer | undefined> {
  return sendAndCheck(send, () => undefined, { unknownMessage: useI18n().$t('TOVU_MESSAGE_OUTCOME_UNKNOWN') })
}
