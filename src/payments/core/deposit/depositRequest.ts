import { RemoteApiErrorExceptionCode } from '@/api/enums/errorCodes'
import type { DepositStepForm } from '@/api/types/finance/payments'
import type { FormParam } from '@/api/types/forms'
import type { AbstractError } from '@/kernel/errors/AbstractError'
import { InvalidPaymentsExceptionCode, PaymentErrorCode, PaymentFormFieldName } from '@/payments/core/paymentsEnums'

const STALE_CODES = [
  PaymentErrorCode.DISABLED_ERROR,
  InvalidPaymentsExceptionCode.PAYMENT_ERROR,
  RemoteApiErrorExceptionCode.PAYMENT_TYPE_EXPIRED,
]

/** The payment system is no longer what it was when its form was loaded. */
export function isDepositPaymentTypeStaleError({ code }: AbstractError): boolean {
  return STALE_CODES.some((stale) => code.equals(stale))
}

/** The field of the bonus code, when no bonus is chosen. */
export function isEmptyCustBcodesField({ key, value }: FormParam): boolean {
  return key === PaymentFormFieldName.CUST_BCODES && (!value || value === '-1')
}

/** The account that a person-to-person step told the customer to pay. The server wants it back with that step. */
export function getP2pCredentials(uiFormSchema: DepositStepForm | null | undefined): FormParam[] {
  const options = uiFormSchema?.fields?.find(({ id }) => id === 'p2p_credentials')?.options
  const entries = options?.find(({ key }) => key === 'fields')?.valueList ?? []
  return entries.flatMap(({ name, value }) => (name ? { key: name, value: value ?? '' } : []))
}
