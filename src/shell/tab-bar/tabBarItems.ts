import type { NavigationItem } from '@/stores/navigation/navigationItem'
import { RouteName } from '@/vocabulary/routes/routeNames'

export const BET_SLIP_ITEM_ID = 'betslip'

/** The item that is drawn as a button with the slip's count. */
export const isBetSlipTabBarItem = ({ id }: NavigationItem) => id === BET_SLIP_ITEM_ID
/** The item that opens the slip. */
export const isBetSlipNavigationItem = ({ props }: NavigationItem) => Boolean(props?.isBetSlip)
export const isDepositNavigationItem = ({ props }: NavigationItem) => Boolean(props?.isDeposit)
export const isESportNavigationItem = ({ props }: NavigationItem) => Boolean(props?.isESport)

export function getTabBarButtonTestAttrs({ id, routeName, isActive, props }: NavigationItem) {
  return {
    el: routeName === RouteName.PROFILE ? 'header-profile-avatar' : 'tab-bar-button',
    item: id,
    active: String(Boolean(isActive)),
    menu: String(Boolean(props?.isMenu)),
  }
}
