import type { UiFormSchema } from '@/api/types/forms'
import type { FormCustomErrors } from '@/forms/schema/formErrors'
import type { FormDataObject } from '@/forms/schema/formValues'
import { addCustomFieldError, extractCustomerFormErrors } from '@/forms/server/customErrors'
import type { AbstractError } from '@/kernel/errors/AbstractError'
import {
  InvalidCreditCardTokenizeCode,
  InvalidPaymentsExceptionCode,
  PaymentsCardField,
  type PaymentsFormStep,
} from '@/payments/core/paymentsEnums'
import type { PaymentPayload } from './submitRequest'

/** Marks a field without a text under it. */
const MARK_ONLY = ' '

/** The fields that a code may be about, of which the first with a value is meant, and its message unless the error's. */
const CARD_ERRORS = new Map<string, { fields: PaymentsCardField[]; message?: string }>([
  [
    InvalidCreditCardTokenizeCode.TOKENIZE_ERROR_INVALID_PAN,
    { fields: [PaymentsCardField.CARD_NUMBER, PaymentsCardField.CARD] },
  ],
  [InvalidPaymentsExceptionCode.PAYMENT_ERROR_WRONG_PAN, { fields: [PaymentsCardField.CARD_NUMBER] }],
  [
    InvalidPaymentsExceptionCode.PAYMENT_ERROR_DATE_EXPIRED,
    { fields: [PaymentsCardField.CARD_EXPIRATION], message: MARK_ONLY },
  ],
  [
    InvalidPaymentsExceptionCode.PAYMENT_ERROR_WRONG_EXP_DATE,
    { fields: [PaymentsCardField.CARD_EXPIRATION], message: MARK_ONLY },
  ],
  [
    InvalidPaymentsExceptionCode.PAYMENT_ERROR_WRONG_NAME,
    { fields: [PaymentsCardField.CARD_HOLDER], message: MARK_ONLY },
  ],
])

/** The field errors of a failed submit; null unless the failure is about a card field that the form has. */
export function addCustomerFormPaymentsErrors(
  error: AbstractError,
  uiFormSchema: UiFormSchema,
  { formParams }: Pick<PaymentPayload, 'formParams'>,
): FormCustomErrors | null {
  const formData: FormDataObject = Object.fromEntries(formParams.map(({ key, value }) => [key, value]))
  const { fields = [], message = error.message } = CARD_ERRORS.get(error.code.toString()) ?? {}
  const field = fields.find((name) => formData[name])
  return field
    ? addCustomFieldError(extractCustomerFormErrors(uiFormSchema, formData), field, message, formData[field])
    : null
}

export function mergePaymentCustomErrors(
  customErrors: FormCustomErrors | undefined,
  cardNumberErrors: FormCustomErrors,
  formStep: PaymentsFormStep | null,
  steps: readonly PaymentsFormStep[],
): FormCustomErrors {
  return { ...customErrors, ...(formStep && steps.includes(formStep) && cardNumberErrors) }
}
