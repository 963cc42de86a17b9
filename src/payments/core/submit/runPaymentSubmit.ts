import type { Ref } from 'vue'
import type { FormCustomErrors } from '@/forms/schema/formErrors'
import { CustomerFormError } from '@/forms/server/CustomerFormError'
import { PaymentsStatus, type PaymentsSubmitAction } from '@/payments/core/paymentsEnums'
import type { PaymentsProcedureStatus } from './paymentsProcedure'

interface SubmitState {
  action: PaymentsSubmitAction
  isFormPending: Ref<boolean>
  paymentsProcedureStatus: Ref<PaymentsProcedureStatus>
  resetToken(): void
}

/** The form is pending from before the first `await` until the body has ended, however it ends. */
export async function runPaymentSubmit<Result>(state: SubmitState, body: () => Promise<Result>): Promise<Result> {
  state.isFormPending.value = true
  state.paymentsProcedureStatus.value = { status: PaymentsStatus.LOADING, action: state.action }
  try {
    return await body()
  } finally {
    state.resetToken()
    state.isFormPending.value = false
  }
}

/** A failure is shown under its fields or in a dialog, never in both. */
export function finalizePaymentSubmitError(
  fieldErrors: FormCustomErrors | null,
  formErrorCode: 'DEPOSIT_FORM_ERROR' | 'WITHDRAWAL_FORM_ERROR',
  error: unknown,
  procedureStatus: Ref<PaymentsProcedureStatus>,
): never {
  if (fieldErrors) {
    // It carries what was typed into the card's fields.
    throw Object.assign(new CustomerFormError(fieldErrors, formErrorCode), { loggable: false })
  }
  const { action } = procedureStatus.value
  if (action) procedureStatus.value = { action, status: PaymentsStatus.ERROR }
  throw error
}
