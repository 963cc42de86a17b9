/*
 * Binds one guard to each of two payment enums, for checking values of unknown type.
 */
import { bindIsEnumValueType } from '@/kernel/guards/enumGuards'
import { PaymentsCardField, PaymentsStatus } from '@/payments/core/paymentsEnums'

export const isPaymentsCardField = bindIsEnumValueType(PaymentsCardField)

export const isPaymentStatus = bindIsEnumValueType(PaymentsStatus)
