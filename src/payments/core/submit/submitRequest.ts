/*
 * Builds the request that a payment form is sent with, and looks up single values in it.
 */
import type { FormParam } from '@/api/types/forms'
import type { SubmitPaymentInput } from '@/api/types/finance/payments'
import type { PaymentRequestSource, PaymentsSubmitAction } from '@/payments/core/paymentsEnums'

export type PaymentPayload = Required<SubmitPaymentInput>

/** It may hold a card's number and security code: never log, report or store it. */
export interface PaymentSubmitRequest {
  payload: PaymentPayload
  action: PaymentsSubmitAction
  requestSource?: PaymentRequestSource
}

export function getSubmitPaymentPayload(form: {
  paymentSystemId: string
  schemaId: string
  formParams: FormParam[]
  action: PaymentsSubmitAction
}): PaymentSubmitRequest {
  const { paymentSystemId, schemaId, formParams, action } = form
  // `ts` is the device's time when the request is built, not when it is sent.
  return { payload: { ts: Date.now(), paymentSystemId, schemaId, formParams }, action }
}

export function findFormParam(
  payload: Pick<PaymentPayload, 'formParams'>,
  name: string,
): FormParam['value'] | undefined {
  // The first entry wins if a key occurs twice. Undefined means that no entry has that key.
  return payload.formParams.find(({ key }) => key === name)?.value
}
