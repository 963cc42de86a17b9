/*
 * Decides which counter goals a tap on a menu item stands for. The route name, the item's id, its
 * `metrics` value and the menu's name are checked independently of each other, so one tap may send
 * several goals or none.
 */
import { TargetParamEnter, TargetParamNavigation } from '@/vocabulary/analytics/clickMapTargets'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { clickMap, push } from './goals'

export interface ClickedNavigationItem {
  id?: string
  routeName?: string
  props?: { metrics?: string }
}

/**
 * `undefined` is allowed as a key so that an item without an id or metrics can be looked up
 * directly; it finds nothing.
 */
type Table = ReadonlyMap<string | undefined, string>

const CLICK_KEYS_BY_METRICS: Table = new Map([
  [TargetParamNavigation.BUTTON_LOW_SLOTS, 'SLOTS'],
  [TargetParamNavigation.SIDE_MENU_SLOTS, 'SLOTS'],
  [TargetParamNavigation.HEADER_SLOTS, 'SLOTS'],
  [TargetParamNavigation.SIDE_MENU_LIVE, 'LIVE'],
  [TargetParamNavigation.HEADER_LIVE, 'LIVE'],
  [TargetParamNavigation.SIDE_MENU_VIRTUAL_SPORTS, 'virtualSports'],
  [TargetParamNavigation.HEADER_VIRTUAL_SPORTS, 'virtualSports'],
])

const PROMO_PLACES_BY_ID: Table = new Map([
  ['generic-promotions', 'footer'],
  ['top-promotions', 'tab'],
])

const VIP_PLACES_BY_ID: Table = new Map([
  ['generic-vip', 'footer'],
  ['top-vip', 'header'],
  ['sidebar-left-tab-item-landing-vip', 'sidebar'],
])

/** Sends the goals that a tap on a menu item counts for. `place` names the menu. */
export function navigationItemClick(item: ClickedNavigationItem, isLoggedIn = false, place = 'default'): void {
  const { id, routeName, props } = item

  if (routeName === 'affiliate-program' || routeName === 'AFFILIATE_PROGRAM_TOVU') {
    clickMap({ affiliateProgramLink: true })
  }
  if (routeName === 'deposits') {
    // Outside the side menu, a logged-out tap sends two goals: the deposit click and the login it
    // leads to. In the side menu it sends only `sideMenuDeposit`.
    const isInSideMenu = id === 'sidebar-left-deposits'
    clickMap({ deposit: isInSideMenu ? 'sideMenuDeposit' : 'bottomLowBalance' })
    if (!isLoggedIn && !isInSideMenu) clickMap({ enter: TargetParamEnter.BOTTOM_LOW_BALANCE })
  }
  if (routeName === 'profile' && !isLoggedIn) clickMap({ enter: TargetParamEnter.BOTTOM_LOW_PROFILE })

  // The menu's name goes before the id: `top-promotions` counts as `sideMenuPromo` in `BaseMenu`
  // and as `tab` elsewhere.
  const promo = place === 'BaseMenu' ? 'sideMenuPromo' : PROMO_PLACES_BY_ID.get(id)
  if (routeName === 'promotions' && promo) clickMap({ promo })

  const clickKey = CLICK_KEYS_BY_METRICS.get(props?.metrics)
  if (clickKey) clickMap({ [clickKey]: props?.metrics })

  const vipPlace = VIP_PLACES_BY_ID.get(id)
  if (routeName === 'vip' && vipPlace)
    push(YandexEvent.Z_CLICK_TO_OPEN_VIP, { vip_program: { click_to_open: vipPlace } })
}
