/*
 * Pairs a submit's action with its status; `NO_PROCEDURE`, with both null, stands for no submit.
 */
import type { PaymentsStatus, PaymentsSubmitAction } from '@/payments/core/paymentsEnums'

export interface PaymentsProcedureStatus {
  readonly action: PaymentsSubmitAction | null
  readonly status: PaymentsStatus | null
}

export const NO_PROCEDURE: PaymentsProcedureStatus = { action: null, status: null }
