import type { ListedPaymentSystem, PaymentSystemData } from '@/api/types/finance/payments'
import { getDefaultInitValue, isValueInRange } from '@/payments/amount/amountText'
import { useRouterStore } from '@/routing/useRouterStore'
import type { RouteName } from '@/vocabulary/routes/routeNames'

interface LeftForm {
  paymentSystemData: PaymentSystemData | null
  /** None on a coin's page. */
  formProps: object | null
  amountAsNumber: number
  selectedChoice: string
}

const getLimits = ({ minAmount, maxAmount }: Pick<ListedPaymentSystem, 'minAmount' | 'maxAmount'>) => ({
  minAmount: minAmount?.amount ?? 1,
  maxAmount: maxAmount?.amount ?? 0,
})

/** What the customer has chosen at the other method that they come from, if this one takes it too. */
export function getChosenAmount(
  system: ListedPaymentSystem,
  { paymentSystemData: left, formProps, amountAsNumber, selectedChoice }: LeftForm,
  wantedPreset: number,
  detailsRoute: RouteName,
): string | undefined {
  const { previousRoute } = useRouterStore()
  if (!left || left.id === system.id || previousRoute?.name !== detailsRoute) return undefined
  // A coin's page has no amount, and passes on the one that it came with.
  const amount = formProps ? amountAsNumber : Number(previousRoute.query.sum)
  const preset = getDefaultInitValue(wantedPreset, getLimits(left))
  const isChosen = amount !== preset || amount === Number(selectedChoice)
  return isChosen && isValueInRange(amount, getLimits(system)) ? String(amount) : undefined
}
