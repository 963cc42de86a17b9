/*
 * Describes payment forms for the client and reads back what it sends. describeForm turns a list
 * of fields into a layout and a JSON schema, readValues makes a plain record of the answer, and
 * checkFields tests that record against the same field definitions. A form of several steps keeps
 * its place in hidden fields, the step among them.
 */
import type { UiFormField } from '@/api/types/forms'
import type { SubmitPaymentInput } from '@/api/types/finance/payments'
import { FormControlType } from '@/forms/schema/FormControlType'
import { PaymentsFormStep } from '@/payments/core/paymentsEnums'
import { OperationError } from '@backend/core/OperationError'

export type FormValues = Partial<Record<string, string>>

export interface PaymentField extends UiFormField {
  isOptional?: boolean
  pattern?: string
  /** The error code for a value that is missing or does not fit. */
  refusal?: string
}

/**
 * Taken from describeForm, so the type follows what it returns.
 */
export type PaymentForm = ReturnType<typeof describeForm>

/**
 * The ids are the keys under which the values come back. The name pattern allows single spaces
 * between words and one at the end. The card number has no pattern, since requireCard judges it.
 */
export const fields = {
  amount: { id: 'amount', widget: FormControlType.FastSum, title: 'Amount' },
  bonus: { id: 'cust_bcodes', widget: FormControlType.DepositBonus, title: 'Bonus', isOptional: true },
  savedCard: { id: 'card', widget: FormControlType.CreditCardSelector, title: 'Card', isOptional: true },
  cardNumber: {
    id: 'cardnumber',
    widget: FormControlType.CardNumber,
    title: 'Card number',
    refusal: 'PAYMENT_ERROR_WRONG_PAN',
  },
  cardHolder: {
    id: 'cardholder',
    widget: FormControlType.Text,
    title: 'Name on the card',
    pattern: '^[A-Za-z.-]+(?: [A-Za-z.-]+)* ?$',
    refusal: 'PAYMENT_ERROR_WRONG_NAME',
  },
  expiration: {
    id: 'expiration',
    widget: FormControlType.CardExpirationDate,
    title: 'Expiry date',
    pattern: '^[0-9]{2}/[0-9]{2}$',
    refusal: 'PAYMENT_ERROR_WRONG_EXP_DATE',
  },
  cvc: { id: 'cvc', widget: FormControlType.CardCvv, title: 'CVC', pattern: '^[0-9]{3,4}$' },
} satisfies Record<string, PaymentField>

/** Carries the values of earlier steps on. */
export function hiddenFields(values: FormValues): PaymentField[] {
  // Empty and missing values are dropped, so a deposit without a bonus carries no bonus field on.
  return Object.entries(values).flatMap(([id, defaultValue]) =>
    defaultValue ? { id, widget: FormControlType.Hidden, hidden: true, defaultValue, isOptional: true } : [],
  )
}

/** Every step is sent under the system's schema id, so a hidden field says which one it is. */
export function describeForm(own: readonly PaymentField[], formStep = PaymentsFormStep.INITIAL) {
  const all = [...own, ...hiddenFields({ step: formStep })]
  // JSON.stringify leaves out an undefined pattern, so such a field may hold any string. Optional
  // fields are missing from required.
  return {
    formStep,
    uiFormSchema: { order: all.map(({ id }) => id), fields: all },
    formValidationSchema: JSON.stringify({
      type: 'object',
      properties: Object.fromEntries(all.map(({ id, pattern }) => [id, { type: 'string', pattern }])),
      required: all.filter(({ isOptional }) => !isOptional).map(({ id }) => id),
    }),
  }
}

export function readValues({ schemaId, formParams }: SubmitPaymentInput, expectedSchemaId: string): FormValues {
  if (schemaId !== expectedSchemaId) {
    throw new OperationError('PAYMENT_TYPE_EXPIRED', 'This form is out of date. Please open the method again.')
  }
  // Values become strings, 50 turning into "50", because the checks work on text. If a key comes
  // twice, the later value stays.
  return Object.fromEntries(formParams.map(({ key, value }) => [key, String(value)]))
}

export function checkFields(asked: readonly PaymentField[], values: FormValues): void {
  for (const { id, title, isOptional, pattern = '', refusal = 'PAYMENT_ERROR' } of asked) {
    const value = values[id]
    // A filled value has to fit its pattern, even in an optional field; an empty or missing one
    // passes only if optional. The empty default pattern fits anything. The first field that fails
    // ends the check.
    if (value ? !new RegExp(pattern).test(value) : !isOptional)
      throw new OperationError(refusal, `Check the field “${title}”`)
  }
}
