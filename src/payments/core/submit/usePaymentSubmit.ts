import { OtpCodeRequiredExceptionCode, PinCodeRequiredExceptionCode } from '@/api/enums/errorCodes'
import { isAnswerLost } from '@/api/errors/isAnswerLost'
import { NothingChangedError } from '@/api/errors/NothingChangedError'
import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import type { RequestOptions } from '@/api/graphql/requestOptions'
import type { SubmitPaymentResult } from '@/api/types/finance/payments'
import { CustomerFormError } from '@/forms/server/CustomerFormError'
import { AbstractError } from '@/kernel/errors/AbstractError'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { MINUTE_MS } from '@/kernel/time/durations'
import { hasSleptSince } from '@/kernel/time/hasSleptSince'
import { noop } from '@/kernel/values/functions'
import { useCreditCardTokenization } from '@/payments/core/cards/useCreditCardTokenization'
import type { usePaymentSystemData } from '@/payments/core/form/usePaymentSystemData'
import { PaymentErrorCode, PaymentFormFieldName } from '@/payments/core/paymentsEnums'
import { waitForPageChange } from '@/routing/waitForPageChange'
import { useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { PresetName } from '@/stores/dialogs/dialogEnums'
import type { DialogOptions } from '@/stores/dialogs/dialogRecord'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { usePress } from '@/stores/press/usePress'
import { reloadMoney, showPaymentOutcomeUnknown } from './lostPayment'
import { isFinal, readSubmitAnswer } from './readSubmitAnswer'
import { runPaymentSubmit } from './runPaymentSubmit'
import { findFormParam, type PaymentPayload, type PaymentSubmitRequest } from './submitRequest'
import { forgetPayment, notePayment } from './untoldPayment'

type SubmittedForm = Pick<
  ReturnType<typeof usePaymentSystemData>,
  'amount' | 'isFormPending' | 'paymentsProcedureStatus' | 'creditCards' | 'startTurn' | 'dropCardSecrets'
>

interface SubmitSteps<Answer> {
  send(payload: PaymentPayload, options: RequestOptions): Promise<Answer>
  onAnswer(answer: Answer, request: PaymentSubmitRequest): void
  /** The dialog for a payment that went through after its form was left. */
  describeLateSuccess(answer: Answer): DialogOptions
  /** Throws what the caller is to show. */
  onRefusal(error: AbstractError, request: PaymentSubmitRequest): Promise<never>
}

/** Refusals that would lead a customer who has left the form somewhere else. */
const LEADING_CODES = [
  PaymentErrorCode.DISABLED_ERROR,
  PinCodeRequiredExceptionCode.PIN_CODE_VERIFICATION_NEEDED,
  OtpCodeRequiredExceptionCode.OTP_CODE_VERIFICATION_NEEDED,
]

/**
 * Sends a payment form, once. The submit gives the answer that the form now shows, and rejects with a refusal. Null
 * means that the caller has nothing to show: nothing was sent, the form was left, or the customer has been told.
 */
export function usePaymentSubmit<Answer extends SubmitPaymentResult>(form: SubmittedForm, steps: SubmitSteps<Answer>) {
  const { $t } = useI18n()
  const { isFormPending, paymentsProcedureStatus } = form
  const { doTokenize, tokenizePayload, resetToken } = useCreditCardTokenization()
  const unlessLoggedOut = useUnlessLoggedOut()
  // Refusals are the caller's to show, and a lost answer is told below.
  const { press } = usePress(
    async (payload: PaymentPayload) => {
      notePayment()
      try {
        return readSubmitAnswer(await steps.send(payload, { timeout: MINUTE_MS }).finally(waitForPageChange))
      } catch (failure) {
        // An expired session refuses the payment and ends: the press then gives no outcome, but nothing was paid.
        if (!isAnswerLost(failure)) forgetPayment()
        throw failure
      }
    },
    { onRefused: noop, onUnknown: noop },
  )

  async function send(request: PaymentSubmitRequest, isShown: () => boolean): Promise<Answer | null> {
    const pressedAt = Date.now()
    // Outside the press: when this answer is lost, it is certain that nothing was paid.
    await unlessLoggedOut(doTokenize(request.payload, form.creditCards.value))
    if (isShown() && hasSleptSince(pressedAt)) throw new NothingChangedError({ message: $t('TOVU_NOTHING_CHANGED') })
    const outcome = isShown() ? await press(tokenizePayload.value) : undefined
    if (!outcome) return null
    if (outcome.status === 'unknown') void showPaymentOutcomeUnknown().then((isRead) => isRead && forgetPayment())
    else forgetPayment()
    if (outcome.status === 'refused') throw outcome.error
    if (outcome.status === 'done' && isShown()) return outcome.result

    // A customer who hears nothing of it would pay again.
    if (outcome.status === 'done' && isFinal(outcome.result)) {
      useDialogs().showDialog({
        presetName: PresetName.ALERT_SUCCESS,
        options: steps.describeLateSuccess(outcome.result),
      })
    }
    if (isShown()) form.dropCardSecrets()
    reloadMoney()
    return null
  }

  async function refuse(error: AbstractError, request: PaymentSubmitRequest): Promise<never> {
    try {
      return await steps.onRefusal(error, request)
    } catch (shown) {
      // An error under a field lasts only while the field holds the refused value.
      if (!(shown instanceof CustomerFormError)) form.dropCardSecrets()
      throw shown
    }
  }

  return async function submit(request: PaymentSubmitRequest): Promise<Answer | null> {
    if (isFormPending.value) return null
    const isShown = form.startTurn()
    return runPaymentSubmit(
      { action: request.action, isFormPending, paymentsProcedureStatus, resetToken },
      async () => {
        let answer: Answer | null
        try {
          answer = await send(request, isShown)
        } catch (failure) {
          const error = toAbstractError(failure)
          if (error instanceof GqlApiSessionExpiredError) return null
          if (isShown()) return refuse(error, request)
          // Without the code it only tells: a customer who hears nothing would take the payment for made.
          if (LEADING_CODES.some((code) => error.code.equals(code))) throw new AbstractError({ message: error.message })
          throw error
        }
        if (!answer) return null

        // The field takes keys while the request is under way, but the answer is about the amount that was sent.
        form.amount.value = String(findFormParam(request.payload, PaymentFormFieldName.AMOUNT) || form.amount.value)
        steps.onAnswer(answer, request)
        return answer
      },
    )
  }
}
