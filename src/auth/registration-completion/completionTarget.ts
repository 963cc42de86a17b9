import type { RouteLocationNormalized } from 'vue-router'
import { CustomerCompletionAction } from '@/kernel/enums/CustomerCompletionAction'
import { isString } from '@/kernel/guards/guards'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** What the missing data is needed for. */
export interface CompletionTarget {
  customerAction?: CustomerCompletionAction
  paymentSystemId?: string
}

export function getCompletionTarget({ params }: Pick<RouteLocationNormalized, 'params'>): CompletionTarget {
  return {
    customerAction: Object.values(CustomerCompletionAction).find((action) => action === params.customerAction),
    paymentSystemId: (isString(params.paymentSystemId) && params.paymentSystemId) || undefined,
  }
}

/** The list of payment methods that a deposit or a withdrawal came from; nothing for any other action. */
export function getPaymentsListName(action?: CustomerCompletionAction) {
  if (action === CustomerCompletionAction.Deposit) return RouteName.DEPOSITS
  return action === CustomerCompletionAction.Withdrawal ? RouteName.WITHDRAWALS : undefined
}
