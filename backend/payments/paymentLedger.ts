import { defineCustomerState } from '@backend/accounts/customers'

export interface PaymentLine {
  paymentId: number
  kind: 'deposit' | 'withdrawal' | 'fee' | 'refund'
  /** What it did to the balance. */
  amount: number
  paymentSystemId: string
}

/** Every movement of money for a payment, the oldest first. Nothing is merged: what was sent twice stands here twice. */
export const usePaymentLedger = defineCustomerState((): PaymentLine[] => [])
