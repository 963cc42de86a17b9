import { GqlApiPreviousRequestHasNotExpired } from '@/api/errors/subRequestErrors'
import type { RequestOptions } from '@/api/graphql/requestOptions'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { useI18n } from '@/stores/i18n/useI18n'
import { sendAndCheck } from '@/stores/press/sendAndCheck'

const WRONG_CODE_REFUSALS = ['WRONG_CODE', 'INVALID_CODE', 'INVALID_OTP_CODE', 'INVALID_VERIFICATION_TOKEN']

/** While a code is good the server sends no other, so after a lost answer such a refusal means that the code went out. */
export function sendCode<Answer>(send: (options: RequestOptions) => Promise<Answer>): Promise<Answer | undefined> {
  const unknownMessage = useI18n().$t('TOVU_CODE_OUTCOME_UNKNOWN')
  return sendAndCheck(send, (failure) => failure instanceof GqlApiPreviousRequestHasNotExpired || undefined, {
    unknownMessage,
  })
}

/**
 * For a code that only opens the next step, which the server guards by itself. A code is good once: refused after a lost
 * answer, it has most likely passed, and whoever was let through in error is asked for a code again.
 */
export function passCode<Answer>(send: (options: RequestOptions) => Promise<Answer>): Promise<Answer | undefined> {
  return sendAndCheck(
    send,
    (failure) => WRONG_CODE_REFUSALS.includes(toAbstractError(failure).code.toString()) || undefined,
  )
}
