/*
 * Decides what the server's answer to a payment form amounts to. `readSubmitAnswer` checks the
 * types of the fields first, then the form, and only then uses `isPaid` and `isFinal` to tell a
 * refusal or an empty answer from one to go on with. What it returns is the object it was given.
 */
import { ApiError } from '@/api/errors/ApiError'
import { ApiErrorCode } from '@/api/errors/apiErrorCodes'
import type { SubmitPaymentResult } from '@/api/types/finance/payments'
import { isRecord, isString } from '@/kernel/guards/guards'
import { listOf, optional, readRecord, UnreadableAnswerError } from '@/kernel/guards/readAnswer'
import { assertFormReadable } from '@/payments/core/form/paymentSchemas'
import { InvalidPaymentsExceptionCode, PaymentsStatus } from '@/payments/core/paymentsEnums'

const text = optional(isString)

export function isPaid({ result }: SubmitPaymentResult): boolean {
  return result === PaymentsStatus.OK || result === PaymentsStatus.SUCCESS
}

/** The payment needs no further form, and no page of the provider. */
export function isFinal({ uiFormSchema, redirectUrl, htmlContent }: SubmitPaymentResult): boolean {
  return !uiFormSchema && !redirectUrl && !htmlContent
}

/** Throws for a refusal that came as an answer, and for an answer that tells nothing. */
export function readSubmitAnswer<Answer extends SubmitPaymentResult>(answer: Answer): Answer {
  const { result, msg } = readRecord<SubmitPaymentResult>(answer, {
    result: text,
    msg: text,
    redirectUrl: text,
    redirectMethod: text,
    redirectCharset: text,
    redirectFormParams: optional(isRecord),
    htmlContent: text,
    htmlContentProperties: optional(listOf()),
  })
  assertFormReadable(answer)

  // An error without a message is a refusal only if nothing follows it; with a form or a redirect
  // it passes.
  if (result === PaymentsStatus.ERROR && (msg || isFinal(answer))) {
    throw new ApiError({
      message: msg || undefined,
      code: new ApiErrorCode(InvalidPaymentsExceptionCode.PAYMENT_ERROR),
    })
  }
  // A message, a paid result or a payment id is enough. Without them a next step is needed, so
  // `LOADING` alone throws.
  const isAccepted = msg || isPaid(answer) || ('paymentId' in answer && answer.paymentId)
  if (!isAccepted && isFinal(answer)) throw new UnreadableAnswerError(answer)
  return answer
}
