import { PaymentsDepositStatus } from '@/payments/core/paymentsEnums'

/** How the path begins that a provider sends the customer back to. A "2" after it is for a window of its own. */
const PATHS: Readonly<Record<PaymentsDepositStatus, RegExp>> = {
  [PaymentsDepositStatus.SUCCESS]: /^\/depositok2?\b/,
  [PaymentsDepositStatus.PROCESS]: /^\/depositprocess2?\b/,
  [PaymentsDepositStatus.FAIL]: /^\/depositfail2?\b/,
}

/** How a deposit has ended, by the path that the provider led back to. Any other page says nothing about it. */
export function findDepositResult(path: string): PaymentsDepositStatus | undefined {
  return Object.values(PaymentsDepositStatus).find((status) => PATHS[status].test(path))
}
