import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { useRouterStore } from '@/routing/useRouterStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

const BONUS_PAGES: readonly unknown[] = [RouteName.PROMOTION_DETAILS, RouteName.CMS_PROMO_TERMS]

/** The customer left this deposit to read about a bonus, and comes back to go on with what they had filled in. */
export function isBackFromBonusPage(): boolean {
  const { lastVisitedDepositSystemId, paymentSystemData } = useDepositStore()
  return (
    lastVisitedDepositSystemId === paymentSystemData?.id && BONUS_PAGES.includes(useRouterStore().previousRoute?.name)
  )
}
