import { isRouteRegistered } from '@/routing/useAppRouter'
import { useCustomerBetTypeStore } from '@/stores/customer/useCustomerBetTypeStore'
import { CustomerBetType } from '@/vocabulary/customerBetType'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'

/** The start page of what the visitor is known to bet on. Without the line, that is the casino for all. */
export function getBetTypeLocation(): { name: string } | undefined {
  const { betType } = useCustomerBetTypeStore()
  if (!betType) return undefined
  const isSport = betType === CustomerBetType.SPORT && isRouteRegistered(RouteName.SPORTLINE_TOP_EVENTS)
  return { name: isSport ? RouteName.SPORTLINE_TOP_EVENTS : CasinoRouteName.CASINO_LOBBY }
}
